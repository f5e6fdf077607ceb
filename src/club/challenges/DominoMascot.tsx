/*
 * Shows the mascot's picture for a mood, tilted a little, and lets it bob up and down when asked
 * to. One animated value between 0 and 1 drives both the rise and the tilt; with reduced motion it
 * rests at 0.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { useReducedMotion } from '../../theme/motion/reducedMotion';

/**
 * The paths are written out one by one because the bundler resolves require only for literal
 * strings. The keys are also the allowed moods.
 */
const MOODS = {
  happy: require('../../../assets/club/pedrinha-alegre.png') as ImageSourcePropType,
  cheer: require('../../../assets/club/pedrinha-festa.png') as ImageSourcePropType,
  sleepy: require('../../../assets/club/pedrinha-sono.png') as ImageSourcePropType,
};

interface DominoMascotProps {
  /** Its height. */
  size: number;
  mood?: keyof typeof MOODS;
  floats?: boolean;
  style?: StyleProp<ViewStyle>;
}

const WAY_MS = 1700;

/** The club's own tile. */
export function DominoMascot({ size, mood = 'happy', floats = false, style }: DominoMascotProps) {
  const stands = useReducedMotion() || !floats;
  const [way] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (stands) return undefined;
    const go = (toValue: number) =>
      Animated.timing(way, {
        toValue,
        duration: WAY_MS,
        easing: Easing.inOut(Easing.sin),
        useNativeDriver,
      });
    // Up and back take 1700 ms each, so a round lasts 3400 ms and ends where it began, without a
    // jump.
    const loop = Animated.loop(Animated.sequence([go(1), go(0)]));
    loop.start();
    return () => {
      loop.stop();
      // Stopping leaves the value midway; this puts the mascot back at its resting height and
      // tilt.
      way.setValue(0);
    };
  }, [way, stands]);
  // Moves with the size: at 100 it rises by 6.
  const translateY = way.interpolate({ inputRange: [0, 1], outputRange: [0, -size * 0.06] });
  const rotate = way.interpolate({ inputRange: [0, 1], outputRange: ['-6deg', '-2deg'] });
  return (
    <Animated.View style={[style, { pointerEvents: 'none', transform: [{ translateY }, { rotate }] }]}>
      <Animated.Image source={MOODS[mood]} accessible={false} style={{ width: size * 0.62, height: size }} />
    </Animated.View>
  );
}
