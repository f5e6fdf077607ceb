import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGameStore } from '../../../store/game.store';
import { isBoardTileWinHighlight } from '../../results/isBoardTileWinHighlight';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { presentTiles } from '../../session/tilePresentation';
import { BoardTile } from './BoardTile';
import { PlayGhosts } from './PlayGhosts';
import { useTableBoard } from './useTableBoard';

/** The played tiles, in the middle of the felt that the seats and the hand leave free. */
export function TableBoard() {
  const table = useGameTable();
  const { tiles, ghosts, padding, origin, scale } = useTableBoard();
  const banner = useGameStore(({ roundBanner }) => roundBanner);
  const phase = useGameTableState(({ roundPhase }) => roundPhase);

  // After every drawing, so that a flight starts in the very frame in which its tile would show.
  useLayoutEffect(() => {
    table.presentation.boardTiles = tiles;
    presentTiles(table, (plays) => plays.afterCommit());
  });

  if (tiles.length === 0) return null;
  const isWon = banner !== null && !banner.blocked && phase === 'batida-impact';
  const frame = {
    paddingTop: padding.top,
    paddingBottom: padding.bottom,
    paddingHorizontal: padding.horizontal,
  };

  return (
    <View style={[styles.frame, frame]}>
      <View
        ref={table.views.board}
        collapsable={false}
        style={[styles.board, { width: ghosts.extW, height: ghosts.extH }]}
      >
        {isWon && <View style={styles.dim} />}
        {tiles.map((tile) => (
          <BoardTile
            key={tile.key}
            tile={tile}
            originX={origin.x}
            originY={origin.y}
            scale={scale}
            isWinning={isBoardTileWinHighlight(banner, phase, tile.boardIndex, tiles.length)}
          />
        ))}
        <PlayGhosts ghosts={ghosts.ghosts} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  board: { pointerEvents: 'box-none' },
  dim: {
    position: 'absolute',
    inset: -8,
    zIndex: 55,
    borderRadius: 8,
    backgroundColor: 'rgba(0,0,0,0.28)',
    pointerEvents: 'none',
  },
});
