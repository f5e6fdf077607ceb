import { StyleSheet, View } from 'react-native';
import { useAuthStore } from '../../../store/auth.store';
import { isTablet } from '../../../theme/scale';
import { renderPlayerFx } from '../../reactions/renderPlayerFx';
import { useGameTable } from '../../session/GameTableProvider';
import { PlayActions } from '../dock/PlayActions';
import { useOfferedActions } from '../dock/useOfferedActions';
import { OwnTurnTimerBadge } from '../hud/OwnTurnTimerBadge';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { isShortTable } from '../layout/tableSize';
import { followingNow, useTableNow } from '../TableNowProvider';
import { MyPlayerCard } from './MyPlayerCard';
import { OwnReserveBadge } from './OwnReserveBadge';
import { PortraitSeat } from './PortraitSeat';
import { seatGrowth } from './seatGrowth';
import { readOwnSeat, type ShownSeat } from './shownSeat';
import { useDeviceSize } from './useDeviceSize';

/** On a short table the play buttons lie over the card: beside the hand they would cover it, above it the board. */
function CardBelowActions({ seat }: { seat: ShownSeat }) {
  const hasActions = useOfferedActions().length > 0 && seat.isTurn;
  return (
    <View style={styles.roomForActions}>
      <View style={hasActions && styles.covered}>
        <MyPlayerCard seat={seat} />
      </View>
      {hasActions && (
        <View style={styles.actions}>
          <PlayActions />
        </View>
      )}
    </View>
  );
}

/** The viewer's seat beside the hand in the dock. */
export const OwnSeatView = followingNow(() => {
  const now = useTableNow();
  const { views } = useGameTable();
  const user = useAuthStore((auth) => auth.user);
  const layout = useTableLayout();
  const { isPortrait, width, height } = layout;
  const gap = useDeviceSize({ smallPhone: 8, phone: 20, tablet: 20 });
  if (!now.dockPlayer) return null;

  const seat = readOwnSeat(now, now.dockPlayer, user, isPortrait);
  const timer = seat.isTurn && <OwnTurnTimerBadge />;
  // The two hands share one reserve: it stands with the hand that has the turn.
  const reserve = (!now.duo || seat.isTurn) && <OwnReserveBadge isLarge={isTablet && !isPortrait} />;
  const seatRef = views.seats.refOf(now.game.players.indexOf(now.dockPlayer));
  const fx = renderPlayerFx(now.dockPlayer, 'bottom');
  return isPortrait ? (
    <View ref={seatRef} collapsable={false} style={seatGrowth(Math.min(width, height), 'bottom')}>
      <PortraitSeat seat={seat} timerBadge={timer} reserveBadge={reserve} />
      {fx}
    </View>
  ) : (
    <View ref={seatRef} collapsable={false} style={[styles.row, { gap }]}>
      <View style={isTablet ? styles.largeClock : [styles.row, { gap }]}>
        {timer}
        {reserve}
      </View>
      <View>
        {isShortTable(layout) ? <CardBelowActions seat={seat} /> : <MyPlayerCard seat={seat} />}
        {now.duo ? <View style={styles.aboveTurnLine}>{fx}</View> : fx}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  largeClock: { alignItems: 'center', gap: 6 },
  roomForActions: { minWidth: 146, alignItems: 'flex-end' },
  covered: { opacity: 0 },
  actions: { position: 'absolute', right: 0 },
  aboveTurnLine: { ...StyleSheet.absoluteFill, top: -36, pointerEvents: 'none' },
});
