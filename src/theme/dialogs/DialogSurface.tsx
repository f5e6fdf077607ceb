import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Gradient } from '../Gradient';
import { GrowingTexts } from '../Text';
import { dark } from '../tokens';
import { modalCardStyle } from './modalSizing';

/** Fills the card that a dialog is written on. */
export const DialogPaint = () => (
  <Gradient
    colors={['#1D2A24', dark.cardHi, dark.card]}
    locations={[0, 0.45, 1]}
    start={{ x: 0.3, y: 0 }}
    end={{ x: 0.7, y: 1 }}
    style={StyleSheet.absoluteFill}
  />
);

interface DialogSurfaceProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** What a dialog is written on; it stands in the middle of a `BlurModal`. */
export const DialogSurface = ({ style, children }: DialogSurfaceProps) => (
  <View style={[modalCardStyle(), styles.card, style]}>
    <DialogPaint />
    <GrowingTexts value>{children}</GrowingTexts>
  </View>
);

const styles = StyleSheet.create({
  card: {
    maxWidth: 440,
    marginVertical: 'auto',
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.card,
  },
});
