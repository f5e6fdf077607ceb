import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { PERFORMANCE_MODE_LABEL, type PerformanceReport, type StakeAverage } from './performanceReport';
import { formatSignedMoney, matchesText, stakeHighlightLine } from './performanceTexts';
import { PerformanceCard } from './PerformanceCard';
import { performanceTexts, signColor } from './performanceLooks';

/** Gains lie right of the middle, losses left. */
function AverageRow({ mode, avgNetRealCents, longest }: StakeAverage & { longest: number }) {
  const width = `${longest > 0 ? (Math.abs(avgNetRealCents) / longest) * 50 : 0}%` as const;
  return (
    <View style={styles.average}>
      <Text style={styles.mode}>{PERFORMANCE_MODE_LABEL[mode]}</Text>
      <View style={styles.track}>
        <View style={styles.middle} />
        <View style={[styles.bar, avgNetRealCents < 0 ? styles.loss : styles.gain, { width }]} />
      </View>
      <Text style={[styles.amount, { color: signColor(avgNetRealCents) }]}>
        {formatSignedMoney(avgNetRealCents)}
      </Text>
    </View>
  );
}

/** What the matches have brought, and at which stake each mode does best. */
export function PerformanceMoney({
  financial: { avgNetRealCents, matches, netBonusCents, netRealCents },
  financialByStake,
}: Pick<PerformanceReport, 'financial' | 'financialByStake'>) {
  const averages = financialByStake.flatMap(({ modes }) => modes);
  const longest = Math.max(0, ...averages.map((entry) => Math.abs(entry.avgNetRealCents)));
  return (
    <PerformanceCard title="Saldo das partidas neste filtro">
      <Text style={[styles.sum, { color: signColor(netRealCents) }]}>{formatSignedMoney(netRealCents)}</Text>
      <Text style={performanceTexts.text}>
        Reúne prêmios e créditos da taxa, menos as inscrições debitadas.
      </Text>
      <Text style={[performanceTexts.text, styles.next]}>
        {`Média por partida: ${formatSignedMoney(avgNetRealCents)} (${matchesText(matches)})`}
      </Text>
      {netBonusCents !== 0 && (
        <Text style={performanceTexts.text}>{`Bônus: ${formatSignedMoney(netBonusCents)}`}</Text>
      )}
      {financialByStake.map((stake) => (
        <View key={stake.stakeCents} style={styles.stake}>
          <View aria-hidden>
            {stake.modes.map((entry) => (
              <AverageRow key={entry.mode} {...entry} longest={longest} />
            ))}
          </View>
          <Text style={performanceTexts.text}>{stakeHighlightLine(stake)}</Text>
        </View>
      ))}
    </PerformanceCard>
  );
}

const styles = StyleSheet.create({
  sum: {
    marginTop: 6,
    marginBottom: 2,
    fontSize: 32,
    lineHeight: 40,
    fontWeight: '800',
    letterSpacing: -0.6,
    fontVariant: ['tabular-nums'],
  },
  next: { marginTop: 8 },
  stake: { marginTop: 14, paddingTop: 14, borderTopWidth: 1, borderTopColor: dark.divider },
  average: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 8 },
  mode: { width: 86, color: dark.textQuiet, ...typeset.hint },
  track: { flex: 1, height: 20, justifyContent: 'center' },
  middle: {
    position: 'absolute',
    left: '50%',
    top: 0,
    bottom: 0,
    width: 1,
    backgroundColor: 'rgba(255,255,255,0.3)',
  },
  bar: { position: 'absolute', height: 12, borderRadius: 2 },
  gain: { left: '50%', backgroundColor: dark.greenBright },
  loss: { right: '50%', backgroundColor: colors.error },
  amount: {
    minWidth: 66,
    ...typeset.hint,
    fontWeight: '700',
    textAlign: 'right',
    fontVariant: ['tabular-nums'],
  },
});
