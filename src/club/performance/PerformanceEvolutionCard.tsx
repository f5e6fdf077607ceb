import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import type { PerformanceReport } from './performanceReport';
import { evolutionLine, formatPp } from './performanceTexts';
import { PerformanceCard } from './PerformanceCard';
import { performanceTexts, signColor } from './performanceLooks';

const WIDTH = 150;
const HEIGHT = 72;
const PX_PER_POINT = 5;
/** The dots stay inside. */
const MARGIN = 9;

/** From the window before to this one. */
function Slope({ diffPp }: { diffPp: number }) {
  const rise = (diffPp * PX_PER_POINT) / 2;
  const inside = (y: number) => Math.min(HEIGHT - MARGIN, Math.max(MARGIN, y));
  const from = inside(HEIGHT / 2 + rise);
  const to = inside(HEIGHT / 2 - rise);
  return (
    <Svg aria-hidden width={WIDTH} height={HEIGHT} viewBox={`0 0 ${WIDTH} ${HEIGHT}`}>
      <Path d={`M0 71.5H${WIDTH}`} stroke="#fff" strokeOpacity={0.14} />
      <Path d={`M14 ${from}V71M136 ${to}V71`} stroke="#fff" strokeOpacity={0.18} strokeDasharray={[2, 4]} />
      <Path d={`M14 ${from}L136 ${to}`} stroke={VIP_BLUE} strokeWidth={3} />
      <Circle cx={14} cy={from} r={6} fill={dark.card} stroke="#8896A0" strokeWidth={3} />
      <Circle cx={136} cy={to} r={7.5} fill={VIP_BLUE} />
    </Svg>
  );
}

export const PerformanceEvolutionCard = ({
  evolution,
  minSample,
}: Pick<PerformanceReport, 'evolution' | 'minSample'>) => (
  <PerformanceCard title="Evolução" smallSample={evolution.current.matches < minSample}>
    {evolution.diffPp !== null && (
      <View style={styles.slope}>
        <Slope diffPp={evolution.diffPp} />
        <Text style={[styles.difference, { color: signColor(evolution.diffPp) }]}>
          {formatPp(evolution.diffPp)}
        </Text>
      </View>
    )}
    <Text style={[performanceTexts.text, styles.line]}>{evolutionLine(evolution)}</Text>
  </PerformanceCard>
);

const styles = StyleSheet.create({
  slope: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 16, marginTop: 12 },
  difference: { fontSize: 28, lineHeight: 34, fontWeight: '800', letterSpacing: -0.5 },
  line: { marginTop: 10 },
});
