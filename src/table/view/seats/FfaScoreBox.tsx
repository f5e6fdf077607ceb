import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { Text } from '../../../theme/Text';
import { dark } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { unseenText } from '../../../theme/UnseenNews';
import { ScoreBoxFrame } from './ScoreBoxFrame';

interface FfaScoreBoxProps {
  targetScore: number;
  roundNumber: number;
  /** Players at the table. */
  seats: number;
  compact: boolean;
}

/** Each for themselves: the points stand at the seats. */
export const FfaScoreBox = memo(function FfaScoreBox({
  targetScore,
  roundNumber,
  seats,
  compact,
}: FfaScoreBoxProps) {
  const table = `${seats} na mesa · até ${targetScore}`;
  const round = `Rodada ${roundNumber}`;
  return (
    <ScoreBoxFrame compact={compact} footer={round} spoken={`Individual 4P · ${table}, ${round}`}>
      <Text style={styles.text}>
        <Text style={styles.mode}>Individual 4P</Text>
        {/* The line breaks here. */}
        <Text style={unseenText}> · </Text>
        {`\n${table}`}
      </Text>
    </ScoreBoxFrame>
  );
});

const styles = StyleSheet.create({
  text: { color: dark.textSecond, ...typeset.tiny, textAlign: 'center' },
  mode: { color: dark.text, fontWeight: '700' },
});
