import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { openRoute } from '../navigation/navigationRef';
import { CardPressable } from '../theme/CardPressable';
import { IconChevronRight, IconTick } from '../theme/icons';
import { FadeIn } from '../theme/motion/FadeIn';
import { PaintedSurface } from '../theme/PaintedSurface';
import { Text } from '../theme/Text';
import { dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { useIsNarrowWindow } from '../theme/useIsNarrowWindow';
import { joinLastWords } from '../utils/joinLastWords';
import { CLUB_CHALLENGE_CARD_H, useClubChallengesStore } from './clubChallenges.store';
import { CHALLENGE_COLORS } from './challenges/challengeColors';
import { lobbyCardContent } from './challenges/lobbyCardContent';
import { RewardEmblem } from './challenges/RewardEmblem';
import { Spark } from './challenges/Spark';

const { lilac, mint, turquoise } = CHALLENGE_COLORS;
const PASSPORT_KICKER = '#C6A6FF';
const AROUND = 2 * Math.PI * 18;

interface RingProps {
  progress: number;
  isDone: boolean;
  count: string | null;
  color: string;
}

const Ring = ({ color, count, isDone, progress }: RingProps) => (
  <View style={styles.ring}>
    <Svg width={40} height={40} style={StyleSheet.absoluteFill}>
      <Circle cx={20} cy={20} r={18} fill="none" stroke="#fff" strokeOpacity={0.12} strokeWidth={4} />
      {progress > 0 && (
        <Circle
          cx={20}
          cy={20}
          r={18}
          fill="none"
          stroke={color}
          strokeWidth={4}
          strokeLinecap="round"
          strokeDasharray={`${progress * AROUND} ${AROUND * 2}`}
          transform="rotate(-90 20 20)"
        />
      )}
    </Svg>
    {isDone && <IconTick size={18} color={color} strokeWidth={3.2} />}
    {!isDone && (count ? <Text style={styles.count}>{count}</Text> : <Spark size={17} color="#fff" />)}
  </View>
);

/** Today's challenge of the club, at the top of the lobby. */
export function ClubChallengeLobbyCard() {
  const isFocused = useIsFocused();
  const isNarrow = useIsNarrowWindow();
  const isAwaited = useClubChallengesStore(({ status, view }) => !view && status !== 'error');
  const content = lobbyCardContent(useClubChallengesStore((state) => state.view));
  useEffect(() => {
    if (isFocused) void useClubChallengesStore.getState().refresh();
  }, [isFocused]);
  if (isAwaited) return <View style={styles.place} />;
  if (!content) return null;
  const { count, isDone, isPassport, kicker, progress, reward, sub, title } = content;
  const accent = isPassport ? lilac : turquoise;
  return (
    <FadeIn>
      <CardPressable
        accessibilityLabel={`${kicker}: ${title}. ${sub ?? ''}`}
        clicks
        style={null}
        onPress={() => openRoute('ClubChallenges', { navContext: 'inicio' })}
      >
        <PaintedSurface
          colors={isPassport ? ['#3A2350', '#24264C', '#14283A'] : ['#0F3A3A', '#12304A', '#1A2244']}
          style={[styles.card, { borderColor: `${accent}88` }]}
        >
          <Ring color={isDone ? mint : accent} count={count} isDone={isDone} progress={progress} />
          <View style={styles.texts}>
            <Text numberOfLines={1} style={[styles.kicker, { color: isPassport ? PASSPORT_KICKER : accent }]}>
              {kicker}
            </Text>
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
            {sub && (
              <Text numberOfLines={reward && !isNarrow ? 1 : 2} style={[styles.sub, isDone && styles.done]}>
                {joinLastWords(sub)}
              </Text>
            )}
          </View>
          {reward && <RewardEmblem reward={reward} size={36} muted={isDone} />}
          <IconChevronRight size={16} color="rgba(255,255,255,0.7)" />
        </PaintedSurface>
      </CardPressable>
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  place: { height: CLUB_CHALLENGE_CARD_H },
  card: {
    minHeight: CLUB_CHALLENGE_CARD_H,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: 12,
    borderWidth: 1,
  },
  ring: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  count: { color: dark.text, ...typeset.tiny, fontWeight: '800', fontVariant: ['tabular-nums'] },
  texts: { flex: 1, minWidth: 0 },
  kicker: { ...typeset.tiny, fontWeight: '700', letterSpacing: 0.5, textTransform: 'uppercase' },
  title: { color: dark.text, ...typeset.row, fontWeight: '700' },
  sub: { color: dark.textSecond, ...typeset.small },
  done: { color: mint },
});
