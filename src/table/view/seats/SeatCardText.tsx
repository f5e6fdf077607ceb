import { StyleSheet, View } from 'react-native';
import { PlayerTitleLine } from '../../../theme/player/PlayerMarks';
import { Text } from '../../../theme/Text';
import { colors, fonts } from '../../../theme/tokens';
import { SeatName } from './SeatName';
import { seatTileCount } from './seatTexts';
import type { ShownSeat } from './shownSeat';
import { SMALL_SEAT_TEXT } from './smallSeatText';

/** The lines beside the avatar of a card. */
export function SeatCardText({ seat, textAlign }: { seat: ShownSeat; textAlign: 'left' | 'right' }) {
  const { player, scoreText } = seat;
  const tiles = seatTileCount(player);
  return (
    <View style={styles.lines}>
      <View style={styles.nameRow}>
        <SeatName seat={seat} podiumLayout="inline" style={[styles.name, { textAlign }]} />
      </View>
      <PlayerTitleLine title={player.title} style={[styles.title, { textAlign }]} />
      <Text numberOfLines={1} style={[styles.info, { textAlign }]}>
        {scoreText ? `${scoreText} · ${tiles}` : tiles}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { flexShrink: 1, maxWidth: 140 },
  // The row keeps room for brooches, which most names do without.
  nameRow: { marginVertical: -4 },
  name: { color: colors.textPrimary, fontSize: fonts.sizes.sm, fontWeight: '700' },
  title: { color: 'rgba(250,204,21,0.88)', fontSize: SMALL_SEAT_TEXT },
  info: {
    color: colors.textSecondary,
    fontSize: SMALL_SEAT_TEXT,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
});
