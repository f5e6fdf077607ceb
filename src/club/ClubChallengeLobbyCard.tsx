import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { openRoute } from '../navigation/navigationRef';
import { useWhenLineIsBack } from '../services/useWhenLineIsBack';
import { IconTick } from '../theme/icons';
import { FadeIn } from '../theme/motion/FadeIn';
import { OfferCard, OfferPlace } from '../theme/OfferCard';
import { useClubChallengesStore } from './clubChallenges.store';
import { CHALLENGE_COLORS } from './challenges/challengeColors';
import { lobbyCardContent } from './challenges/lobbyCardContent';
import { Spark } from './challenges/Spark';

const { lilac, mint, turquoise } = CHALLENGE_COLORS;
const RING = 32;
const LINE = 3.5;
const RADIUS = (RING - LINE) / 2;
const AROUND = 2 * Math.PI * RADIUS;
const CIRCLE = { cx: RING / 2, cy: RING / 2, r: RADIUS, fill: 'none', strokeWidth: LINE };

interface RingProps {
  progress: number;
  isDone: boolean;
  color: string;
}

const Ring = ({ color, isDone, progress }: RingProps) => (
  <View style={styles.ring}>
    <Svg width={RING} height={RING} style={StyleSheet.absoluteFill}>
      <Circle {...CIRCLE} stroke="#fff" strokeOpacity={0.14} />
      {progress > 0 && (
        <Circle
          {...CIRCLE}
          stroke={color}
          strokeLinecap="round"
          strokeDasharray={`${progress * AROUND} ${AROUND * 2}`}
          transform={`rotate(-90 ${RING / 2} ${RING / 2})`}
        />
      )}
    </Svg>
    {isDone ? <IconTick size={15} color={color} strokeWidth={3.2} /> : <Spark size={14} color="#fff" />}
  </View>
);

/** Today's challenge of the club, among the lobby's offers. Its place is held until the challenges are known. */
export function ClubChallengeLobbyCard() {
  const isFocused = useIsFocused();
  const isAwaited = useClubChallengesStore(({ status, view }) => !view && status !== 'error');
  const content = lobbyCardContent(useClubChallengesStore((state) => state.view));
  useEffect(() => {
    if (isFocused) void useClubChallengesStore.getState().refresh();
  }, [isFocused]);
  const hasFailed = useClubChallengesStore(({ status }) => status === 'error');
  useWhenLineIsBack(hasFailed, () => void useClubChallengesStore.getState().refresh());
  if (isAwaited) return <OfferPlace />;
  if (!content) return null;
  const { isDone, isPassport, kicker, line, progress, sub, title } = content;
  const accent = isPassport ? lilac : turquoise;
  return (
    <FadeIn style={styles.card}>
      <OfferCard
        accessibilityLabel={`${kicker}: ${title}. ${sub ?? ''}`}
        colors={isPassport ? ['#3A2350', '#24264C', '#14283A'] : ['#0F3A3A', '#12304A', '#1A2244']}
        borderColor={`${accent}88`}
        sign={<Ring color={isDone ? mint : accent} isDone={isDone} progress={progress} />}
        title={title}
        line={line}
        lineColor={isDone ? mint : undefined}
        onPress={() => openRoute('ClubChallenges', { navContext: 'inicio' })}
      />
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1 },
  ring: { width: RING, height: RING, alignItems: 'center', justifyContent: 'center' },
});
