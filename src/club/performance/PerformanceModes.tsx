import { StyleSheet, View } from 'react-native';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import {
  PERFORMANCE_MODE_LABEL,
  type PerformanceModeStats,
  type PerformanceReport,
} from './performanceReport';
import { formatRate, formatSignedMoney, modeDetail } from './performanceTexts';
import { MatchesLink, PerformanceCard, SmallSampleTag, Tag } from './PerformanceCard';
import { performanceTexts, signColor } from './performanceLooks';

const percent = (share: number) => `${Math.min(1, Math.max(0, share)) * 100}%` as const;

/** A level table is the notch on the bar. */
const WinRateBar = ({ rate, reference }: Pick<PerformanceModeStats, 'rate' | 'reference'>) => (
  <View aria-hidden style={styles.bar}>
    <View
      style={[
        styles.filled,
        { width: percent(rate ?? 0) },
        rate !== null && rate < reference && styles.below,
      ]}
    />
    <View style={[styles.notch, { left: percent(reference) }]}>
      <View style={styles.notchHead} />
    </View>
  </View>
);

type Highlights = Pick<PerformanceReport, 'winHighlights' | 'financialHighlights'>;

function ModeTags({
  mode,
  smallSample,
  winHighlights,
  financialHighlights,
}: PerformanceModeStats & Highlights) {
  return (
    <>
      {winHighlights.best === mode && <Tag>Melhor em vitórias</Tag>}
      {winHighlights.worst === mode && <Tag isMuted>Pior em vitórias</Tag>}
      {financialHighlights.best === mode && <Tag>Melhor resultado</Tag>}
      {financialHighlights.worst === mode && <Tag isMuted>Pior resultado</Tag>}
      {smallSample && <SmallSampleTag />}
    </>
  );
}

function Mode({ stats, ...highlights }: Highlights & { stats: PerformanceModeStats }) {
  const { mode, netBonusCents, netRealCents, rate } = stats;
  return (
    <>
      <View style={styles.name}>
        <Text style={styles.nameText}>{PERFORMANCE_MODE_LABEL[mode]}</Text>
        <ModeTags {...stats} {...highlights} />
      </View>
      <WinRateBar {...stats} />
      <Text style={performanceTexts.text}>
        <Text style={styles.rate}>{formatRate(rate)}</Text>
        {modeDetail(stats)}
      </Text>
      <Text style={[performanceTexts.text, styles.result]}>
        {'Resultado: '}
        <Text style={[performanceTexts.strong, { color: signColor(netRealCents) }]}>
          {formatSignedMoney(netRealCents)}
        </Text>
        {netBonusCents !== 0 && ` · bônus ${formatSignedMoney(netBonusCents)}`}
      </Text>
    </>
  );
}

interface PerformanceModesProps {
  report: PerformanceReport;
  onShowMatches: () => void;
}

/** How often the player wins in each mode, beside a level table. */
export const PerformanceModes = ({ report, onShowMatches }: PerformanceModesProps) => (
  <PerformanceCard
    title="Desempenho por modo"
    end={<MatchesLink of="todos os modos" onPress={onShowMatches} />}
  >
    {report.modes.map((stats, index) => (
      <View key={stats.mode} style={[styles.mode, index > 0 && styles.line]}>
        <Mode {...report} stats={stats} />
      </View>
    ))}
    {report.modes.length === 0 && (
      <Text style={styles.empty}>Nenhuma partida paga válida neste recorte.</Text>
    )}
    <Text style={[styles.reference, styles.line]}>
      Referência de mesa equilibrada: 50% no 2P, 25% no 4P e 50% em Duplas 1x1.
    </Text>
  </PerformanceCard>
);

const styles = StyleSheet.create({
  mode: { paddingTop: 14, paddingBottom: 15 },
  line: { borderTopWidth: 1, borderTopColor: dark.divider },
  name: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 5 },
  nameText: { color: dark.text, ...typeset.label, fontWeight: '700' },
  bar: {
    height: 14,
    marginTop: 12,
    marginBottom: 10,
    borderRadius: 4,
    backgroundColor: 'rgba(255,255,255,0.1)',
  },
  filled: { height: 14, borderRadius: 4, backgroundColor: VIP_BLUE },
  below: { backgroundColor: '#8896A0' },
  notch: {
    position: 'absolute',
    top: -4,
    bottom: -4,
    width: 6,
    marginLeft: -3,
    borderWidth: 2,
    borderColor: dark.card,
    backgroundColor: '#FFFFFF',
  },
  // A triangle that points down.
  notchHead: {
    position: 'absolute',
    top: -5,
    left: -3,
    borderLeftWidth: 4,
    borderRightWidth: 4,
    borderTopWidth: 6,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderTopColor: '#FFFFFF',
  },
  rate: { color: dark.text, ...typeset.money, fontWeight: '800' },
  result: { marginTop: 3 },
  empty: { marginTop: 8, marginBottom: 12, color: dark.textSecond, ...typeset.note },
  reference: { paddingTop: 12, color: dark.textSecond, ...typeset.small },
});
