import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { sfx } from '../../theme/sound/sfx';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface AuthLinkProps {
  title: string;
  /** Plain words before the link, as in "Já tem conta? Fazer login". */
  lead?: string;
  onPress: () => void;
  disabled?: boolean;
  small?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A quiet way to another screen. */
export const AuthLink = ({ title, lead, onPress, disabled = false, small = false, style }: AuthLinkProps) => (
  <Pressable
    accessibilityRole="link"
    disabled={disabled}
    style={({ pressed }) => [styles.link, pressed && styles.pressed, style]}
    onPress={() => {
      sfx.buttonClick();
      onPress();
    }}
  >
    <Text style={[styles.lead, small && styles.small, disabled && styles.waiting]}>
      {lead ? `${lead} ` : ''}
      <Text style={[styles.title, disabled && styles.waiting]}>{title}</Text>
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  link: { minHeight: 44, justifyContent: 'center' },
  pressed: { opacity: 0.8 },
  lead: { color: dark.textQuiet, ...typeset.note, textAlign: 'center' },
  small: typeset.hint,
  title: { color: ivory.link, fontWeight: '600' },
  // A countdown must not shift with its digits.
  waiting: { color: dark.textSecond, fontWeight: '400', fontVariant: ['tabular-nums'] },
});
