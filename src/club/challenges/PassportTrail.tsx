/*
 * Draws the passport of an event as a column of days joined by a line, with the card of the big
 * present below it. The trail walks through the days and tells each row its place and whether the
 * day before is done, because two neighbouring rows each draw half of the line between them. Each
 * row derives its look from the day's state and today's key. The present card reads the event's
 * bonus and is left out when that is disabled.
 */
import { StyleSheet, View } from 'react-native';
import { PaintedSurface } from '../../theme/PaintedSurface';
import { GrowingTexts, Text } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { PassportDay, PassportEvent } from '../clubChallengeRecord';
import { CHALLENGE_COLORS } from './challengeColors';
import { dayLabel, dayNumber, weekdayLetter } from './challengeDays';
import { isChallengeDone } from './challengeRules';
import { dayLook } from './challengeScreen';
import { goalsSummary, PASSPORT_STATE_LABEL } from './challengeTexts';
import { ChallengeCard, ChallengeHeading } from './ChallengeCard';
import { ChallengeProgressBar } from './ChallengeProgressBar';
import { GiftArt } from './GiftArt';
import { RewardEmblem } from './RewardEmblem';
import { StampArt } from './StampArt';

const { mint, text, textMid, yellow } = CHALLENGE_COLORS;
/**
 * The line's offset, its gaps, the stamp and the reward emblem are all computed from this, so the
 * circle can change size without breaking the line.
 */
const CIRCLE = 40;
/**
 * Sets today's bar apart from the turquoise and mint that the progress bar uses by default.
 */
const TODAY_BAR = [yellow, '#FF9E6B'] as const;

interface PassportRowProps {
  day: PassportDay;
  todayKey: string;
  /**
   * The first row draws no line above and the last none below, so the trail starts and ends at a
   * circle. A single day is both and has no line.
   */
  isFirst: boolean;
  isLast: boolean;
  /** The line from above is tinted too. */
  isAfterStamp: boolean;
}

function PassportRow({ day, todayKey, isFirst, isLast, isAfterStamp }: PassportRowProps) {
  const { dayKey, goals, index, progress, reward, state, title } = day;
  // Stamped is asked before missed wherever the two compete, for the picture in the circle as well
  // as for the detail text.
  const { isMissed, isStamped, isToday } = dayLook(day, todayKey);
  // A state without a label falls back to an empty text, so that the word undefined is neither
  // shown nor read out.
  const label = PASSPORT_STATE_LABEL[state] ?? '';
  // A stamped day shows its state, a missed one says that it has passed, and the others, today
  // included, list their goals.
  const detail = isStamped ? label : isMissed ? 'Este dia já passou' : goalsSummary(goals);
  // The last colour wins, so the missed grey would cover the yellow of today. The same list is
  // reused for the weekday letter, which changes only size and weight on top of it.
  const dayStyle = [styles.day, isToday && styles.todayText, isMissed && styles.missedText];
  return (
    <View
      accessible
      accessibilityLabel={`Dia ${index}, ${title}, ${label}`}
      style={[styles.row, isToday && styles.today]}
    >
      {!isFirst && <View style={[styles.line, styles.lineAbove, isAfterStamp && styles.tinted]} />}
      {!isLast && <View style={[styles.line, styles.lineBelow, isStamped && styles.tinted]} />}
      <View
        style={[
          styles.circle,
          isToday && styles.todayCircle,
          isMissed && styles.missedCircle,
          isStamped && styles.stamped,
        ]}
      >
        {isStamped ? (
          <StampArt size={CIRCLE - 8} />
        ) : (
          <GrowingTexts value={false}>
            <Text style={dayStyle}>{dayNumber(dayKey)}</Text>
            <Text style={[dayStyle, styles.weekday]}>{weekdayLetter(dayKey)}</Text>
          </GrowingTexts>
        )}
      </View>
      <View style={styles.texts}>
        <Text style={[styles.kicker, isToday && styles.todayText]}>
          {`DIA ${index} · ${dayLabel(dayKey).toUpperCase()}${isToday ? ' · HOJE' : ''}`}
        </Text>
        <Text numberOfLines={2} style={[styles.title, isMissed && styles.missedTitle]}>
          {title}
        </Text>
        <Text style={[styles.detail, isStamped && styles.done]}>{detail}</Text>
        {isToday && !isStamped && goals.length > 0 && (
          <View style={styles.progress}>
            <ChallengeProgressBar ratio={progress} height={6} colors={TODAY_BAR} />
          </View>
        )}
      </View>
      <RewardEmblem reward={reward} size={CIRCLE} locked={state === 'FUTURE'} muted={isMissed} />
    </View>
  );
}

/**
 * Picks the line under the seals. States not named here, such as one still open, get the call to
 * complete the days: with total = 7 it reads "Complete os 7 dias para abrir."
 */
const giftStatus = (state: string, total: number): string => {
  if (state === 'COMPLETED') return 'Presente recebido!';
  // A pending reward has its own text, so a player who has finished isn't told to complete the
  // days again.
  if (state === 'REWARD_PENDING') return 'Presente a caminho…';
  return state === 'MISSED'
    ? 'Faltou um dia: o presente desta edição ficou de fora, mas os selos são seus.'
    : `Complete os ${total} dias para abrir.`;
};

