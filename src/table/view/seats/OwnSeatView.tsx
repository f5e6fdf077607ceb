import { StyleSheet, View } from 'react-native';
import { useAuthStore } from '../../../store/auth.store';
import { renderPlayerFx } from '../../reactions/renderPlayerFx';
import { useGameTable } from '../../session/GameTableProvider';
import { OwnTurnTimerBadge } from '../hud/OwnTurnTimerBadge';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { followingNow, useTableNow } from '../TableNowProvider';
import { MyPlayerCard } from './MyPlayerCard';
import { OwnReserveBadge } from './OwnReserveBadge';
import { PortraitSeat } from './PortraitSeat';
import { readOwnSeat } from './shownSeat';
import { useDeviceSize } from './useDeviceSize';

/** The viewer's seat beside the hand in the dock. */
export const OwnSeatView = followingNow(() => {
  const now = useTableNow();
  const { views } = useGameTable();
  const user = useAuthStore((auth) => auth.user);
  const { isPortrait } = useTableLayout();
  const gap = useDeviceSize({ smallPhone: 8, phone: 20, tablet: 20 });
  if (!now.dockPlayer) return null;

  const seat = readOwnSeat(now, now.dockPlayer, user, isPortrait);
  const timer = seat.isTurn && <OwnTurnTimerBadge />;
  // The two hands share one reserve: it stands with the hand that has the turn.
  const reserve = (!now.duo || seat.isTurn) && <OwnReserveBadge />;
  const seatRef = views.seats.refOf(now.game.players.indexOf(now.dockPlayer));
  const fx = renderPlayerFx(now.dockPlayer, 'bottom');
  return isPortrait ? (
    <View ref={seatRef} collapsable={false}>
      <PortraitSeat seat={seat} timerBadge={timer} reserveBadge={reserve} />
      {fx}
    </View>
  ) : (
    <View ref={seatRef} collapsable={false} style={[styles.row, { gap }]}>
      {timer}
      {reserve}
      <View>
        <MyPlayerCard seat={seat} />
        {fx}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
