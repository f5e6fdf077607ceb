import { StyleSheet, View, type ViewStyle } from 'react-native';
import { isTablet } from '../../../theme/scale';
import { portraitPartnerOverlayStyle } from '../../board/portraitSeatGeometry';
import { renderPlayerFx } from '../../reactions/renderPlayerFx';
import type { GamePlayer } from '../../rules/types';
import { reserveSecondsForPlayer } from '../../session/clock/timeReserve';
import { useGameTable, useReactionsState } from '../../session/GameTableProvider';
import { OpponentTurnTimerStack } from '../hud/OpponentTurnTimerStack';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { followingNow, useTableNow } from '../TableNowProvider';
import { DuoTopSeat } from './DuoTopSeat';
import { OpponentCard } from './OpponentCard';
import { PortraitSeat } from './PortraitSeat';
import { placeSeats, type SeatPlace } from './seatPlacement';
import { seatGrowth } from './seatGrowth';
import { readSeat } from './shownSeat';
import { SidePlayerCard } from './SidePlayerCard';

interface SeatProps {
  place: SeatPlace;
  player: GamePlayer;
}

function Seat({ place, player }: SeatProps) {
  const now = useTableNow();
  const { views } = useGameTable();
  const { isPortrait, width, height } = useTableLayout();
  const seat = readSeat(now, player, place, isPortrait);
  const isHeard = useReactionsState(({ bubbles, drawMarkers }) =>
    Boolean(bubbles[player.userId] ?? drawMarkers[player.userId]),
  );
  const seatRef = views.seats.refOf(now.game.players.indexOf(player));
  const clock = {
    isTurn: seat.isTurn,
    reserveSeconds: reserveSecondsForPlayer(player),
    consumingReserve: now.game.turnClockPhase === 'reserve',
  };

  if (isPortrait) {
    const timerBadge = <OpponentTurnTimerStack {...clock} seatSide={place} />;
    const shortSide = Math.min(width, height);
    const partnerTop = RIM + portraitPartnerOverlayStyle(shortSide).top;
    return (
      <View style={[upright[place], place === 'top' && { top: partnerTop }, isHeard && ABOVE_BOARD]}>
        <View ref={seatRef} collapsable={false} style={seatGrowth(shortSide, place)}>
          <PortraitSeat seat={seat} room={place === 'top' ? 'across' : 'side'} timerBadge={timerBadge} />
          {renderPlayerFx(player, place)}
        </View>
      </View>
    );
  }
  const Card = place === 'top' ? OpponentCard : SidePlayerCard;
  return (
    <View style={[lying[place], isHeard && ABOVE_BOARD]}>
      <View ref={seatRef} collapsable={false} style={place !== 'top' && lying.endCard}>
        <Card seat={seat} />
        {/* Out of the flow, so that the card stays where it is when its clock comes. */}
        <View style={place === 'top' ? lying.besideCard : lying.belowCard}>
          <OpponentTurnTimerStack {...clock} />
        </View>
        {renderPlayerFx(player, place)}
      </View>
    </View>
  );
}

const Opponents = followingNow(() => {
  const now = useTableNow();
  const { top, left, right } = placeSeats(now);
  return (
    <>
      {top && top.userId !== now.own.userId && <Seat place="top" player={top} />}
      {left && <Seat place="left" player={left} />}
      {right && <Seat place="right" player={right} />}
    </>
  );
});

/** The players around the table. The viewer's own seat belongs to the dock. */
export const TableSeats = () => (
  <>
    <DuoTopSeat />
    <Opponents />
  </>
);

/** What a player says may reach over the tiles. */
const ABOVE_BOARD = { zIndex: 1 };

/** Of the upright table, around its felt. */
const RIM = 2;

const across: ViewStyle = {
  position: 'absolute',
  left: 0,
  right: 0,
  alignItems: 'center',
  pointerEvents: 'box-none',
};

const upright = StyleSheet.create({
  top: across,
  left: { position: 'absolute', left: RIM + 4, top: '46%', transform: [{ translateY: '-50%' }] },
  right: { position: 'absolute', right: RIM + 4, top: '46%', transform: [{ translateY: '-50%' }] },
});

/** A tablet's table leaves little room beside it. */
const OUTSIDE = isTablet ? 12 : 30;

/** At an end of the table, a little above its middle. What is too high for the place grows upwards. */
const atEnd: ViewStyle = {
  position: 'absolute',
  top: '25%',
  bottom: '33%',
  justifyContent: 'flex-end',
  pointerEvents: 'box-none',
};

/** The cards straddle the table's edge. Below those at its ends there is room for their clocks. */
const lying = StyleSheet.create({
  top: { ...across, top: 0, transform: [{ translateY: '-50%' }] },
  left: { ...atEnd, left: 0, transform: [{ translateX: `-${OUTSIDE}%` }] },
  right: { ...atEnd, right: 0, transform: [{ translateX: `${OUTSIDE}%` }] },
  endCard: { marginVertical: 'auto' },
  besideCard: {
    position: 'absolute',
    left: '100%',
    top: 0,
    bottom: 0,
    // On the smallest phone a long title leaves no more before the buttons.
    marginLeft: 4,
    justifyContent: 'center',
  },
  belowCard: { position: 'absolute', left: 0, right: 0, top: '100%', marginTop: 6, alignItems: 'center' },
});
