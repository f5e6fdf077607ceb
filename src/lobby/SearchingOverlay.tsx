import { useId, type ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useBottomNavContentInset } from '../frame/useBottomNavContentInset';
import { Button } from '../theme/Button';
import { DialogSurface } from '../theme/dialogs/DialogSurface';
import { useTapGuard } from '../theme/dialogs/useTapGuard';
import { useTitleFocus } from '../theme/dialogs/useTitleFocus';
import { Glow } from '../theme/Glow';
import { Leaving, useIsThere } from '../theme/motion/Leaving';
import { MovingView } from '../theme/motion/MovingView';
import { usePresence } from '../theme/motion/usePresence';
import { isTablet } from '../theme/scale';
import { Text } from '../theme/Text';
import { colors, dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { useIsLowWindow } from '../theme/useIsLowWindow';
import { SearchRing } from './parts/SearchRing';

const GLOW_SIDE = 340;
const ROOMY_WINDOW_H = 640;

interface SearchingOverlayProps {
  visible: boolean;
  title?: string;
  text?: string;
  cancelTitle: string;
  onCancel: () => void;
  /** What the player can do besides waiting. */
  children?: ReactNode;
}

function OpenedOverlay({
  visible: isHere,
  title = 'Procurando partida...',
  text = 'Aguardando outro jogador…',
  cancelTitle,
  onCancel,
  children,
}: SearchingOverlayProps) {
  // The bar below stays lit, and can be used meanwhile.
  const paddingBottom = useBottomNavContentInset();
  const isLow = useWindowDimensions().height < ROOMY_WINDOW_H;
  const isLying = useIsLowWindow();
  const tapGuard = useTapGuard(String(isHere));
  const titleId = useId();
  useTitleFocus(titleId);
  const veil = usePresence(isHere);
  const card = usePresence(isHere, true);
  return (
    <View accessibilityViewIsModal={isHere} aria-hidden={!isHere} style={styles.layer}>
      <MovingView ref={veil.ref} style={[StyleSheet.absoluteFill, styles.veil, veil.style]} />
      <MovingView ref={card.ref} style={[styles.place, { paddingBottom }, card.style, tapGuard]}>
        <Leaving isHere={isHere}>
          <DialogSurface style={[styles.card, isLying && styles.lyingCard]}>
            <Glow
              color={dark.greenBright}
              size={GLOW_SIDE}
              strength={0.26}
              style={[styles.glow, { top: (isLow ? 48 : 68) - GLOW_SIDE / 2 }]}
            />
            <ScrollView
              style={styles.scroll}
              contentContainerStyle={[styles.content, isLow && styles.lowContent]}
              alwaysBounceVertical={false}
            >
              <View style={[styles.head, isLying && styles.lyingHead]}>
                <SearchRing size={isLow ? 64 : undefined} />
                <View accessibilityLiveRegion="polite" style={styles.texts}>
                  <Text id={titleId} accessibilityRole="header" style={styles.title}>
                    {title}
                  </Text>
                  <Text style={styles.text}>{text}</Text>
                </View>
              </View>
              {children}
            </ScrollView>
            <View style={[styles.actions, isLow && styles.lowActions]}>
              <Button title={cancelTitle} variant="quiet" onPress={onCancel} style={styles.cancel} />
            </View>
          </DialogSurface>
        </Leaving>
      </MovingView>
    </View>
  );
}

/** Lies over a whole screen while the player waits for company. */
export const SearchingOverlay = (props: SearchingOverlayProps) =>
  useIsThere(props.visible) && <OpenedOverlay {...props} />;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 50 },
  veil: { backgroundColor: 'rgba(0,0,0,0.75)' },
  place: { flex: 1, justifyContent: 'center' },
  card: { maxWidth: isTablet ? 540 : 360 },
  lyingCard: { maxWidth: 560 },
  // Centred on the ring.
  glow: { position: 'absolute', left: '50%', marginLeft: -GLOW_SIDE / 2, pointerEvents: 'none' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { alignItems: 'center', padding: 20, paddingBottom: 0 },
  lowContent: { padding: 16, paddingBottom: 0 },
  actions: { padding: 20, paddingTop: 16 },
  lowActions: { padding: 16, paddingTop: 12 },
  head: { alignItems: 'center', gap: 16 },
  lyingHead: { flexDirection: 'row' },
  texts: { alignItems: 'center', gap: 4 },
  title: {
    color: colors.textPrimary,
    ...typeset.title,
    textAlign: 'center',
  },
  text: { color: dark.textMid, ...typeset.text, textAlign: 'center' },
  cancel: { minHeight: 46 },
});
