import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface SectionHeadingProps {
  /** In capitals. */
  title: string;
  /** At the end of the line. */
  aside?: string;
}

export const SectionHeading = ({ title, aside }: SectionHeadingProps) => (
  <View style={styles.heading}>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    {aside !== undefined && <Text style={styles.aside}>{aside}</Text>}
  </View>
);

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 12,
    marginTop: 20,
    marginBottom: 7,
    paddingHorizontal: 2,
  },
  title: { color: dark.textSecond, ...typeset.small, fontWeight: '700', letterSpacing: 0.6 },
  aside: { color: dark.textSecond, ...typeset.small, fontWeight: '600', fontVariant: ['tabular-nums'] },
});
