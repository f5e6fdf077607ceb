import { StyleSheet, View } from 'react-native';
import { BackButton } from './BackButton';
import { desktopColumn } from './layout';
import { Text } from './Text';
import { dark } from './tokens';
import { typeset } from './typeset';

interface BackBarProps {
  title: string;
  onBack: () => void;
}

/** The top of a screen that stands behind another one. */
export const BackBar = ({ title, onBack }: BackBarProps) => (
  <View style={styles.bar}>
    <View style={[desktopColumn, styles.row]}>
      <BackButton onPress={onBack} />
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    height: 60,
    backgroundColor: dark.bgElev,
    borderBottomWidth: 1,
    borderBottomColor: dark.divider,
  },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12 },
  title: { flexShrink: 1, color: dark.text, ...typeset.money, fontWeight: '800' },
});
