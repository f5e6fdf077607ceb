import type { ReactNode } from 'react';
import { StyleSheet, View, type TextStyle } from 'react-native';
import { PlayerTitleLine } from '../../../theme/player/PlayerMarks';
import { Text } from '../../../theme/Text';
import { colors } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { portraitTableAvatarSize } from '../../board/portraitSeatGeometry';
import { TurnGlow } from '../hud/TurnGlow';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { isSelfOnTurn, portraitSeatRoleText } from './portraitSeatLabels';
import { SeatAvatar } from './SeatAvatar';
import { seatColors } from './seatColors';
import { SeatName } from './SeatName';
import { seatGroup, spokenSeat, type ShownSeat } from './shownSeat';

/** Across the table there is room for the whole name; at the sides the board begins. */
type SeatRoom = 'own' | 'side' | 'across';

interface PortraitSeatProps {
  seat: ShownSeat;
  room?: SeatRoom;
  /** Lies on the avatar. */
  timerBadge?: ReactNode;
  /** Stands below the avatar. */
  reserveBadge?: ReactNode;
}

/** A player at an upright table: the avatar, and a plate with all that is to be read. */
export function PortraitSeat({ seat, room = 'own', timerBadge, reserveBadge }: PortraitSeatProps) {
  const { width, height } = useTableLayout();
  const { player, name, isTurn, isOpponent, scoreText } = seat;
  const isLongName = name.length > LETTERS_IN_LINE[room];
  const { role } = seatColors(isOpponent);

  return (
    <View style={[styles.seat, styles[room]]}>
      <View>
        {isTurn && <TurnGlow isOpponent={isOpponent} />}
        <SeatAvatar seat={seat} size={portraitTableAvatarSize(Math.min(width, height))} />
        {timerBadge}
      </View>
      {reserveBadge}
      <View
        accessible
        accessibilityRole="image"
        role={seatGroup(seat)}
        accessibilityLabel={spokenSeat(seat)}
        style={styles.plate}
      >
        <SeatName
          seat={seat}
          podiumLayout="below"
          hasBadge={room === 'across'}
          numberOfLines={isLongName ? 3 : 1}
          style={isLongName ? styles.longName : styles.name}
        />
        <PlayerTitleLine title={player.title} numberOfLines={2} style={styles.title} />
        <View style={styles.roleLine}>
          {isSelfOnTurn(seat) && <View style={[styles.dot, { backgroundColor: role }]} />}
          <Text numberOfLines={1} style={[styles.role, { color: role }]}>
            {portraitSeatRoleText(seat)}
          </Text>
        </View>
        <View style={styles.counts}>
          {scoreText && <Text style={styles.score}>{scoreText}</Text>}
          <View style={styles.tiles}>
            {TILE}
            <Text style={styles.tileCount}>{player.hand.length}</Text>
          </View>
        </View>
      </View>
    </View>
  );
}

/** In the size in which names are drawn. Longer ones are drawn smaller, and break. */
const LETTERS_IN_LINE: Record<SeatRoom, number> = { own: 10, side: 8, across: 18 };

const name: TextStyle = {
  color: colors.textPrimary,
  ...typeset.small,
  fontWeight: '700',
  textAlign: 'center',
};

const styles = StyleSheet.create({
  seat: { alignItems: 'center', gap: 2 },
  own: { width: 76 },
  side: { width: 66 },
  across: { minWidth: 76, maxWidth: 132 },
  plate: {
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: 1,
    paddingTop: 2,
    paddingBottom: 5,
    paddingHorizontal: 2,
    borderRadius: 12,
    backgroundColor: 'rgba(2,14,8,0.58)',
  },
  name,
  longName: { ...name, ...typeset.tiny, letterSpacing: -0.3 },
  title: { color: 'rgba(250,204,21,0.88)', ...typeset.tiny, textAlign: 'center' },
  roleLine: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  role: { flexShrink: 1, ...typeset.tiny, fontWeight: '600' },
  counts: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  score: {
    color: '#FFD34F',
    ...typeset.tiny,
    lineHeight: 17,
    fontWeight: '900',
    fontVariant: ['tabular-nums'],
  },
  tiles: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    height: 17,
    paddingLeft: 6,
    paddingRight: 7,
    borderRadius: 9,
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
  tile: { width: 8, height: 13, justifyContent: 'center', borderRadius: 1.6, backgroundColor: '#f3f0e8' },
  groove: { height: 1, marginHorizontal: 1.4, backgroundColor: '#8D7C52' },
  tileCount: { color: colors.textPrimary, ...typeset.tiny, fontWeight: '700', fontVariant: ['tabular-nums'] },
});

const TILE = (
  <View style={styles.tile}>
    <View style={styles.groove} />
  </View>
);
