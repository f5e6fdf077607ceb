import type { Reaction } from '../../src/table/rules/gameReactions';
import type { GamePlayer } from '../../src/table/rules/types';
import { composedPath } from './appearance';
import type { Wardrobe } from './wardrobes';
import { winAnimationRef } from './winAnimations';

export type TableLook = Pick<
  GamePlayer,
  'avatarUrl' | 'title' | 'badge' | 'nameGlow' | 'tilePlacementFx' | 'winAnimation'
>;

/** What the others at the table see of it. */
export function tableLook(wardrobe: Wardrobe): TableLook {
  const { TITLE, BADGE, NAME_GLOW, TILE_PLACEMENT_FX, WIN_ANIMATION } = wardrobe.worn;
  const animation = winAnimationRef(WIN_ANIMATION?.animation);
  return {
    avatarUrl: composedPath(wardrobe),
    title: TITLE?.name,
    badge: BADGE?.iconText,
    nameGlow: NAME_GLOW?.colorHex,
    tilePlacementFx: TILE_PLACEMENT_FX?.effectKey,
    winAnimation: WIN_ANIMATION && animation && { ...animation, cosmeticId: WIN_ANIMATION.id },
  };
}

/** What the player can say there beyond what everybody can. */
export const ownReactions = ({ reactions }: Wardrobe): Reaction[] =>
  reactions.flatMap(({ reactionKey: id, iconText, name }) => (id ? [{ id, label: iconText ?? name }] : []));
