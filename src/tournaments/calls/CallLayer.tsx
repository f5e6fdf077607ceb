import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomNavHeight } from '../../frame/useBottomNavContentInset';
import { DialogPaint } from '../../theme/dialogs/DialogSurface';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { useTitleFocus } from '../../theme/dialogs/useTitleFocus';
import { FadingScroll } from '../../theme/FadingScroll';
import { LAYERS } from '../../theme/layers';
import { Leaving } from '../../theme/motion/Leaving';
import { MovingView } from '../../theme/motion/MovingView';
import { usePresence } from '../../theme/motion/usePresence';
import { GrowingTexts } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { useIsLowWindow } from '../../theme/useIsLowWindow';

interface CallLayerProps {
  isHere: boolean;
  /** What there is to press. */
  subject: string;
  titleId: string;
  children: ReactNode;
}

/** Darkens the screens, which still take touches beside the card, and leaves the bottom bar free. */
export function CallLayer({ isHere, subject, titleId, children }: CallLayerProps) {
  const navigation = useBottomNavHeight();
  const veil = usePresence(isHere);
  const card = usePresence(isHere, true);
  const tapGuard = useTapGuard(subject);
  const isLying = useIsLowWindow();
  useTitleFocus(titleId);
  return (
    <View style={styles.layer}>
      <MovingView ref={veil.ref} style={[styles.veil, veil.style]} />
      <MovingView
        ref={card.ref}
        aria-hidden={!isHere}
        style={[styles.place, { paddingBottom: navigation + 8 }, card.style]}
      >
        <View
          role="alertdialog"
          aria-modal
          accessibilityViewIsModal
          aria-labelledby={titleId}
          style={[styles.card, isLying && styles.lyingCard, isHere ? tapGuard : styles.gone]}
        >
          <DialogPaint />
          <FadingScroll color={dark.card} alwaysBounceVertical={false}>
            <Leaving isHere={isHere}>
              <GrowingTexts value>{children}</GrowingTexts>
            </Leaving>
          </FadingScroll>
        </View>
      </MovingView>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: LAYERS.matchReady, pointerEvents: 'box-none' },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.82)', pointerEvents: 'none' },
  place: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: 8,
    pointerEvents: 'box-none',
  },
  card: {
    width: '90%',
    maxWidth: 420,
    maxHeight: '100%',
    borderRadius: 16,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.card,
    overflow: 'hidden',
  },
  lyingCard: { maxWidth: 640 },
  gone: { pointerEvents: 'none' },
});
