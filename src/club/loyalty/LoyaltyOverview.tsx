import { StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { ProgressBar } from '../../theme/ProgressBar';
import { Text } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import {
  grantedDiscount30dLine,
  nextGoalLabel,
  progressRatio,
  progressSummary,
  savingsLabel,
} from './clubLoyaltyTexts';
import type { LoyaltyStatus } from '../loyaltyStatus';
import { joinLastWords } from '../../utils/joinLastWords';
import { LoyaltyRates } from './LoyaltyRates';
import { StepTile } from './StepTile';

const CLUB_GREEN = '#31D17B';

const Metric = ({ label, value, isFirst }: { label: string; value: string; isFirst?: boolean }) => (
  <View accessible style={[styles.metric, !isFirst && styles.line]}>
    <Text style={styles.metricLabel}>{label}</Text>
    <Text style={styles.metricValue}>{value}</Text>
  </View>
);

const Progress = ({ status }: { status: LoyaltyStatus }) => {
  const ratio = progressRatio(status);
  const ownStep = status.tiers.findIndex(({ current, id }) => current || id === status.tier.id) + 1 || 1;
  return (
    <View style={styles.progress}>
      <StepTile step={ownStep} width={22} />
      <View style={styles.way}>
        <Text style={styles.summary}>{joinLastWords(progressSummary(status))}</Text>
        {ratio !== null && <ProgressBar share={ratio} height={8} color={CLUB_GREEN} style={styles.bar} />}
      </View>
      {ratio !== null && <StepTile step={ownStep + 1} width={22} isReached={false} />}
    </View>
  );
};

/** What the club is worth to the player. */
export function LoyaltyOverview({ status }: { status: LoyaltyStatus }) {
  const [text, amount] = grantedDiscount30dLine(status).split(': ');
  return (
    <View style={styles.box}>
      <Gradient
        colors={['#123A26', '#0C2418']}
        locations={[0, 0.7]}
        start={{ x: 0.3, y: 0 }}
        end={{ x: 0.7, y: 1 }}
        style={styles.paint}
      />
      <LoyaltyRates status={status} />
      <Text style={styles.discount}>
        {`${text}: `}
        <Text style={styles.amount}>{amount.replace(' ', '\u00a0')}</Text>
      </Text>
      <View style={styles.metrics}>
        <Metric isFirst label="Economia na taxa" value={savingsLabel(status)} />
        <Metric label="Partidas pagas" value={String(status.paidMatches)} />
        <Metric label="Próxima meta" value={nextGoalLabel(status).replace(' · ', '\u00a0·\u00a0')} />
      </View>
      <Progress status={status} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    overflow: 'hidden',
    padding: 12,
    borderRadius: radius.lg,
    borderWidth: 1.5,
    borderColor: CLUB_GREEN,
  },
  paint: { ...StyleSheet.absoluteFill, zIndex: -1 },
  discount: { marginTop: 12, marginBottom: 12, marginHorizontal: 4, color: dark.textQuiet, ...typeset.note },
  amount: { color: dark.text, fontWeight: '700' },
  metrics: {
    borderRadius: 10,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: 'rgba(3,14,8,0.42)',
  },
  metric: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    paddingVertical: 8,
    paddingHorizontal: 12,
  },
  line: { borderTopWidth: 1, borderTopColor: dark.divider },
  // Large letters leave both halves a part of the row.
  metricLabel: { flexShrink: 0, maxWidth: '45%', color: dark.textSecond, ...typeset.hint },
  metricValue: { flexShrink: 1, color: dark.text, ...typeset.row, fontWeight: '700', textAlign: 'right' },
  progress: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginTop: 14,
    marginBottom: 4,
    marginHorizontal: 4,
  },
  way: { flex: 1 },
  summary: {
    color: dark.textQuiet,
    ...typeset.small,
    fontWeight: '600',
    letterSpacing: -0.1,
    textAlign: 'center',
  },
  bar: { marginTop: 7 },
});
