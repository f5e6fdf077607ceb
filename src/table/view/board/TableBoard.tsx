import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGameStore } from '../../../store/game.store';
import { isBoardTileWinHighlight } from '../../results/isBoardTileWinHighlight';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { presentTiles } from '../../session/tilePresentation';
import { BoardLine } from './BoardLine';
import { BoardTile } from './BoardTile';
import { PlayGhosts } from './PlayGhosts';
import { useTableBoard } from './useTableBoard';

/** How far the dark layer behind a winning tile reaches beyond the board. */
const DIM_MARGIN = 8;

/** The played tiles, in the middle of the felt that the seats and the hand leave free. */
export function TableBoard() {
  const table = useGameTable();
  const { tiles, opening, origin, width, height, ghosts, scale } = useTableBoard();
  const banner = useGameStore(({ roundBanner }) => roundBanner);
  const phase = useGameTableState(({ roundPhase }) => roundPhase);

  // After every drawing, so that a flight starts in the very frame in which its tile would show.
  useLayoutEffect(() => {
    table.presentation.board = { tiles, origin };
    presentTiles(table, (plays) => plays.afterCommit());
  });

  const isWon = banner !== null && !banner.blocked && phase === 'batida-impact';
  const { x, y } = opening;
  const dim = {
    left: -x - DIM_MARGIN,
    top: -y - DIM_MARGIN,
    width: width + 2 * DIM_MARGIN,
    height: height + 2 * DIM_MARGIN,
  };

  return (
    <View ref={table.views.felt} collapsable={false} style={styles.felt}>
      <BoardLine key={opening.key} x={origin.x + x} y={origin.y + y}>
        {isWon && <View style={[styles.dim, dim]} />}
        {tiles.map(({ key, displayTile: [first, second], isReversed, horizontal, rect, boardIndex }) => (
          <BoardTile
            key={key}
            tileKey={key}
            first={first}
            second={second}
            isReversed={isReversed}
            horizontal={horizontal}
            left={rect.x - x}
            top={rect.y - y}
            scale={scale}
            isWinning={isBoardTileWinHighlight(banner, phase, boardIndex, tiles.length)}
          />
        ))}
      </BoardLine>
      {ghosts.length > 0 && (
        <View style={[styles.places, { marginLeft: origin.x, marginTop: origin.y, width, height }]}>
          <PlayGhosts ghosts={ghosts} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  felt: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  places: { position: 'absolute', left: '50%', top: '50%', pointerEvents: 'box-none' },
  dim: { position: 'absolute', zIndex: 55, borderRadius: 8, backgroundColor: 'rgba(0,0,0,0.28)' },
});
