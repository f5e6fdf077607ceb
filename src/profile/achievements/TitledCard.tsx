import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface TitledCardProps {
  title: string;
  /** Beside the title. */
  value?: string;
  children: ReactNode;
}

export const TitledCard = ({ title, value, children }: TitledCardProps) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {value && <Text style={styles.value}>{value}</Text>}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    padding: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  title: { color: dark.text, ...typeset.row, fontWeight: '700' },
  value: { color: colors.gold, ...typeset.row, fontWeight: '800', fontVariant: ['tabular-nums'] },
});
