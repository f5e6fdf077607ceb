import { StyleSheet } from 'react-native';
import { MovingView } from '../../theme/motion/MovingView';
import { Text } from '../../theme/Text';
import { typeset } from '../../theme/typeset';
import { between, upright, type Course, type PassingMotion } from '../motion/passingMotion';
import { usePassingMotion } from '../motion/usePassingMotion';
import type { SeatLayout, SeatPlacement } from './reactionBubbleAnchor';

const DURATION_MS = 950;
const PRESENCE: Course = [
  [0, 0],
  [160 / DURATION_MS, 1],
  [710 / DURATION_MS, 1],
  [1, 0],
];
const MOTION: PassingMotion = {
  durationMs: DURATION_MS,
  opacity: PRESENCE,
  scale: between(PRESENCE, 0.7, 1),
  offset: upright(between(PRESENCE, 6, 0)),
};

interface DrawMarkerProps {
  nonce: number;
  placement: SeatPlacement;
  seatLayout: SeatLayout;
  onDone: () => void;
}

/** One tile more in the hand of this seat. */
export function DrawMarker({ nonce, placement, seatLayout, onDone }: DrawMarkerProps) {
  const passing = usePassingMotion(MOTION, nonce, onDone);
  const place = seatLayout === 'vertical' ? 'beside' : placement === 'top' ? 'below' : 'above';
  return (
    <MovingView {...passing} style={[styles.pill, styles[place], passing.style]}>
      <Text style={styles.text}>+1</Text>
    </MovingView>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(28,187,61,0.6)',
    backgroundColor: '#0F2D17',
  },
  beside: { left: '100%', bottom: 2, marginLeft: -22 },
  above: { right: 12, bottom: '100%', marginBottom: 4 },
  below: { left: 12, top: '100%', marginTop: 4 },
  text: { color: '#bbf7d0', ...typeset.row, fontWeight: '900' },
});
