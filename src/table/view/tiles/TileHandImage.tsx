import { DominoTile, type DominoTileProps } from './DominoTile';
import type { TileBox } from './tableTileSizes';

interface TileHandImageProps extends Pick<DominoTileProps, 'tile' | 'selected' | 'onPress'> {
  box: TileBox;
  /** Only dims: what a tap does is for its owner to say. */
  playable: boolean;
}

const UNPLAYABLE_OPACITY = 0.65;

export const TileHandImage = ({ playable, ...tile }: TileHandImageProps) => (
  <DominoTile
    {...tile}
    spokenState={playable ? undefined : 'não pode ser jogada agora'}
    style={!playable && { opacity: UNPLAYABLE_OPACITY }}
  />
);
