import { Pressable, StyleSheet } from 'react-native';

interface DialogBackdropProps {
  onPress: () => void;
  accessibilityLabel?: string;
  /** The dialog has a "Fechar" of its own: keys and screen readers need no second one. */
  hasCloseButton?: boolean;
}

/** Last in a `BlurModal` that closes with a tap beside its card: keys and screen readers begin with the card. */
export const DialogBackdrop = ({
  onPress,
  accessibilityLabel = 'Fechar',
  hasCloseButton = false,
}: DialogBackdropProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={accessibilityLabel}
    aria-hidden={hasCloseButton}
    tabIndex={hasCloseButton ? -1 : 0}
    // Android's reader begins with what is largest, wherever it stands; it has the back key.
    importantForAccessibility="no"
    style={styles.behind}
    onPress={onPress}
  />
);

const styles = StyleSheet.create({ behind: { ...StyleSheet.absoluteFill, zIndex: -1 } });
