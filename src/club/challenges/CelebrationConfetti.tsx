import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { CHALLENGE_COLORS } from './challengeColors';

const { coral, lilac, mint, turquoise, yellow } = CHALLENGE_COLORS;
const COLORS = [coral, turquoise, lilac, yellow, mint, '#ffffff'];
const FALL_FROM = -24;
const FALL_TO = 620;

const PIECES = Array.from({ length: 26 }, (_, index) => {
  const size = 6 + 2 * (index % 4);
  const isDisc = index % 3 === 0;
  return {
    delayMs: (97 * index) % 900,
    fallMs: 2600 + 320 * (index % 5),
    drift: 14 * ((index % 5) - 2),
    spin: index % 2 === 1 ? '540deg' : '-540deg',
    shape: {
      position: 'absolute',
      left: `${(37 * index) % 100}%`,
      width: size,
      height: isDisc ? size : size / 2,
      borderRadius: isDisc ? size / 2 : 1.5,
      backgroundColor: COLORS[index % COLORS.length],
    } as const,
  };
});

/** Lets it run again and again, at first after a pause. */
function repeat(value: Animated.Value, duration: number, firstDelayMs: number): () => void {
  let isStopped = false;
  const run = (delay: number) => {
    value.setValue(0);
    Animated.timing(value, {
      toValue: 1,
      duration,
      delay,
      easing: Easing.linear,
      useNativeDriver,
    }).start(({ finished }) => {
      if (finished && !isStopped) run(0);
    });
  };
  run(firstDelayMs);
  return () => {
    isStopped = true;
    value.stopAnimation();
  };
}

function Piece({ delayMs, drift, fallMs, shape, spin }: (typeof PIECES)[number]) {
  const [fall] = useState(() => new Animated.Value(0));
  useEffect(() => repeat(fall, fallMs, delayMs), [fall, fallMs, delayMs]);
  const transform = [
    { translateX: fall.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, drift, 0] }) },
    { translateY: fall.interpolate({ inputRange: [0, 1], outputRange: [FALL_FROM, FALL_TO] }) },
    { rotate: fall.interpolate({ inputRange: [0, 1], outputRange: ['0deg', spin] }) },
  ];
  return <Animated.View style={[shape, { transform }]} />;
}

/** Falls through the card, behind its texts. */
export const CelebrationConfetti = () => (
  <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.sky}>
    {PIECES.map((piece, index) => (
      <Piece key={index} {...piece} />
    ))}
  </View>
);

const styles = StyleSheet.create({ sky: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
