import { memo, useMemo } from 'react';
import { useGameStore } from '../../../store/game.store';
import { hasReadyWinAnimation } from '../../motion/winAnimationCache';
import { RoundEndConfettiBurst } from '../../results/RoundEndConfettiBurst';
import { WinningTileGlow } from '../../results/WinningTileGlow';
import { useTilePlayState } from '../../session/GameTableProvider';
import { TableVisualBoundary } from '../TableVisualBoundary';
import { DominoTile } from '../tiles/DominoTile';
import { TABLE_TILE_SIZES } from '../../tiles/tableTileSizes';
import { AnimatedBoardTile, type TileLight } from './AnimatedBoardTile';

interface BoardTileProps {
  tileKey: string;
  first: number;
  second: number;
  /** Drawn against the line, in a row that runs back. */
  isReversed: boolean;
  horizontal: boolean;
  /** From the opening tile's corner. */
  left: number;
  top: number;
  scale: number;
  light: TileLight;
}

const WINNING_Z = 70;

/** The winner's own animation takes its place. */
function WinConfetti() {
  const animation = useGameStore(({ roundBanner }) => roundBanner?.winAnimation);
  return hasReadyWinAnimation(animation) ? null : <RoundEndConfettiBurst />;
}

/** Drawn again only when it has moved in the line: a new state leaves most tiles where they are. */
export const BoardTile = memo(function BoardTile({
  tileKey,
  first,
  second,
  isReversed,
  horizontal,
  left,
  top,
  scale,
  light,
}: BoardTileProps) {
  const isHidden = useTilePlayState(({ hiddenBoardKeys }) => hiddenBoardKeys.has(tileKey));
  // A tile that only moves keeps its face.
  const face = useMemo(
    () => (
      <DominoTile
        tile={[first, second]}
        spokenTile={isReversed ? [second, first] : [first, second]}
        horizontal={horizontal}
        size="board"
        tileScale={scale}
      />
    ),
    [first, second, isReversed, horizontal, scale],
  );
  return (
    <AnimatedBoardTile
      left={left}
      top={top}
      zIndex={light === 'winning' ? WINNING_Z : 1}
      isHidden={isHidden}
      light={light}
    >
      {face}
      {light === 'winning' && (
        <TableVisualBoundary>
          <WinningTileGlow corner={TABLE_TILE_SIZES.board.short * scale * 0.15} />
          <WinConfetti />
        </TableVisualBoundary>
      )}
    </AnimatedBoardTile>
  );
});
