import Flame from 'lucide-react-native/icons/flame';
import { StyleSheet, View } from 'react-native';
import { Icon, IconTick } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { DailyStreak, StreakDay } from '../clubChallengeRecord';
import { counted } from '../../utils/counted';
import { CHALLENGE_COLORS } from './challengeColors';
import { dayLabel, dayNumber, weekdayLetter } from './challengeDays';
import { ChallengeCard, ChallengeHeading } from './ChallengeCard';
import { Spark } from './Spark';

const { coral, ink, mint, textMid, yellow } = CHALLENGE_COLORS;

const Day = ({ dayKey, state }: StreakDay) => {
  const isDone = state === 'DONE';
  const isToday = state === 'TODAY';
  const isMissed = state === 'MISSED';
  return (
    <View style={styles.day}>
      <View
        style={[
          styles.circle,
          isToday && styles.todayCircle,
          isMissed && styles.missed,
          isDone && styles.done,
        ]}
      >
        {isDone ? (
          <IconTick size={17} color={ink} strokeWidth={3.4} />
        ) : (
          <Text style={[styles.number, isToday && styles.today]}>{Number(dayNumber(dayKey))}</Text>
        )}
      </View>
      <Text style={[styles.letter, isToday && styles.today]}>{weekdayLetter(dayKey)}</Text>
    </View>
  );
};

/** How many days in a row the everyday challenge was done. */
export const StreakCard = ({ daily: { streak, week } }: { daily: DailyStreak }) => (
  <ChallengeCard>
    <View style={styles.head}>
      <Icon icon={Flame} size={19} color={coral} strokeWidth={2.3} />
      <View style={styles.heading}>
        <ChallengeHeading>Sua sequência</ChallengeHeading>
      </View>
      <Text style={styles.streak}>{counted(streak, 'dia', 'dias')}</Text>
    </View>
    <View style={styles.week}>
      {week.map((day) => (
        <Day key={day.dayKey} {...day} />
      ))}
    </View>
    <Text style={styles.note}>
      Conta só dias do Desafio do Dia já creditados. Não muda prêmios e não exige apostar.
    </Text>
  </ChallengeCard>
);

/** What comes after the passport. */
export const EverydayTeaser = ({ rewardCoins, startsOn = '' }: DailyStreak) => (
  <ChallengeCard style={styles.teaser}>
    <Spark size={14} color={yellow} style={styles.sparkle} />
    <Text style={styles.teaserText}>
      {'Depois do Passaporte vem o '}
      <Text style={styles.strong}>Desafio do Dia</Text>
      {`: a partir de ${dayLabel(startsOn)}, todo dia vale `}
      <Text style={[styles.strong, styles.today]}>{`+${rewardCoins} Moedas do Clube`}</Text>.
    </Text>
  </ChallengeCard>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  heading: { flex: 1 },
  streak: { color: '#FF8A92', ...typeset.label, fontWeight: '800' },
  week: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 14 },
  day: { alignItems: 'center', gap: 5 },
  circle: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17,
    borderWidth: 1.5,
    borderColor: 'rgba(255,255,255,0.22)',
  },
  todayCircle: { borderWidth: 2, borderColor: yellow },
  missed: { borderStyle: 'dashed', borderColor: 'rgba(255,255,255,0.36)' },
  done: { borderWidth: 0, backgroundColor: mint },
  number: { color: textMid, ...typeset.hint, fontWeight: '700' },
  letter: { color: textMid, ...typeset.tiny, fontWeight: '700' },
  today: { color: yellow },
  note: { marginTop: 12, color: textMid, ...typeset.small },
  teaser: { flexDirection: 'row', gap: 10 },
  sparkle: { marginTop: 3 },
  teaserText: { flex: 1, color: 'rgba(244,251,248,0.88)', ...typeset.note },
  strong: { color: colors.textPrimary, fontWeight: '700' },
});
