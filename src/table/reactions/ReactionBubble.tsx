import { StyleSheet, View } from 'react-native';
import { MovingView } from '../../theme/motion/MovingView';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { between, upright, type Course } from '../motion/passingMotion';
import { usePassingMotion } from '../motion/usePassingMotion';
import { isEmojiLikeReactionLabel } from '../rules/gameReactions';
import { useGameTable } from '../session/GameTableProvider';
import { reactionBubbleAnchor, type SeatLayout, type SeatPlacement } from './reactionBubbleAnchor';

const SPRING_MS = 480;
const HOLD_MS = 1650;
const FADE_MS = 380;
const DURATION_MS = SPRING_MS + HOLD_MS + FADE_MS;
const SPRING_STEPS = 16;

/** A spring on its way from 0 to 1, which it passes by a quarter. */
function springAt(ms: number): number {
  const [decay, turn] = [0.0095 * ms, 0.0207 * ms];
  return 1 - Math.exp(-decay) * (Math.cos(turn) + (decay / (turn || 1)) * Math.sin(turn));
}

const presenceFor = (durationMs: number): Course => [
  ...Array.from({ length: SPRING_STEPS }, (_, step) => {
    const ms = (step / SPRING_STEPS) * SPRING_MS;
    return [ms / durationMs, springAt(ms)] as const;
  }),
  [SPRING_MS / durationMs, 1],
  [1 - FADE_MS / durationMs, 1],
  [1, 0],
];

interface ReactionBubbleProps {
  label: string;
  /** Another one starts it again. */
  nonce: number;
  durationMs?: number;
  placement: SeatPlacement;
  seatLayout?: SeatLayout;
  onDone?: () => void;
}

/** What a player says, beside the seat. */
export function ReactionBubble({
  label,
  nonce,
  durationMs = DURATION_MS,
  placement,
  seatLayout,
  onDone,
}: ReactionBubbleProps) {
  const isEmoji = isEmojiLikeReactionLabel(label);
  const isBelow = placement === 'top';
  const { isStill } = useGameTable().presentation;
  const presence = presenceFor(durationMs);
  const passing = usePassingMotion(
    {
      durationMs,
      opacity: presence.map(([share, value]) => [share, Math.min(1, value)]),
      ...(!isStill && {
        scale: isEmoji ? between(presence, 0.78, 1.22) : between(presence, 0.72, 1.05),
        offset: upright(between(presence, 8, isBelow ? 0 : -4)),
      }),
    },
    nonce,
    onDone,
  );
  const anchor = reactionBubbleAnchor(placement, seatLayout, isEmoji);
  return (
    <View style={anchor}>
      <MovingView {...passing} style={[styles.bubble, isEmoji && styles.emojiBubble, passing.style]}>
        <View
          style={[
            styles.tailPlace,
            isBelow ? styles.tailUp : styles.tailDown,
            { alignItems: anchor.alignItems },
          ]}
        >
          <View style={[styles.tail, isBelow && styles.turned]} />
        </View>
        <Text numberOfLines={isEmoji ? 1 : 2} style={isEmoji ? styles.emoji : styles.text}>
          {label}
        </Text>
      </MovingView>
    </View>
  );
}

const GROUND = '#0C1812';
const BORDER = '#1C8A4B';

const styles = StyleSheet.create({
  bubble: {
    minWidth: 66,
    alignItems: 'center',
    paddingVertical: 7,
    paddingHorizontal: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: BORDER,
    backgroundColor: GROUND,
  },
  emojiBubble: { paddingVertical: 4, paddingHorizontal: 10 },
  text: { color: colors.textPrimary, ...typeset.label, fontWeight: '700', textAlign: 'center' },
  emoji: { fontSize: 30, lineHeight: 36 },
  tailPlace: { position: 'absolute', left: 0, right: 0, paddingHorizontal: 26 },
  tailDown: { bottom: -6 },
  tailUp: { top: -6 },
  tail: {
    width: 11,
    height: 11,
    borderRightWidth: 1,
    borderBottomWidth: 1,
    borderBottomRightRadius: 2,
    borderColor: BORDER,
    backgroundColor: GROUND,
    transform: [{ rotate: '45deg' }],
  },
  turned: { transform: [{ rotate: '225deg' }] },
});
