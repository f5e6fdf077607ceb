import { Pressable, StyleSheet } from 'react-native';
import type { NamedIcon } from '../icons';
import { sfx } from '../sound/sfx';

interface RevealButtonProps {
  revealed: boolean;
  onReveal: (revealed: boolean) => void;
  icon: NamedIcon;
  color: string;
}

/** The eye at the end of a password field. */
export const RevealButton = ({ revealed, onReveal, icon: EyeIcon, color }: RevealButtonProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={revealed ? 'Ocultar senha' : 'Mostrar senha'}
    style={styles.button}
    onPress={() => {
      sfx.buttonClick();
      onReveal(!revealed);
    }}
  >
    <EyeIcon size={20} color={color} />
  </Pressable>
);

const styles = StyleSheet.create({
  // Reaches out of its place in the row, which is as large as the eye.
  button: { flexShrink: 0, padding: 12, margin: -12 },
});
