import type { ViewStyle } from 'react-native';

/** Where the seat is on the table; "bottom" is the viewer's own. */
export type SeatPlacement = 'top' | 'left' | 'right' | 'bottom';
export type SeatLayout = 'vertical' | 'horizontal';

/** The widest bubble. */
const WIDTH = 188;
const GAP = 12;

const below: ViewStyle = { top: '100%', marginTop: GAP };
const above: ViewStyle = { bottom: '100%', marginBottom: GAP };
const fromLeft: ViewStyle = { left: 0, alignItems: 'flex-start' };
const fromRight: ViewStyle = { right: 0, alignItems: 'flex-end' };
const centred: ViewStyle = { left: '50%', marginLeft: -WIDTH / 2, alignItems: 'center' };

/** A text reaches from the seat towards the middle of the screen, which it would leave otherwise. */
export function reactionBubbleAnchor(
  placement: SeatPlacement,
  seatLayout: SeatLayout = 'vertical',
  isSmall = false,
): ViewStyle {
  const isAtLeft = placement === 'left' || (placement === 'bottom' && seatLayout === 'vertical');
  const side = isSmall || placement === 'top' ? centred : isAtLeft ? fromLeft : fromRight;
  return {
    position: 'absolute',
    width: WIDTH,
    ...(placement === 'top' ? below : above),
    ...side,
  };
}
