import { memo, useMemo } from 'react';
import { useGameStore } from '../../../store/game.store';
import type { BoardPresentedTile } from '../../board/presentedTiles';
import type { Point } from '../../board/rects';
import { hasReadyWinAnimation } from '../../motion/winAnimationCache';
import { RoundEndConfettiBurst } from '../../results/RoundEndConfettiBurst';
import { WinningBoardTilePulse } from '../../results/WinningBoardTilePulse';
import { useTilePlayState } from '../../session/GameTableProvider';
import { TableVisualBoundary } from '../../TableVisualBoundary';
import { DominoTile } from '../tiles/DominoTile';
import { AnimatedBoardTile } from './AnimatedBoardTile';

interface BoardTileProps {
  tile: BoardPresentedTile;
  originX: number;
  originY: number;
  scale: number;
  /** The tile that has just won the round. */
  isWinning: boolean;
}

const WINNING_Z = 70;

function isSameTile(before: BoardTileProps, after: BoardTileProps): boolean {
  const a = before.tile;
  const b = after.tile;
  return (
    a.key === b.key &&
    a.rect.x + before.originX === b.rect.x + after.originX &&
    a.rect.y + before.originY === b.rect.y + after.originY &&
    a.rect.x === b.rect.x &&
    a.rect.y === b.rect.y &&
    a.rotationDeg === b.rotationDeg &&
    before.scale === after.scale &&
    before.isWinning === after.isWinning
  );
}

/** The winner's own animation takes its place. */
function WinConfetti() {
  const animation = useGameStore(({ roundBanner }) => roundBanner?.winAnimation);
  return hasReadyWinAnimation(animation) ? null : <RoundEndConfettiBurst />;
}

/** Drawn again only when it has moved: a new state leaves most tiles where they are. */
export const BoardTile = memo(function BoardTile({
  tile,
  originX,
  originY,
  scale,
  isWinning,
}: BoardTileProps) {
  const origin: Point = { x: originX, y: originY };
  const isHidden = useTilePlayState(({ hiddenBoardKeys }) => hiddenBoardKeys.has(tile.key));
  const { horizontal } = tile;
  const [first, second] = tile.displayTile;
  // A tile that only moves keeps its face.
  const face = useMemo(
    () => (
      <DominoTile
        tile={[first, second]}
        horizontal={horizontal}
        size="board"
        tileScale={scale}
        roundWinGlow={isWinning}
      />
    ),
    [first, second, horizontal, scale, isWinning],
  );
  return (
    <AnimatedBoardTile
      left={tile.rect.x}
      top={tile.rect.y}
      origin={origin}
      zIndex={isWinning ? WINNING_Z : 1}
      isHidden={isHidden}
    >
      {isWinning ? (
        <TableVisualBoundary fallback={face}>
          <WinConfetti />
          <WinningBoardTilePulse>{face}</WinningBoardTilePulse>
        </TableVisualBoundary>
      ) : (
        face
      )}
    </AnimatedBoardTile>
  );
}, isSameTile);
