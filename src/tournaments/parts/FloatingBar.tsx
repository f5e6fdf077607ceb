import { useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useBottomNavHeight } from '../../frame/useBottomNavContentInset';
import { Gradient } from '../../theme/Gradient';
import { desktopColumn } from '../../theme/layout';
import { LAYERS } from '../../theme/layers';
import { FadeIn } from '../../theme/motion/FadeIn';

interface FloatingBarProps {
  layer: 'tournamentBar' | 'tournamentPrize';
  /** From the bottom bar up. */
  above: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** How far above the card the screen begins to darken, and within what way it does. */
const VEIL_ABOVE = 28;
const VEIL_FADE = 36;

/** A card over the end of every screen. Beside it the screen takes touches. */
export function FloatingBar({ layer, above, style, children }: FloatingBarProps) {
  const bottom = useBottomNavHeight();
  const [cardHeight, setCardHeight] = useState(0);
  const veilHeight = above + cardHeight + VEIL_ABOVE;
  return (
    <>
      {cardHeight > 0 && (
        <Gradient
          colors={['rgba(10,14,16,0)', 'rgba(10,14,16,0.94)', 'rgba(10,14,16,0.94)']}
          locations={[0, VEIL_FADE / veilHeight, 1]}
          style={[styles.veil, { bottom, height: veilHeight }]}
        />
      )}
      <View
        style={[styles.place, { bottom: bottom + above, zIndex: LAYERS[layer] }]}
        onLayout={({ nativeEvent }) => setCardHeight(nativeEvent.layout.height)}
      >
        <FadeIn rises style={[styles.bar, style]}>
          {children}
        </FadeIn>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  veil: { position: 'absolute', left: 0, right: 0, zIndex: LAYERS.tournamentVeil, pointerEvents: 'none' },
  place: { position: 'absolute', left: 16, right: 16, pointerEvents: 'box-none' },
  bar: {
    ...desktopColumn,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.2)',
    backgroundColor: '#1B2A22',
    boxShadow: '0 3px 0 #050A08',
  },
});
