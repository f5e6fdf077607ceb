import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import { guardTableAnimation } from '../session/tableGuards';

const COLORS = ['#BEF311', '#FDE047', '#4ADE80', '#ffffff', '#BEF311', '#FDE047'];
const PIECE_COUNT = 26;
/** The pieces leave in waves, one after the other. */
const WAVE_COUNT = 5;
const WAVE_DELAY_MS = 45;

const PIECES = Array.from({ length: PIECE_COUNT }, (_, index) => {
  const wave = index % WAVE_COUNT;
  const angle = (index / PIECE_COUNT) * 2 * Math.PI + wave * 0.11;
  const distance = 70 + (index % 7) * 9 + (index % 3) * 12;
  const size = 6 + wave;
  const isDisc = index % 3 === 0;
  return {
    wave,
    x: Math.cos(angle) * distance,
    y: Math.sin(angle) * distance + 18,
    spin: `${(index % 7) * 48 - 120}deg`,
    shape: {
      position: 'absolute',
      width: size,
      height: isDisc ? size : size * 0.55,
      borderRadius: isDisc ? size / 2 : 2,
      backgroundColor: COLORS[index % COLORS.length],
    } as const,
  };
});

function ConfettiWave({ wave }: { wave: number }) {
  const [way] = useState(() => new Animated.Value(0));
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(
    () =>
      guardTableAnimation(() => {
        const move = (value: Animated.Value, toValue: number, duration: number) =>
          Animated.timing(value, { toValue, duration, useNativeDriver });
        const burst = Animated.sequence([
          Animated.delay(wave * WAVE_DELAY_MS),
          Animated.parallel([move(way, 1, 720), move(opacity, 1, 180)]),
          move(opacity, 0, 680),
        ]);
        burst.start();
        return () => burst.stop();
      }),
    [way, opacity, wave],
  );

  const along = <Place extends number | string>(from: Place, to: Place) =>
    way.interpolate({ inputRange: [0, 1], outputRange: [from, to] as number[] | string[] });
  return PIECES.filter((piece) => piece.wave === wave).map(({ x, y, spin, shape }) => (
    <Animated.View
      key={spin + x}
      style={[
        shape,
        {
          opacity,
          transform: [
            { translateX: along(0, x) },
            { translateY: along(0, y) },
            { rotate: along('0deg', spin) },
          ],
        },
      ]}
    />
  ));
}

/** Bursts once from the middle of its parent. */
export const RoundEndConfettiBurst = () =>
  prefersReducedMotionSync() ? null : (
    <View aria-hidden style={styles.middle}>
      {Array.from({ length: WAVE_COUNT }, (_, wave) => (
        <ConfettiWave key={wave} wave={wave} />
      ))}
    </View>
  );

const styles = StyleSheet.create({
  middle: {
    position: 'absolute',
    left: '50%',
    top: '50%',
    width: 0,
    height: 0,
    pointerEvents: 'none',
  },
});
