import { ApiError } from '../http/errors';
import {
  STANDARD_AVATAR,
  STANDARD_BACKGROUND,
  type Catalogue,
  type CatalogueItem,
  type CosmeticCategory,
} from './catalogue';

/** What a player brings along, by the ids of the catalogue. */
export interface Outfit {
  worn: readonly string[];
  /** Held, but not worn. */
  kept?: readonly string[];
  tomatoes?: number;
}

export interface Wardrobe {
  held: readonly CatalogueItem[];
  worn: Partial<Record<CosmeticCategory, CatalogueItem>> &
    Record<'AVATAR' | 'AVATAR_BACKGROUND', CatalogueItem>;
  /** The only things of which several are worn at once. */
  reactions: readonly CatalogueItem[];
  tomatoes: number;
}

/** Things go by their ids, since the catalogue can change. */
interface Belongings {
  held: Set<string>;
  worn: Set<string>;
  tomatoes: number;
}

/** What everybody has from the start. */
export const EVERYBODYS = [STANDARD_AVATAR.id, STANDARD_BACKGROUND.id, 'efeito-madeira'];

/** Whoever has just signed up sees what there is. */
const NEWCOMER: Outfit = { worn: ['efeito-madeira'], tomatoes: 1 };

const belongings = ({ worn, kept = [], tomatoes = 0 }: Outfit): Belongings => ({
  held: new Set([...EVERYBODYS, ...worn, ...kept]),
  worn: new Set(worn),
  tomatoes,
});

/** What players hold, and what of it they wear. */
export class Wardrobes {
  private readonly byPlayer = new Map<string, Belongings>();

  constructor(private readonly catalogue: Catalogue) {}

  give(playerId: string, outfit: Outfit): void {
    const own = belongings(outfit);
    const unknown = [...own.held].find((id) => !this.catalogue.find(id));
    if (unknown) throw new RangeError(`The catalogue has no "${unknown}"`);
    this.byPlayer.set(playerId, own);
  }

  of(playerId: string): Wardrobe {
    const { held, worn, tomatoes } = this.own(playerId);
    const wornItems = this.items(worn);
    return {
      held: this.items(held),
      worn: {
        AVATAR: STANDARD_AVATAR,
        AVATAR_BACKGROUND: STANDARD_BACKGROUND,
        ...Object.fromEntries(wornItems.map((item) => [item.category, item])),
      },
      reactions: wornItems.filter(({ category }) => category === 'REACTION'),
      tomatoes,
    };
  }

  add(playerId: string, { id, consumable }: CatalogueItem): void {
    const own = this.own(playerId);
    if (consumable) own.tomatoes += 1;
    else own.held.add(id);
  }

  /** Takes the place of what is worn of the same kind. */
  wear(playerId: string, itemId: string): void {
    const { id, category, availability } = this.heldItem(playerId, itemId);
    if (availability === 'DISABLED')
      throw new ApiError(409, 'ITEM_DISABLED', 'Este item não está mais disponível.');
    const { worn } = this.own(playerId);
    const others = this.items(worn).filter((item) => item.category === category && category !== 'REACTION');
    for (const other of others) worn.delete(other.id);
    worn.add(id);
  }

  takeOff(playerId: string, itemId: string): void {
    this.own(playerId).worn.delete(this.heldItem(playerId, itemId).id);
  }

  /** How many are left, or null when there was none to take. */
  takeTomato(playerId: string): number | null {
    const own = this.own(playerId);
    if (own.tomatoes === 0) return null;
    own.tomatoes -= 1;
    return own.tomatoes;
  }

  private heldItem(playerId: string, itemId: string): CatalogueItem {
    const item = this.of(playerId).held.find(({ id }) => id === itemId);
    if (!item) throw new ApiError(409, 'ITEM_NOT_HELD', 'Este item não está na sua coleção.');
    return item;
  }

  private own(playerId: string): Belongings {
    const own = this.byPlayer.get(playerId) ?? belongings(NEWCOMER);
    this.byPlayer.set(playerId, own);
    return own;
  }

  private items(ids: Iterable<string>): CatalogueItem[] {
    return [...ids].flatMap((id) => this.catalogue.find(id) ?? []);
  }
}
