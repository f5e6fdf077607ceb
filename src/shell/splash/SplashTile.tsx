import { StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { MovingView } from '../../theme/motion/MovingView';
import { useSway } from '../../theme/motion/useSway';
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
  const sway = useSway(-bob, BOB_MS);
  const size = { width, height, borderRadius: width * 0.15 };
  return (
    <MovingView {...sway}>
      <View style={[size, { transform: [{ rotate: tilt }] }]}>
        <View style={[styles.edge, size]} />
        <SplashPicture source={picture} style={size} />
      </View>
    </MovingView>
  );
}

const styles = StyleSheet.create({
  edge: { position: 'absolute', left: 1, top: 2, backgroundColor: ivory.edge, boxShadow: groundShadow },
});
