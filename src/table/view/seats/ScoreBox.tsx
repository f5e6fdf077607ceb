import { memo } from 'react';
import { StyleSheet, View, type TextStyle } from 'react-native';
import { Text } from '../../../theme/Text';
import { colors, dark } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { ScoreBoxFrame } from './ScoreBoxFrame';

interface ScoreBoxProps {
  /** Two against two. */
  is4Player: boolean;
  myScore: number;
  oppScore: number;
  targetScore: number;
  compact: boolean;
}

export const ScoreBox = memo(function ScoreBox({
  is4Player,
  myScore,
  oppScore,
  targetScore,
  compact,
}: ScoreBoxProps) {
  const own = is4Player ? 'Seu time' : 'Você';
  const goal = `até ${targetScore} pontos`;
  const figure = compact ? styles.compactFigure : styles.wideFigure;
  return (
    <ScoreBoxFrame
      compact={compact}
      footer={goal}
      spoken={`${own} ${myScore}, Adversário ${oppScore}, ${goal}`}
    >
      <View style={styles.sides}>
        <View style={styles.side}>
          <Text style={[styles.label, { color: colors.textSecondary }]}>{own}</Text>
          <Text style={[figure, { color: dark.greenBright }]}>{myScore}</Text>
        </View>
        <View style={styles.hairline} />
        <View style={styles.side}>
          <Text style={[styles.label, { color: 'rgba(248,113,113,0.95)' }]}>Adversário</Text>
          <Text style={[figure, { color: colors.error }]}>{oppScore}</Text>
        </View>
      </View>
    </ScoreBoxFrame>
  );
});

const figure: TextStyle = { fontWeight: '800', fontVariant: ['tabular-nums'] };

const styles = StyleSheet.create({
  sides: { flexDirection: 'row' },
  // The room that the labels leave is shared, so the long one is not squeezed.
  side: { flexGrow: 1, alignItems: 'center' },
  hairline: { width: 1, backgroundColor: 'rgba(255,255,255,0.16)' },
  label: { ...typeset.tiny, lineHeight: 12, fontWeight: '600' },
  compactFigure: { ...figure, ...typeset.title, lineHeight: 16 },
  wideFigure: { ...figure, fontSize: 28, lineHeight: 26 },
});
