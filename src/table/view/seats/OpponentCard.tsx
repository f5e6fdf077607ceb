import { SeatAvatar } from './SeatAvatar';
import { SeatCardFrame } from './SeatCardFrame';
import { SeatCardText } from './SeatCardText';
import type { ShownSeat } from './shownSeat';
import { useDeviceSize } from './useDeviceSize';

/** Whoever sits across a lying table. */
export function OpponentCard({ seat }: { seat: ShownSeat }) {
  const avatarSize = useDeviceSize({ smallPhone: 32, phone: 40, tablet: 64 });
  return (
    <SeatCardFrame seat={seat} shape="pill">
      <SeatAvatar seat={seat} size={avatarSize} />
      <SeatCardText seat={seat} textAlign="left" />
    </SeatCardFrame>
  );
}
