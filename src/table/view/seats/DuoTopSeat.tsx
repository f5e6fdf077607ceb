import { StyleSheet, View } from 'react-native';
import { useAuthStore } from '../../../store/auth.store';
import { Text } from '../../../theme/Text';
import { typeset } from '../../../theme/typeset';
import { portraitTopHandHeight } from '../../board/portraitSeatGeometry';
import { DUO_OWN_TOP_SEAT_TITLE } from '../../rules/duoHands';
import { useGameTable } from '../../session/GameTableProvider';
import { handColumns } from '../dock/handColumns';
import { HandRack } from '../dock/HandRack';
import { HandTray } from '../dock/HandTray';
import { PlayActions } from '../dock/PlayActions';
import { useShownHands, type ShownHand } from '../dock/useShownHands';
import { useTileDrag } from '../drag/TileDragProvider';
import { OpponentTurnTimerStack } from '../hud/OpponentTurnTimerStack';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { isShortTable } from '../layout/tableSize';
import { followingNow, useTableNow } from '../TableNowProvider';
import { OwnReserveBadge } from './OwnReserveBadge';
import { PortraitSeat } from './PortraitSeat';
import { seatGrowth } from './seatGrowth';
import { readOwnSeat } from './shownSeat';

const SecondSeat = followingNow(() => {
  const now = useTableNow();
  const { views } = useGameTable();
  const user = useAuthStore((auth) => auth.user);
  const { width, height } = useTableLayout();
  const player = now.topPlayer;
  if (!player) return null;
  const seat = readOwnSeat(now, player, user, true);
  return (
    <View
      ref={views.seats.refOf(now.game.players.indexOf(player))}
      collapsable={false}
      style={seatGrowth(Math.min(width, height), 'bottom')}
    >
      <PortraitSeat
        seat={seat}
        timerBadge={<OpponentTurnTimerStack isTurn={seat.isTurn} seatSide="top" />}
        reserveBadge={seat.isTurn && <OwnReserveBadge />}
      />
    </View>
  );
});

/** On the columns of the dock below. */
function UprightSecondHand({ hand }: { hand: ShownHand }) {
  const { width, height } = useTableLayout();
  const columns = handColumns(width);
  // Room for the reserve as well, so that the hand stays where it is when its turn comes.
  const minHeight = portraitTopHandHeight(Math.min(width, height));
  return (
    <View style={[styles.place, styles.upright, { gap: columns.gap, minHeight }]}>
      <View style={{ width: columns.seat, alignItems: 'center' }}>
        <SecondSeat />
      </View>
      <View style={{ width: columns.hand }}>
        <HandTray hand={hand} />
        <View style={[styles.actions, styles.above]}>{hand.hasTurn && <PlayActions />}</View>
      </View>
    </View>
  );
}

/** On the table's edge, where the board never comes. */
function LyingSecondHand({ hand }: { hand: ShownHand }) {
  const { views } = useTileDrag();
  const layout = useTableLayout();
  return (
    <View style={[styles.place, styles.lying, isShortTable(layout) && styles.besideScore]}>
      <View style={styles.title}>
        <Text style={styles.titleText}>{DUO_OWN_TOP_SEAT_TITLE}</Text>
        <OpponentTurnTimerStack isTurn={hand.hasTurn} />
      </View>
      <View ref={views.hands.down} collapsable={false}>
        <HandRack hand={hand} />
        <View style={[styles.actions, styles.below]}>{hand.hasTurn && <PlayActions />}</View>
      </View>
    </View>
  );
}

/** The viewer's second hand, across the table from the first. */
export function DuoTopSeat() {
  const { isPortrait } = useTableLayout();
  const { top: hand } = useShownHands();
  const SecondHand = isPortrait ? UprightSecondHand : LyingSecondHand;
  return hand && <SecondHand hand={hand} />;
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    flexDirection: 'row',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  upright: { top: 24, alignItems: 'flex-end' },
  besideScore: { left: 28 },
  lying: { top: 0, alignItems: 'center', gap: 6, transform: [{ translateY: '-50%' }] },
  title: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingHorizontal: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.18)',
    backgroundColor: '#0C1812',
  },
  titleText: { color: '#bbf7d0', ...typeset.small, fontWeight: '800' },
  // They float over what is there, and move nothing.
  actions: { position: 'absolute', left: 0, right: 0, pointerEvents: 'box-none' },
  above: { bottom: '100%', marginBottom: 2 },
  below: { top: '100%', marginTop: 2 },
});
