import { useId, useState, type ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useBottomNavContentInset } from '../frame/useBottomNavContentInset';
import { Button } from '../theme/Button';
import { useTapGuard } from '../theme/dialogs/useTapGuard';
import { useTitleFocus } from '../theme/dialogs/useTitleFocus';
import { IconMessage } from '../theme/icons';
import { Leaving, useIsThere } from '../theme/motion/Leaving';
import { MovingView } from '../theme/motion/MovingView';
import { usePresence } from '../theme/motion/usePresence';
import { colors, dark, radius } from '../theme/tokens';
import { useKeyboardOpen } from '../theme/useKeyboardOpen';
import { SearchCard } from './parts/SearchCard';

interface SearchingOverlayProps {
  visible: boolean;
  title?: string;
  text?: string;
  cancelTitle: string;
  onCancel: () => void;
  /** What the player can do besides waiting. */
  children?: ReactNode;
  /** Company meanwhile: the player opens it beside the card. */
  chat?: ReactNode;
}

const ChatButton = ({ isOpen, onPress }: { isOpen: boolean; onPress: () => void }) => (
  <Button
    title={isOpen ? 'Fechar chat' : 'Abrir chat'}
    accessibilityLabel={isOpen ? 'Fechar chat' : 'Abrir chat durante a busca'}
    variant="quiet"
    silent
    before={!isOpen && <IconMessage size={18} color={colors.textSecondary} strokeWidth={2.2} />}
    onPress={onPress}
    style={styles.action}
  />
);

function OpenedOverlay({
  visible: isHere,
  title = 'Procurando partida...',
  text = 'Aguardando outro jogador…',
  cancelTitle,
  onCancel,
  children,
  chat,
}: SearchingOverlayProps) {
  const [isChatOpen, setIsChatOpen] = useState(false);
  // The bar below stays lit, and can be used meanwhile. Only the keyboard hides it.
  const navigationHeight = useBottomNavContentInset();
  const paddingBottom = useKeyboardOpen() ? 0 : navigationHeight;
  const { width, height } = useWindowDimensions();
  const isWide = width > height;
  const tapGuard = useTapGuard(String(isHere));
  const titleId = useId();
  useTitleFocus(titleId);
  const veil = usePresence(isHere);
  const card = usePresence(isHere, true);
  const chatPlace = isChatOpen && [styles.placeWithChat, isWide && styles.widePlaceWithChat];
  return (
    <View accessibilityViewIsModal={isHere} aria-hidden={!isHere} style={styles.layer}>
      <MovingView ref={veil.ref} style={[StyleSheet.absoluteFill, styles.veil, veil.style]} />
      <KeyboardAvoidingView behavior="padding" enabled={isChatOpen} style={styles.room}>
        <MovingView ref={card.ref} style={[styles.place, { paddingBottom }, card.style, tapGuard]}>
          <Leaving isHere={isHere}>
            <View style={[styles.place, chatPlace]}>
              <SearchCard
                {...{ titleId, title, text }}
                isSmall={isChatOpen}
                actions={
                  <>
                    {chat && <ChatButton isOpen={isChatOpen} onPress={() => setIsChatOpen(!isChatOpen)} />}
                    <Button title={cancelTitle} variant="quiet" onPress={onCancel} style={styles.action} />
                  </>
                }
              >
                {children}
              </SearchCard>
              {isChatOpen && <View style={[styles.chat, isWide && styles.wideChat]}>{chat}</View>}
            </View>
          </Leaving>
        </MovingView>
      </KeyboardAvoidingView>
    </View>
  );
}

/** Lies over a whole screen while the player waits for company. */
export const QueueSearchingOverlay = (props: SearchingOverlayProps) =>
  useIsThere(props.visible) && <OpenedOverlay {...props} />;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 50 },
  veil: { backgroundColor: 'rgba(0,0,0,0.75)' },
  room: { flex: 1 },
  place: { flex: 1, justifyContent: 'center' },
  placeWithChat: { justifyContent: 'flex-start', gap: 8, paddingVertical: 16 },
  widePlaceWithChat: { flexDirection: 'row', justifyContent: 'center', paddingHorizontal: 16 },
  // Both share a line as soon as they are short of height.
  action: { flexGrow: 1, minHeight: 46, paddingHorizontal: 12 },
  chat: {
    flex: 1,
    width: '94%',
    maxWidth: 460,
    // What the player writes, and a line of what it answers.
    minHeight: 160,
    alignSelf: 'center',
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.bg,
    overflow: 'hidden',
  },
  wideChat: { flexGrow: 0, flexShrink: 0, flexBasis: '55%', alignSelf: 'stretch' },
});
