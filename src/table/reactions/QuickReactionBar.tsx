import { useRef } from 'react';
import { StyleSheet, View, useWindowDimensions } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { isTablet } from '../../theme/scale';
import { sfx } from '../../theme/sound/sfx';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import {
  GAME_EMOJI_COOLDOWN_MS,
  GAME_REACTIONS,
  isEmojiLikeReactionLabel,
  type Reaction,
} from '../rules/gameReactions';
import { SpeechBubble } from './SpeechBubble';
import { useCooldownClock } from './useCooldownClock';
import { useReactionKeys } from './useReactionKeys';

/** `count` tells how many the player has. */
type OfferedReaction = Reaction & { count?: number };

const NONE: readonly OfferedReaction[] = [];

interface QuickReactionBarProps {
  open: boolean;
  onToggle: () => void;
  onPick: (id: string) => void;
  onClose: () => void;
  /** How long a full cooldown lasts. */
  cooldownMs?: number;
  /** The device's epoch ms before which nothing can be picked. */
  cooldownUntil?: number;
  /** After those that everybody has. */
  extra?: readonly OfferedReaction[];
}

/** The button beside the hand, and above it what can be said. */
export function QuickReactionBar({
  open,
  onToggle,
  onPick,
  onClose,
  cooldownMs = GAME_EMOJI_COOLDOWN_MS,
  cooldownUntil = 0,
  extra = NONE,
}: QuickReactionBarProps) {
  const window = useWindowDimensions();
  const leftMs = cooldownUntil - useCooldownClock(cooldownUntil);
  const isCoolingDown = leftMs > 0;
  const panelWidth = Math.max(0, Math.min(300, window.width - 24));
  const isLying = window.width > window.height;
  // As large as the buttons above the table.
  const side = isTablet ? (isLying ? 76 : 60) : 44;
  const round = { borderRadius: side / 2 };
  const reach = Math.max(window.width, window.height);
  // At a lying table the button of a phone stands far from both sides of the window, that of a tablet at the left one.
  const panelRight = isLying ? (side - panelWidth) / (isTablet ? 1 : 2) : 0;
  const panel = useRef<View>(null);
  useReactionKeys(panel, open, onClose);

  const offered: readonly OfferedReaction[] = [...GAME_REACTIONS, ...extra];
  const pick = (id: string) => {
    if (isCoolingDown) return;
    sfx.buttonClick();
    onPick(id);
    onClose();
  };

  return (
    <View style={{ width: side, height: side }}>
      <EdgePressable
        accessibilityLabel="Reações rápidas"
        aria-expanded={open}
        clicks
        onPress={onToggle}
        style={[styles.trigger, round, open && styles.triggerOpen]}
      >
        <View style={isCoolingDown && styles.dimmed}>
          <SpeechBubble size={side / 2} />
        </View>
        {isCoolingDown && (
          <View style={[styles.shade, round, { opacity: 0.35 + 0.35 * Math.min(1, leftMs / cooldownMs) }]} />
        )}
      </EdgePressable>
      {open && (
        <>
          <View
            ref={panel}
            style={[styles.panel, { width: panelWidth, right: panelRight, bottom: side + 8 }]}
          >
            {offered.map(({ id, label, count }) => (
              <EdgePressable
                key={id}
                accessibilityLabel={count ? `${label} ${count}` : label}
                onPress={() => pick(id)}
                style={[styles.item, { width: (panelWidth - 32) / 3 }]}
              >
                <Text
                  numberOfLines={2}
                  adjustsFontSizeToFit
                  minimumFontScale={0.85}
                  style={[styles.label, isEmojiLikeReactionLabel(label) && styles.emoji]}
                >
                  {label}
                </Text>
                {count && <Text style={styles.count}>{count}</Text>}
              </EdgePressable>
            ))}
          </View>
          <EdgePressable
            accessibilityLabel="Fechar reações"
            onPress={onClose}
            style={[styles.around, { left: -reach, top: -reach, width: 3 * reach, height: 2 * reach }]}
          />
        </>
      )}
    </View>
  );
}

const BORDER = 'rgba(255,236,190,0.18)';

const styles = StyleSheet.create({
  around: { position: 'absolute' },
  panel: {
    position: 'absolute',
    zIndex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 6,
    // With the border, 10.
    padding: 9,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: BORDER,
    backgroundColor: '#0C1812',
  },
  item: {
    height: 40,
    flexDirection: 'row',
    gap: 4,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 8,
    backgroundColor: 'rgba(255,255,255,0.07)',
  },
  label: { color: colors.textPrimary, ...typeset.small, fontWeight: '600', textAlign: 'center' },
  emoji: { fontSize: 24, lineHeight: 30 },
  count: { color: colors.textPrimary, ...typeset.hint, fontWeight: '700' },
  trigger: {
    zIndex: 1,
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: BORDER,
    backgroundColor: '#0C1812',
  },
  triggerOpen: { borderColor: '#1CBB3D', backgroundColor: '#0F2D17' },
  dimmed: { opacity: 0.55 },
  shade: {
    position: 'absolute',
    inset: -1,
    backgroundColor: '#000000',
    pointerEvents: 'none',
  },
});
