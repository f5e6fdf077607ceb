import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { Text } from './Text';
import { colors, dark, radius } from './tokens';
import { typeset } from './typeset';

export interface Fact {
  label: string;
  /** Without one the label is a remark on the others. */
  value?: string;
  labelStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<TextStyle>;
}

/** Names at the left, values at the right, so that the commas of money stand under each other. */
export const FactsList = ({ facts, rowHeight = 48 }: { facts: readonly Fact[]; rowHeight?: number }) => (
  <View style={styles.list}>
    {facts.map(({ label, value, labelStyle, valueStyle }, index) => (
      <View
        key={label}
        accessible
        style={[styles.row, { minHeight: value ? rowHeight : 34 }, index > 0 && styles.line]}
      >
        <Text style={[styles.label, !value && styles.remark, labelStyle]}>{label}</Text>
        {value && <Text style={[styles.value, valueStyle]}>{value}</Text>}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  list: {
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  row: {
    paddingVertical: 6,
    paddingHorizontal: 14,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
  },
  line: { borderTopWidth: 1, borderTopColor: dark.divider },
  label: { flexShrink: 1, color: dark.textLow, ...typeset.row },
  remark: { color: dark.textSecond, ...typeset.small },
  value: {
    flexShrink: 1,
    color: colors.textPrimary,
    ...typeset.label,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
  },
});
