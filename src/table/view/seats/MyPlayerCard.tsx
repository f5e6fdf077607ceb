import { SeatAvatar } from './SeatAvatar';
import { SeatCardFrame } from './SeatCardFrame';
import { SeatCardText } from './SeatCardText';
import type { ShownSeat } from './shownSeat';
import { useDeviceSize } from './useDeviceSize';

/** The viewer at a lying table. */
export function MyPlayerCard({ seat }: { seat: ShownSeat }) {
  const avatarSize = useDeviceSize({ smallPhone: 32, phone: 40, tablet: 64 });
  return (
    <SeatCardFrame seat={seat} shape="mirrored">
      <SeatCardText seat={seat} textAlign="right" />
      <SeatAvatar seat={seat} size={avatarSize} />
    </SeatCardFrame>
  );
}
