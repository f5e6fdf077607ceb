import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { MatchResultTone } from './MatchResultSurface';

interface MatchPrizeProps {
  tone: MatchResultTone;
  caption: string;
  amount: string;
}

/** Money that came, in gold; money that went, in a lower voice. */
export const MatchPrize = ({ tone, caption, amount }: MatchPrizeProps) => (
  <View accessible style={[styles.box, tone === 'win' && styles.wonBox]}>
    <Text style={styles.caption}>{caption}</Text>
    <Text style={[styles.amount, tone === 'win' && styles.won]}>{amount}</Text>
  </View>
);

const styles = StyleSheet.create({
  box: {
    alignSelf: 'stretch',
    alignItems: 'center',
    paddingTop: 10,
    paddingBottom: 9,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: 'rgba(0,0,0,0.34)',
  },
  wonBox: { borderColor: 'rgba(250,204,21,0.32)' },
  caption: { color: dark.textSecond, ...typeset.tiny, fontWeight: '700', letterSpacing: 0.8 },
  amount: {
    color: dark.textLow,
    ...typeset.page,
    fontVariant: ['tabular-nums'],
    letterSpacing: -0.4,
  },
  won: { color: colors.gold, fontSize: 32, lineHeight: 38 },
});
