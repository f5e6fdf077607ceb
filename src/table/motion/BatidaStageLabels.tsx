/*
 * Writes the texts of a won round over the artwork, in boxes measured on the canvas of the
 * documents and scaled to the stage. The first profile stacks its lines in one box that can grow;
 * the other has separate places for points and name. Null points leave out their line in either
 * profile. Sizes are worked out beforehand where shrinking to the line cannot be relied on.
 */
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { v2ScoreRect } from './batidaDocument';
import { scaleRect, V2_WINNER, v1TextBox, v2ScoreFontSize, type CanvasRect } from './batidaStageBoxes';
import type { ResolvedCosmeticPlan } from './resolveCosmeticPlan';

interface BatidaStageLabelsProps {
  plan: Pick<ResolvedCosmeticPlan, 'profile' | 'source'>;
  side: number;
  fontScale: number;
  winnerName: string;
  typeLabel: string;
  points: string | null;
}

const Label = ({ style, children }: { style: StyleProp<TextStyle>; children: string }) => (
  <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.line, style]}>
    {children}
  </Text>
);

/**
 * Canvas places speak of x and y, styles of left and top; width and height pass through unchanged.
 */
const placeOf = ({ x, y, ...size }: CanvasRect) => ({ left: x, top: y, ...size });

/** The texts that the artwork leaves to the table. The second profile draws title and type itself. */
export function BatidaStageLabels(props: BatidaStageLabelsProps) {
  const { plan, side, fontScale, winnerName, typeLabel, points } = props;
  if (plan.profile === 'BATIDA_V1') {
    // On a stage of 384 the box is 194 wide. A name of 20 letters could have 194 / 14.4 = 13.5 and
    // is held to 12, while one of 30 gets about 9. An empty name divides by zero, and the minimum
    // still gives 12.
    const box = v1TextBox(side, fontScale, winnerName.length);
    // Browsers do not shrink a text to its line.
    const nameSize = Math.min(12, box.width / (0.72 * winnerName.length));
    return (
      <View style={[styles.box, placeOf(box)]}>
        <Label style={styles.title}>BATIDA!</Label>
        <Label style={styles.type}>{typeLabel}</Label>
        <Label style={[styles.winner, { fontSize: nameSize }]}>{winnerName}</Label>
        {points && <Label style={styles.points}>{points}</Label>}
      </View>
    );
  }

  // The document decides between the narrow and the wide place, so both this box and the font size
  // follow from it. On a stage of 384 the narrow one is 93 wide, and "+2 PONTOS" is set at 11.55.
  const scoreBox = scaleRect(v2ScoreRect(plan.source), side);
  return (
    <>
      {points && (
        <View style={[styles.box, placeOf(scoreBox)]}>
          <Label
            style={[styles.score, { fontSize: v2ScoreFontSize(scoreBox.width, side, points, fontScale) }]}
          >
            {points}
          </Label>
        </View>
      )}
      <View style={[styles.box, placeOf(scaleRect(V2_WINNER, side))]}>
        <Label style={[styles.winner, styles.nameplate]}>{winnerName}</Label>
      </View>
    </>
  );
}

/**
 * What follows a spread typeset overrides it, so line heights, weights and spacing have to stay
 * behind the spread. Sizes worked out while drawing come later still, in the style array.
 */
const styles = StyleSheet.create({
  box: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  // The boxes are only the middle of what the artwork leaves free.
  line: { flexShrink: 0 },
  title: { color: colors.textPrimary, ...typeset.title, lineHeight: 24 },
  type: { color: colors.primaryLight, ...typeset.row, fontWeight: '700', letterSpacing: 0.6 },
  winner: { color: colors.textPrimary, ...typeset.small, fontWeight: '700' },
  // Below the artwork, tiles of the board can lie under the name.
  nameplate: { paddingHorizontal: 8, borderRadius: 6, backgroundColor: 'rgba(12,24,18,0.88)' },
  points: { color: colors.gold, ...typeset.money, fontWeight: '800' },
  score: { color: colors.textPrimary, fontWeight: '900' },
});
