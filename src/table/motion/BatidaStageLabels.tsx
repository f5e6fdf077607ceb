import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { v2ScoreRect } from './batidaDocument';
import { scaleRect, V2_WINNER, v1TextBox, v2ScoreFontSize, type CanvasRect } from './batidaStageBoxes';
import type { ResolvedCosmeticPlan } from './resolveCosmeticPlan';

interface BatidaStageLabelsProps {
  plan: ResolvedCosmeticPlan;
  side: number;
  fontScale: number;
  winnerName: string;
  typeLabel: string;
  points: string | null;
}

const placeOf = ({ x, y, ...size }: CanvasRect) => ({ left: x, top: y, ...size });

/** The texts that the artwork leaves to the table. The second profile draws title and type itself. */
export function BatidaStageLabels(props: BatidaStageLabelsProps) {
  const { plan, side, fontScale, winnerName, typeLabel, points } = props;
  const line = { numberOfLines: 1, adjustsFontSizeToFit: true };
  if (plan.profile === 'BATIDA_V1')
    return (
      <View style={[styles.box, placeOf(v1TextBox(side, fontScale, winnerName.length))]}>
        <Text {...line} style={styles.title}>
          BATIDA!
        </Text>
        <Text {...line} style={styles.type}>
          {typeLabel}
        </Text>
        <Text {...line} style={styles.winner}>
          {winnerName}
        </Text>
        {points && (
          <Text {...line} style={styles.points}>
            {points}
          </Text>
        )}
      </View>
    );

  const scoreBox = scaleRect(v2ScoreRect(plan.source), side);
  return (
    <>
      {points && (
        <View style={[styles.box, placeOf(scoreBox)]}>
          <Text
            {...line}
            style={[styles.score, { fontSize: v2ScoreFontSize(scoreBox.width, side, points, fontScale) }]}
          >
            {points}
          </Text>
        </View>
      )}
      <View style={[styles.box, placeOf(scaleRect(V2_WINNER, side))]}>
        <Text {...line} style={styles.winner}>
          {winnerName}
        </Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  title: { color: '#FFFFFF', fontSize: 22, lineHeight: 24, fontWeight: '800' },
  type: { color: colors.primaryLight, fontSize: 14, lineHeight: 17, fontWeight: '700', letterSpacing: 0.6 },
  winner: { color: '#FFFFFF', fontSize: 12, lineHeight: 15, fontWeight: '700' },
  points: { color: colors.gold, fontSize: 16, lineHeight: 19, fontWeight: '800' },
  score: { color: '#FFFFFF', fontWeight: '900' },
});
