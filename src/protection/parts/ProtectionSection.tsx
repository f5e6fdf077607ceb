import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, type NamedIcon } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface ProtectionSectionProps {
  icon: NamedIcon;
  title: string;
  /** Under the heading, on the ground of the page. */
  text?: string;
  testID?: string;
  children: ReactNode;
}

export const ProtectionSection = ({ icon, title, text, testID, children }: ProtectionSectionProps) => (
  <View testID={testID} style={styles.section}>
    <View style={styles.head}>
      <Icon icon={icon} size={19} color={dark.textSecond} strokeWidth={2.2} />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
    </View>
    {text && <ProtectionText>{text}</ProtectionText>}
    {children}
  </View>
);

export const ProtectionText = ({ children }: { children: ReactNode }) => (
  <Text style={styles.text}>{children}</Text>
);

export const ProtectionCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>{children}</View>
);

const styles = StyleSheet.create({
  section: { gap: 10 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { color: colors.textPrimary, ...typeset.money, fontWeight: '800' },
  text: { color: dark.textQuiet, ...typeset.note },
  card: {
    gap: 10,
    padding: 14,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
});
