import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { IconArrowRight, IconTick } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { ChallengeGoal, ClubChallengesSnapshot, TodayChallenge } from '../clubChallengeRecord';
import { CHALLENGE_COLORS, rarityColor } from './challengeColors';
import { goalShare, isChallengeDone, isWinningGoal } from './challengeRules';
import { rewardNote, todayKicker } from './challengeScreen';
import { categoryLabel, goalAction, goalCount, rarityLabel } from './challengeTexts';
import { ChallengeCard } from './ChallengeCard';
import { ChallengeProgressBar } from './ChallengeProgressBar';
import { RewardEmblem } from './RewardEmblem';
import { Spark } from './Spark';
import { StampArt } from './StampArt';

const { lilac, mint, text, textMid, turquoise, yellow } = CHALLENGE_COLORS;

const STATES: Readonly<Partial<Record<string, { label: string; color: string }>>> = {
  AVAILABLE: { label: 'Disponível', color: turquoise },
  IN_PROGRESS: { label: 'Em progresso', color: yellow },
  COMPLETED: { label: 'Concluído', color: mint },
  REWARD_PENDING: { label: 'Entregando', color: mint },
};

function StateChip({ state }: { state: string }) {
  const look = STATES[state];
  if (!look) return null;
  const { color, label } = look;
  return (
    <View style={[styles.chip, { borderColor: `${color}55`, backgroundColor: `${color}1A` }]}>
      {state === 'COMPLETED' && <IconTick size={12} color={color} strokeWidth={3.4} />}
      <Text style={[styles.chipText, { color }]}>{label}</Text>
    </View>
  );
}

const ALTERNATE = [lilac, '#FF8FB0'] as const;

const GoalRow = ({ challenge, goal }: { challenge: TodayChallenge; goal: ChallengeGoal }) => {
  const hasWon = isWinningGoal(challenge, goal);
  return (
    <View style={styles.goal}>
      <View style={styles.goalLine}>
        <Text numberOfLines={2} style={styles.goalText}>
          {goalAction(goal)}
        </Text>
        {hasWon && <IconTick size={14} color={mint} strokeWidth={3.4} />}
        <Text style={[styles.count, hasWon && styles.won]}>{goalCount(goal)}</Text>
      </View>
      <ChallengeProgressBar ratio={goalShare(goal)} colors={goal.alternate ? ALTERNATE : undefined} />
    </View>
  );
};

const Or = () => (
  <View style={styles.or}>
    <View style={styles.orLine} />
    <Text style={styles.orText}>OU</Text>
    <View style={styles.orLine} />
  </View>
);

const RewardPanel = ({ challenge }: { challenge: TodayChallenge }) => {
  const { reward, state } = challenge;
  const { coins, item, kind, label } = reward;
  const note = rewardNote(challenge);
  const isCoins = kind === 'COINS';
  return (
    <View style={styles.reward}>
      <RewardEmblem reward={reward} size={58} />
      <View style={styles.rewardTexts}>
        <Text style={styles.kicker}>{state === 'COMPLETED' ? 'VOCÊ GANHOU' : 'SUA RECOMPENSA'}</Text>
        <Text numberOfLines={2} style={isCoins ? styles.coins : styles.item}>
          {isCoins ? `+${coins} moedas` : item?.name || label}
        </Text>
        {!isCoins && item && (
          <Text style={[styles.rarity, { color: rarityColor(item.rarity) }]}>
            {`${categoryLabel(item.category)} · ${rarityLabel(item.rarity) ?? item.rarity}`}
          </Text>
        )}
        {note && <Text style={styles.note}>{note}</Text>}
      </View>
    </View>
  );
};

interface TodayCardProps {
  view: ClubChallengesSnapshot;
  today: TodayChallenge;
  onPlay: () => void;
}

/** The challenge of the day, and what it brings. */
export function TodayCard({ view, today, onPlay }: TodayCardProps) {
  const isDone = isChallengeDone(today);
  const isAwaited = today.state === 'REWARD_PENDING';
  return (
    <ChallengeCard style={{ borderColor: isDone ? mint : `${lilac}99` }}>
      <View style={styles.head}>
        <Spark size={12} color={lilac} />
        <Text style={[styles.kicker, styles.headText]}>{todayKicker(view)}</Text>
        <StateChip state={today.state} />
      </View>
      <Text accessibilityRole="header" style={styles.title}>
        {today.title}
      </Text>
      {today.description && <Text style={styles.description}>{today.description}</Text>}
      {today.goals.map((goal, index) => (
        <View key={index}>
          {index > 0 && <Or />}
          <GoalRow challenge={today} goal={goal} />
        </View>
      ))}
      <RewardPanel challenge={today} />
      {isDone && (
        <View style={styles.foot}>
          <StampArt size={34} />
          <Text style={styles.footText}>
            {`Desafio concluído! ${isAwaited ? 'O prêmio chega em instantes.' : 'Volte amanhã para o próximo.'}`}
          </Text>
        </View>
      )}
      {!isDone && view.eligible && !view.suspended && (
        <Button
          variant="play"
          title="Jogar agora"
          silent
          after={<IconArrowRight size={18} strokeWidth={2.6} />}
          style={styles.play}
          onPress={onPlay}
        />
      )}
    </ChallengeCard>
  );
}

const styles = StyleSheet.create({
  head: { minHeight: 24, flexDirection: 'row', alignItems: 'center', gap: 6 },
  headText: { flex: 1 },
  kicker: { color: textMid, ...typeset.tiny, fontWeight: '700', letterSpacing: 0.5 },
  chip: {
    height: 22,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    borderRadius: 11,
    borderWidth: 1,
  },
  chipText: { ...typeset.tiny, fontWeight: '700' },
  title: { marginTop: 6, color: text, ...typeset.title },
  description: { color: textMid, ...typeset.note },
  goal: { gap: 7, marginTop: 14 },
  goalLine: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  goalText: { flex: 1, color: text, ...typeset.label, fontWeight: '600' },
  count: { color: text, ...typeset.label, fontWeight: '800', fontVariant: ['tabular-nums'] },
  won: { color: mint },
  or: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 14, marginBottom: -2 },
  orLine: { flex: 1, height: 1, backgroundColor: CHALLENGE_COLORS.line },
  orText: { color: textMid, ...typeset.tiny, fontWeight: '700' },
  reward: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 16,
    padding: 10,
    borderRadius: 12,
    backgroundColor: CHALLENGE_COLORS.cardHi,
  },
  rewardTexts: { flex: 1, minWidth: 0 },
  coins: { color: yellow, ...typeset.title },
  item: { color: colors.textPrimary, ...typeset.label, fontWeight: '800' },
  rarity: { ...typeset.small, fontWeight: '600' },
  note: { marginTop: 2, color: textMid, ...typeset.small },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 14 },
  footText: { flex: 1, color: mint, ...typeset.row, fontWeight: '600' },
  play: { height: 46, marginTop: 14, paddingVertical: 0 },
});
