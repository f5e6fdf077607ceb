import { useState } from 'react';
import { Image, StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { isTableOver, isWinner, seatPositions, type TournamentSpectateView } from './tournamentSpectateView';
import { SeatChip } from './SeatChip';
import { SpectatorBoard } from './SpectatorBoard';

const FELT = require('../../../assets/images/table-felt.jpg');

/** What the board leaves to the seats. */
const INSET = { vertical: 64, side: 14, sideWithSeat: 78 };
const BORDER = 2;

function BoardArea({
  table,
  width,
  height,
}: {
  table: TournamentSpectateView;
  width: number;
  height: number;
}) {
  const isOver = isTableOver(table);
  if (table.board.length === 0)
    return <Text style={styles.empty}>{isOver ? 'Mesa encerrada' : 'Aguardando a primeira pedra…'}</Text>;
  return (
    <>
      <SpectatorBoard board={table.board} width={width} height={height} />
      {!isOver && table.currentSeat === undefined && (
        <View style={styles.pausePlace}>
          <Text style={styles.pause}>Fim da mão · a próxima já vai começar</Text>
        </View>
      )}
    </>
  );
}

/** The felt with its players, as large as the screen leaves it. */
export function SpectatorTable({ table }: { table: TournamentSpectateView }) {
  const [felt, setFelt] = useState({ width: 0, height: 0 });
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setFelt((known) =>
      known.width === layout.width && known.height === layout.height
        ? known
        : { width: layout.width, height: layout.height },
    );
  const isLow = useIsLowWindow();
  const places = seatPositions(table.seats.length);
  const side = places.includes('right') ? INSET.sideWithSeat : INSET.side;
  return (
    <View style={[styles.felt, !isLow && styles.highFelt]} onLayout={measure}>
      <Image source={FELT} fadeDuration={0} resizeMode="stretch" accessible={false} style={styles.picture} />
      <View style={[styles.area, { left: side, right: side }]}>
        <BoardArea
          table={table}
          width={felt.width - 2 * (side + BORDER)}
          height={felt.height - 2 * (INSET.vertical + BORDER)}
        />
      </View>
      {table.seats.map((seat, index) => (
        <SeatChip
          // With two hands a player has two seats.
          key={index}
          {...seat}
          place={places[index] ?? 'bottom'}
          isOnTurn={index === table.currentSeat}
          hasWon={isWinner(table, seat)}
          deadlineAt={table.turnDeadlineAt}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  felt: {
    flex: 1,
    overflow: 'hidden',
    borderRadius: 32,
    borderWidth: BORDER,
    borderColor: 'rgba(255,236,190,0.16)',
    backgroundColor: '#0A2A1A',
  },
  highFelt: { minHeight: 280 },
  // Larger than the table, so that the picture's own edges stay out of sight.
  picture: { position: 'absolute', left: '-8%', top: '-8%', width: '116%', height: '116%' },
  area: {
    position: 'absolute',
    top: INSET.vertical,
    bottom: INSET.vertical,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  empty: { color: dark.text, ...typeset.text, textAlign: 'center' },
  // As wide as the felt: between the seats at the sides it would take two lines.
  pausePlace: {
    position: 'absolute',
    bottom: 0,
    left: -INSET.sideWithSeat,
    right: -INSET.sideWithSeat,
    alignItems: 'center',
  },
  pause: {
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 12,
    overflow: 'hidden',
    // Tiles may lie under it.
    backgroundColor: 'rgba(2,14,8,0.9)',
    color: dark.textQuiet,
    textAlign: 'center',
    ...typeset.small,
    fontWeight: '600',
  },
});
