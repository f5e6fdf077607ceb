import { Pressable, StyleSheet } from 'react-native';

interface DialogBackdropProps {
  onPress: () => void;
  accessibilityLabel?: string;
  /** Darkens what lies behind once more. */
  color?: string;
}

/** First in a `BlurModal` that closes with a tap beside its card. */
export const DialogBackdrop = ({ onPress, accessibilityLabel = 'Fechar', color }: DialogBackdropProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={accessibilityLabel}
    style={[StyleSheet.absoluteFill, { backgroundColor: color }]}
    onPress={onPress}
  />
);
