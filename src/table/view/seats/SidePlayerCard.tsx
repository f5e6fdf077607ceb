import { StyleSheet, type TextStyle } from 'react-native';
import { PlayerTitleLine } from '../../../theme/player/PlayerMarks';
import { Text } from '../../../theme/Text';
import { colors, fonts } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { SeatAvatar } from './SeatAvatar';
import { SeatCardFrame } from './SeatCardFrame';
import { SeatName } from './SeatName';
import { seatTileCount } from './seatTexts';
import type { ShownSeat } from './shownSeat';
import { SMALL_SEAT_TEXT } from './smallSeatText';
import { useDeviceSize } from './useDeviceSize';

/** Whoever sits at an end of a lying table. */
export function SidePlayerCard({ seat }: { seat: ShownSeat }) {
  const avatarSize = useDeviceSize({ smallPhone: 28, phone: 32, tablet: 50 });
  const isLongName = seat.name.length > LETTERS_IN_LINE;
  return (
    <SeatCardFrame seat={seat} shape="column">
      <SeatAvatar seat={seat} size={avatarSize} />
      <SeatName
        seat={seat}
        podiumLayout="below"
        numberOfLines={isLongName ? 3 : 1}
        style={isLongName ? styles.longName : styles.name}
      />
      <PlayerTitleLine title={seat.player.title} style={styles.title} />
      {seat.scoreText && <Text style={styles.score}>{seat.scoreText}</Text>}
      <Text style={styles.tiles}>{seatTileCount(seat.player)}</Text>
    </SeatCardFrame>
  );
}

/** In the size in which names are drawn. Longer ones are drawn smaller, and break. */
const LETTERS_IN_LINE = 10;

const name: TextStyle = {
  color: colors.textPrimary,
  fontSize: fonts.sizes.sm,
  fontWeight: '700',
  textAlign: 'center',
};

const styles = StyleSheet.create({
  name,
  longName: { ...name, ...typeset.tiny, letterSpacing: -0.3 },
  title: { color: 'rgba(250,204,21,0.88)', fontSize: SMALL_SEAT_TEXT },
  score: { color: '#FFD34F', fontSize: SMALL_SEAT_TEXT, fontWeight: '900', fontVariant: ['tabular-nums'] },
  tiles: {
    color: colors.textSecondary,
    fontSize: SMALL_SEAT_TEXT,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
});
