import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { groundShadow, ivory } from '../../theme/tokens';
import { SplashPicture } from './SplashPicture';

interface Props {
  picture: ImageSourcePropType;
  width: number;
  height: number;
  tilt: string;
  /** How far it rises and sinks while the player waits. */
  bob: number;
}

const BOB_MS = 750;

export function SplashTile({ picture, width, height, tilt, bob }: Props) {
  const rise = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const move = (toValue: number) =>
      Animated.timing(rise, {
        toValue,
        duration: BOB_MS,
        easing: Easing.inOut(Easing.sin),
        useNativeDriver,
      });
    const loop = Animated.loop(Animated.sequence([move(-bob), move(0)]));
    loop.start();
    return () => loop.stop();
  }, [bob, rise]);

  const [isLoaded, setIsLoaded] = useState(false);
  const size = { width, height, borderRadius: width * 0.15 };
  return (
    <Animated.View style={[size, { transform: [{ translateY: rise }, { rotate: tilt }] }]}>
      {isLoaded && <View style={[styles.edge, size]} />}
      <SplashPicture source={picture} style={size} onLoad={() => setIsLoaded(true)} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  edge: { position: 'absolute', left: 1, top: 2, backgroundColor: ivory.edge, boxShadow: groundShadow },
});
