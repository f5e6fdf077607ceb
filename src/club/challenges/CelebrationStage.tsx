import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { useNativeDriver } from '../../theme/motion/animateTo';
import type { ClubChallengeReward } from '../clubChallengeRecord';
import { CHALLENGE_COLORS } from './challengeColors';
import { RewardEmblem } from './RewardEmblem';
import { StampArt } from './StampArt';

const HALO_TURN_MS = 9000;
const CARD_ENTRANCE_MS = 260;
const STAMP_MS = 260;

/** The emblem springs up, then the stamp comes down on it, while the halo turns. */
function useStageMotion(moves: boolean) {
  const [{ emblem, halo, stamp }] = useState(() => {
    const start = moves ? 0 : 1;
    return {
      emblem: new Animated.Value(start),
      stamp: new Animated.Value(start),
      halo: new Animated.Value(0),
    };
  });
  useEffect(() => {
    if (!moves) {
      emblem.setValue(1);
      stamp.setValue(1);
      return undefined;
    }
    const entrance = Animated.sequence([
      Animated.delay(CARD_ENTRANCE_MS),
      Animated.spring(emblem, { toValue: 1, friction: 5, tension: 90, useNativeDriver }),
      Animated.timing(stamp, {
        toValue: 1,
        duration: STAMP_MS,
        easing: Easing.in(Easing.back(2)),
        useNativeDriver,
      }),
    ]);
    const turning = Animated.loop(
      Animated.timing(halo, {
        toValue: 1,
        duration: HALO_TURN_MS,
        easing: Easing.linear,
        useNativeDriver,
      }),
    );
    entrance.start();
    turning.start();
    return () => {
      entrance.stop();
      turning.stop();
    };
  }, [moves, emblem, halo, stamp]);
  const between = (value: Animated.Value, from: number | string, to: number | string) =>
    value.interpolate({ inputRange: [0, 1], outputRange: [from, to] as number[] | string[] });
  return {
    halo: { transform: [{ rotate: between(halo, '0deg', '360deg') }] },
    emblem: {
      opacity: emblem.interpolate({ inputRange: [0, 0.2, 1], outputRange: [0, 1, 1], extrapolate: 'clamp' }),
      transform: [{ scale: between(emblem, 0.3, 1) }, { rotate: between(emblem, '-18deg', '-4deg') }],
    },
    stamp: {
      opacity: between(stamp, 0, 1),
      transform: [{ scale: between(stamp, 2.2, 1) }, { rotate: '-14deg' }],
    },
  };
}

interface CelebrationStageProps {
  reward: ClubChallengeReward;
  ringColor: string;
  isSmall: boolean;
  moves: boolean;
}

export function CelebrationStage({ isSmall, moves, reward, ringColor }: CelebrationStageProps) {
  const motion = useStageMotion(moves);
  const emblem = isSmall ? 92 : 112;
  const height = emblem + (isSmall ? 56 : 72);
  const seal = isSmall ? 46 : 54;
  const middle = height / 2;
  return (
    <View style={[styles.stage, { width: height, height }]}>
      <Animated.View style={[StyleSheet.absoluteFill, motion.halo]}>
        <Svg width={height} height={height}>
          <Circle cx={middle} cy={middle} r={middle - 16} fill="#fff" fillOpacity={0.08} />
          <Circle
            cx={middle}
            cy={middle}
            r={middle - 4}
            fill="none"
            stroke={ringColor}
            strokeOpacity={0.55}
            strokeWidth={3}
            strokeLinecap="round"
            strokeDasharray="2 10"
          />
        </Svg>
      </Animated.View>
      <Animated.View style={motion.emblem}>
        <RewardEmblem reward={reward} size={emblem} />
      </Animated.View>
      <Animated.View
        style={[styles.seal, { right: (height - emblem) / 2 - 22, borderRadius: seal / 2 }, motion.stamp]}
      >
        <StampArt size={seal} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  stage: { alignItems: 'center', justifyContent: 'center', marginTop: 8, marginBottom: 2 },
  seal: { position: 'absolute', bottom: 8, backgroundColor: CHALLENGE_COLORS.deep },
});
