import { StyleSheet, View } from 'react-native';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { ProgressBar } from '../../theme/ProgressBar';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { PerformanceMetric, PerformanceReport, PerformanceScoreMetric } from './performanceReport';
import { closingLine, comebackLine, usableNote } from './performanceTexts';
import { MatchesLink, PerformanceCard, SmallSampleTag } from './PerformanceCard';
import { performanceTexts } from './performanceLooks';

/** So many tiles have room. */
const MOST_TILES = 22;

const WonTiles = ({ won, matches }: { won: number; matches: number }) =>
  matches > MOST_TILES ? (
    <ProgressBar aria-hidden share={won / matches} height={14} color={VIP_BLUE} style={styles.bar} />
  ) : (
    matches > 0 && (
      <View aria-hidden style={styles.tiles}>
        {Array.from({ length: matches }, (_, index) => (
          <View key={index} style={[styles.tile, index < won && styles.won]}>
            {index < won && <View style={styles.groove} />}
          </View>
        ))}
      </View>
    )
  );

interface TurnProps {
  title: string;
  metric: PerformanceScoreMetric;
  matches: number;
  line: string;
  explanation: string;
  /** Where there are matches to see. */
  onShowMatches: (() => void) | false;
}

const Turn = ({ title, metric, matches, line, explanation, onShowMatches }: TurnProps) => {
  const note = usableNote(metric);
  return (
    <>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        {onShowMatches && <MatchesLink of={title.toLowerCase()} onPress={onShowMatches} />}
      </View>
      <WonTiles won={metric.wins} matches={matches} />
      <Text style={styles.line}>{line}</Text>
      <Text style={performanceTexts.text}>{explanation}</Text>
      {note && <Text style={performanceTexts.text}>{note}</Text>}
      {metric.smallSample && (
        <View style={styles.sample}>
          <SmallSampleTag />
        </View>
      )}
    </>
  );
};

interface PerformanceTurnsProps extends Pick<PerformanceReport, 'closing' | 'comebacks'> {
  onShowMatches: (metric: PerformanceMetric) => void;
}

/** How the player ends matches that are nearly won, and wins those that were nearly lost. */
export const PerformanceTurns = ({ closing, comebacks, onShowMatches }: PerformanceTurnsProps) => (
  <PerformanceCard title="Viradas e fechamentos">
    <View style={styles.turn}>
      <Turn
        title="Fechando a partida"
        metric={closing}
        matches={closing.qualified}
        line={closingLine(closing)}
        explanation="2P sem compra, alvo 6: quando você chegou sozinho a 5 primeiro."
        onShowMatches={closing.qualified > 0 && (() => onShowMatches('closing'))}
      />
    </View>
    <View style={[styles.turn, styles.nextTurn]}>
      <Turn
        title="Virando o jogo"
        metric={comebacks}
        matches={comebacks.usable}
        line={comebackLine(comebacks)}
        explanation="2P sem compra: esteve 2 pontos ou mais atrás e venceu."
        onShowMatches={comebacks.wins > 0 && (() => onShowMatches('comebacks'))}
      />
    </View>
  </PerformanceCard>
);

const styles = StyleSheet.create({
  turn: { paddingTop: 14, paddingBottom: 2 },
  nextTurn: { marginTop: 14, borderTopWidth: 1, borderTopColor: dark.divider },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  title: { flexShrink: 1, color: dark.text, ...typeset.label, fontWeight: '700' },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 3, marginTop: 11, marginBottom: 1 },
  bar: { marginTop: 11, marginBottom: 1, borderRadius: 4 },
  tile: {
    width: 10,
    height: 18,
    justifyContent: 'center',
    borderRadius: 2,
    backgroundColor: 'rgba(255,255,255,0.13)',
  },
  won: { borderBottomWidth: 1, borderBottomColor: ivory.edge, backgroundColor: ivory.face[1] },
  groove: { height: 1, marginHorizontal: 1.5, backgroundColor: '#B7A273' },
  line: {
    marginTop: 8,
    color: dark.text,
    ...typeset.label,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
  },
  sample: { flexDirection: 'row', marginTop: 6 },
});
