import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Icon, type NamedIcon } from './icons';
import { GrowingTexts, Text } from './Text';
import { colors } from './tokens';
import { typeset } from './typeset';

interface NoticeProps {
  icon?: NamedIcon;
  /** What the player is about to lose. */
  danger?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Something that the player should see to, without it being an error. */
export const Notice = ({ icon, danger = false, style, children }: NoticeProps) => (
  <View style={[styles.notice, danger && styles.danger, style]}>
    {icon && <Icon icon={icon} size={danger ? 18 : 20} color={danger ? colors.error : colors.warning} />}
    <View style={styles.content}>
      <GrowingTexts value>{children}</GrowingTexts>
    </View>
  </View>
);

export const NoticeText = ({ children }: { children: ReactNode }) => (
  <Text style={styles.text}>{children}</Text>
);

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    gap: 12,
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(251,191,36,0.36)',
    backgroundColor: '#1D1A10',
  },
  danger: {
    alignItems: 'center',
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderColor: 'rgba(248,113,113,0.42)',
    backgroundColor: '#251312',
  },
  content: { flex: 1, minWidth: 0 },
  text: { color: '#F3E9D0', ...typeset.note },
});
