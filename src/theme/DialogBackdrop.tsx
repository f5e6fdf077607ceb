import { Pressable, StyleSheet } from 'react-native';
import { useTapGuard } from './useTapGuard';

interface DialogBackdropProps {
  onPress: () => void;
  accessibilityLabel?: string;
  /** Darkens what lies behind once more. */
  color?: string;
}

/** First in a `BlurModal` that closes with a tap beside its card. */
export function DialogBackdrop({ onPress, accessibilityLabel = 'Fechar', color }: DialogBackdropProps) {
  const tapGuard = useTapGuard();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      style={[StyleSheet.absoluteFill, { backgroundColor: color }, tapGuard]}
      onPress={onPress}
    />
  );
}
