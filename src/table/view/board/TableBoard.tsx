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

/** The played tiles, in the middle of the felt that the seats and the hand leave free. */
export function TableBoard() {
  const table = useGameTable();
  const { tiles, opening, origin, width, height, ghosts, scale } = useTableBoard();
  const banner = useGameStore(({ roundBanner }) => roundBanner);
  const phase = useGameTableState(({ roundPhase }) => roundPhase);
  const isWinning = ({ boardIndex }: { boardIndex: number }) =>
    isBoardTileWinHighlight(banner, phase, boardIndex, tiles.length);

  // After every drawing, so that a flight starts in the very frame in which its tile would show.
  useLayoutEffect(() => {
    table.presentation.board = { tiles, origin };
    presentTiles(table, (plays) => plays.afterCommit());
  });

  const isWon = tiles.some(isWinning);
  const { x, y } = opening;

  return (
    <View ref={table.views.felt} collapsable={false} style={styles.felt}>
      <BoardLine key={opening.key} x={origin.x + x} y={origin.y + y}>
        {tiles.map((tile) => (
          <BoardTile
            key={tile.key}
            tileKey={tile.key}
            first={tile.displayTile[0]}
            second={tile.displayTile[1]}
            isReversed={tile.isReversed}
            horizontal={tile.horizontal}
            left={tile.rect.x - x}
            top={tile.rect.y - y}
            scale={scale}
            light={isWon ? (isWinning(tile) ? 'winning' : 'aside') : null}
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
});
