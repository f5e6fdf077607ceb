import type { TileFxId } from '../../src/table/rules/tileFx';
import type { WinAnimationRef } from '../../src/table/rules/types';
import { REACTIONS, type Reaction, type ReactionId } from './reactions';
import { WIN_ANIMATIONS, type WinAnimationId } from './winAnimations';

/** What a player holds; all of it is equipped. */
export interface Outfit {
  tilePlacementFx: TileFxId;
  winAnimation?: WinAnimationId;
  reactions: readonly ReactionId[];
  tomatoes: number;
}

export interface Wardrobe {
  tilePlacementFx: TileFxId;
  /** None when its document is missing: clients would ask for it again and again. */
  winAnimation?: WinAnimationRef;
  reactions: readonly Reaction[];
  tomatoes: number;
}

/** Whoever has just signed up sees what there is. */
const NEWCOMER: Outfit = { tilePlacementFx: 'madeira', reactions: [], tomatoes: 1 };

export class Wardrobes {
  private readonly outfits = new Map<string, Outfit>();

  give(playerId: string, outfit: Outfit): void {
    this.outfits.set(playerId, outfit);
  }

  of(playerId: string): Wardrobe {
    const outfit = this.outfit(playerId);
    return {
      ...outfit,
      winAnimation: WIN_ANIMATIONS.find(({ ref }) => ref.cosmeticId === outfit.winAnimation)?.ref,
      reactions: outfit.reactions.map((id) => ({ id, ...REACTIONS[id] })),
    };
  }

  /** How many are left, or null when there was none to take. */
  takeTomato(playerId: string): number | null {
    const outfit = this.outfit(playerId);
    if (outfit.tomatoes === 0) return null;
    const tomatoes = outfit.tomatoes - 1;
    this.give(playerId, { ...outfit, tomatoes });
    return tomatoes;
  }

  private outfit(playerId: string): Outfit {
    return this.outfits.get(playerId) ?? NEWCOMER;
  }
}
