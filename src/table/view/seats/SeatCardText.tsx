import { StyleSheet, View, type TextStyle } from 'react-native';
import { PlayerTitleLine } from '../../../theme/player/PlayerMarks';
import { Text } from '../../../theme/Text';
import { colors, fonts } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { SeatName } from './SeatName';
import { seatTileCount } from './seatTexts';
import type { ShownSeat } from './shownSeat';
import { SMALL_SEAT_TEXT } from './smallSeatText';

/** The lines beside the avatar of a card. */
export function SeatCardText({ seat, textAlign }: { seat: ShownSeat; textAlign: 'left' | 'right' }) {
  const { player, scoreText } = seat;
  const tiles = seatTileCount(player);
  const isLongName = seat.name.length > LETTERS_IN_LINE;
  return (
    <View style={[styles.lines, isLongName && styles.narrow]}>
      <View style={!isLongName && styles.nameRow}>
        <SeatName
          seat={seat}
          podiumLayout="inline"
          numberOfLines={isLongName ? 3 : 1}
          style={[isLongName ? styles.longName : styles.name, { textAlign }]}
        />
      </View>
      <PlayerTitleLine title={player.title} style={[styles.title, { textAlign }]} />
      <Text numberOfLines={1} style={[styles.info, { textAlign }]}>
        {scoreText ? `${scoreText} · ${tiles}` : tiles}
      </Text>
    </View>
  );
}

/** In the size in which names are drawn. Longer ones are drawn smaller, and break. */
const LETTERS_IN_LINE = 12;

const name: TextStyle = { color: colors.textPrimary, fontSize: fonts.sizes.sm, fontWeight: '700' };

const styles = StyleSheet.create({
  lines: { flexShrink: 1, maxWidth: 140 },
  // On a small phone the clock beside the card ends at the buttons.
  narrow: { maxWidth: 106 },
  // The row keeps room for brooches, which most names of one line do without.
  nameRow: { marginVertical: -4 },
  name,
  longName: { ...name, ...typeset.tiny, letterSpacing: -0.3 },
  title: { color: 'rgba(250,204,21,0.88)', fontSize: SMALL_SEAT_TEXT },
  info: {
    color: colors.textSecondary,
    fontSize: SMALL_SEAT_TEXT,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
});
