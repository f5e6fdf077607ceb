import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fitSpectatorBoard } from '../../table/board/fitSpectatorBoard';
import { canonicalTileKey } from '../../table/board/tileKeys';
import { DominoTileView } from '../../table/tiles/DominoTileView';
import type { BoardEntry } from '../../table/rules/types';
import { FadeIn } from '../../theme/motion/FadeIn';

interface SpectatorBoardProps {
  board: readonly BoardEntry[];
  /** Of the area that it may fill. */
  width: number;
  height: number;
}

/** The tiles played so far; the last one is marked. */
export const SpectatorBoard = memo(({ board, width, height }: SpectatorBoardProps) => {
  const fit = useMemo(() => fitSpectatorBoard(board, { width, height }), [board, width, height]);
  if (!fit) return null;
  const lastKey = canonicalTileKey(board[board.length - 1].tile);
  return (
    <View style={{ width: fit.width, height: fit.height }}>
      {fit.placed.map(({ tile, x, y, horizontal }) => {
        const key = canonicalTileKey(tile);
        return (
          <FadeIn key={key} style={[styles.tile, { left: x, top: y }]}>
            <DominoTileView tile={tile} box={fit.sides} horizontal={horizontal} glow={key === lastKey} />
          </FadeIn>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({ tile: { position: 'absolute' } });
