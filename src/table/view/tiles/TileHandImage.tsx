import { DominoTile, type DominoTileProps } from './DominoTile';
import type { TileBox } from '../../tiles/tableTileSizes';

interface TileHandImageProps extends Pick<DominoTileProps, 'tile' | 'selected' | 'onPress'> {
  box: TileBox;
  /** Only spoken, as the dimming only shows: what a tap does is for its owner to say. */
  canPlay?: boolean;
  isDimmed?: boolean;
}

const UNPLAYABLE_OPACITY = 0.65;

export const TileHandImage = ({ canPlay = true, isDimmed = false, ...tile }: TileHandImageProps) => (
  <DominoTile
    {...tile}
    spokenState={canPlay ? undefined : 'não pode ser jogada agora'}
    style={isDimmed && { opacity: UNPLAYABLE_OPACITY }}
  />
);