/** What waits for those who have stamped every day. */
function BonusCard({ event: { bonus, completedCount, total } }: { event: PassportEvent }) {
  const { description, reward, state, title } = bonus;
  // Received and missed are worked out apart from each other. The emblem is locked only while
  // neither holds: a missed present is muted instead, and a received one is shown plainly.
  const isReceived = isChallengeDone(bonus);
  const isMissed = state === 'MISSED';
  // An emblem needs an item or coins to show; any other reward gets the wrapped present. The seals
  // below tell how many days are stamped, not which: with days 1, 3 and 5 done, completedCount is
  // 3 and the first three light up.
  return (
    <PaintedSurface
      colors={isReceived ? ['#14563B', '#0E3A2C'] : ['#46286A', '#2C2257']}
      style={[styles.gift, isReceived && styles.receivedGift, isMissed && styles.missedGift]}
    >
      {reward.item || reward.kind === 'COINS' ? (
        <RewardEmblem reward={reward} size={60} locked={!isReceived && !isMissed} muted={isMissed} />
      ) : (
        <GiftArt size={60} />
      )}
      <View style={styles.texts}>
        <Text style={[styles.kicker, styles.todayText]}>
          {`O GRANDE PRESENTE · ${completedCount}/${total}`}
        </Text>
        <ChallengeHeading>{title}</ChallengeHeading>
        {description && (
          <Text numberOfLines={3} style={styles.giftText}>
            {description}
          </Text>
        )}
        <View style={styles.seals}>
          {Array.from({ length: total }, (_, place) => (
            <View key={place} style={[styles.seal, place < completedCount && styles.litSeal]} />
          ))}
        </View>
        <Text style={[styles.giftStatus, isReceived && styles.done]}>{giftStatus(state, total)}</Text>
      </View>
    </PaintedSurface>
  );
}

/** The days of the passport, and their stamps. */
export const PassportTrail = ({ event, todayKey }: { event: PassportEvent; todayKey: string }) => (
  <>
    <View style={styles.head}>
      <ChallengeHeading>Seu passaporte</ChallengeHeading>
      <Text style={styles.stamps}>{`${event.completedCount}/${event.total} selos`}</Text>
    </View>
    <ChallengeCard style={styles.card}>
      {event.days.map((day, place) => (
        <PassportRow
          key={day.dayKey}
          day={day}
          todayKey={todayKey}
          isFirst={place === 0}
          isLast={place === event.days.length - 1}
          isAfterStamp={place > 0 && isChallengeDone(event.days[place - 1])}
        />
      ))}
    </ChallengeCard>
    {event.bonus.state !== 'DISABLED' && <BonusCard event={event} />}
  </>
);

/**
 * The line sits at 12 + 20 - 1 = 31 and is 2 wide, so its middle meets the circle's at 32; the 12
 * repeats the row's horizontal padding and must change with it. In a row 80 high the upper half
 * ends at 20 and the lower starts at 60, the edges of the circle. The suffixes 99 and 88 add an
 * alpha of about 0.6 and 0.53, which works only while mint is a six-digit hex colour. The card has
 * no padding, so today's tint reaches its sides.
 */
const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 10,
    marginBottom: -4,
    marginHorizontal: 2,
  },
  stamps: { color: mint, ...typeset.hint, fontWeight: '700' },
  card: { overflow: 'hidden', padding: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 10, paddingHorizontal: 12 },
  today: { backgroundColor: 'rgba(255,220,101,0.08)' },
  line: {
    position: 'absolute',
    left: 12 + CIRCLE / 2 - 1,
    width: 2,
    backgroundColor: 'rgba(255,255,255,0.16)',
  },
  // Up to the circle, which lets the ground through.
  lineAbove: { top: 0, bottom: '50%', marginBottom: CIRCLE / 2 },
  lineBelow: { top: '50%', bottom: 0, marginTop: CIRCLE / 2 },
  tinted: { backgroundColor: `${mint}99` },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CIRCLE / 2,
    borderWidth: 2,
    borderColor: 'rgba(255,255,255,0.5)',
  },
  todayCircle: { borderColor: yellow, backgroundColor: 'rgba(255,220,101,0.12)' },
  missedCircle: { borderColor: 'rgba(255,255,255,0.28)' },
  stamped: { borderWidth: 0, backgroundColor: 'rgba(124,242,180,0.1)' },
  day: { color: dark.textLow, ...typeset.row, lineHeight: 15, fontWeight: '800' },
  weekday: { ...typeset.tiny, fontWeight: '600' },
  todayText: { color: yellow },
  missedText: { color: 'rgba(255,255,255,0.62)' },
  texts: { flex: 1, minWidth: 0 },
  kicker: { color: textMid, ...typeset.tiny, fontWeight: '700', letterSpacing: 0.4 },
  title: { marginTop: 1, color: text, ...typeset.row, fontWeight: '700' },
  missedTitle: { color: 'rgba(244,251,248,0.7)' },
  detail: { color: textMid, ...typeset.small },
  done: { color: mint },
  progress: { marginTop: 6 },
  gift: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 14,
    padding: 14,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: 'rgba(174,131,255,0.4)',
  },
  receivedGift: { borderColor: `${mint}88` },
  missedGift: { opacity: 0.75 },
  giftText: { marginTop: 2, color: 'rgba(244,251,248,0.88)', ...typeset.hint },
  seals: { flexDirection: 'row', gap: 4, marginTop: 10, marginBottom: 7 },
  seal: { flex: 1, height: 7, borderRadius: 3, backgroundColor: 'rgba(255,255,255,0.2)' },
  litSeal: { backgroundColor: yellow },
  giftStatus: { color: text, ...typeset.small, fontWeight: '600' },
});
