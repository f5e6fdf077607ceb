import type { TileFxId } from '../../src/table/rules/tileFx';
import type { Wardrobe } from './wardrobes';
import { WIN_ANIMATIONS, type Rarity } from './winAnimations';

const TILE_EFFECTS: Record<TileFxId, { name: string; rarity: Rarity }> = {
  madeira: { name: 'Pó de Madeira', rarity: 'COMMON' },
  orvalho: { name: 'Orvalho', rarity: 'COMMON' },
  gelo: { name: 'Gelo Rachado', rarity: 'RARE' },
  brasa: { name: 'Brasa Viva', rarity: 'RARE' },
  eclipse: { name: 'Eclipse Arcano', rarity: 'EPIC' },
  tempestade: { name: 'Tempestade Astral', rarity: 'EPIC' },
  sol: { name: 'Sol de Ouro', rarity: 'LEGENDARY' },
  fenix: { name: 'Fênix Imperial', rarity: 'LEGENDARY' },
};

interface Item {
  id: string;
  name: string;
  category: 'TILE_PLACEMENT_FX' | 'WIN_ANIMATION' | 'REACTION';
  rarity: Rarity;
  iconText?: string;
  effectKey?: TileFxId;
  animation?: object;
  reactionKey?: string;
}

const held = (item: Item) => ({
  priceCoins: 0,
  featured: false,
  consumable: false,
  owned: true,
  purchasable: false,
  viaVip: false,
  requiresVip: false,
  includedWithVip: false,
  hasImage: false,
  imageUrl: '',
  imageAuth: false,
  ...item,
});

/** What a player holds and has equipped, as the app reads it. */
export function cosmeticsRecord({ tilePlacementFx, winAnimation, reactions, tomatoes }: Wardrobe) {
  const effect = held({
    id: `efeito-${tilePlacementFx}`,
    category: 'TILE_PLACEMENT_FX',
    effectKey: tilePlacementFx,
    ...TILE_EFFECTS[tilePlacementFx],
  });
  const animations = WIN_ANIMATIONS.filter(({ ref }) => ref === winAnimation).map(({ name, rarity, ref }) =>
    held({
      id: ref.cosmeticId,
      name,
      category: 'WIN_ANIMATION',
      rarity,
      animation: {
        profile: ref.animationProfile,
        versionId: ref.versionId,
        posterFrame: ref.posterFrame,
        collection: ref.animationProfile === 'BATIDA_V1' ? 'discreta' : 'ornamentada',
      },
    }),
  );
  const ownReactions = reactions.map(({ id, name, label }) =>
    held({
      id: `reacao-${id}`,
      name,
      category: 'REACTION',
      rarity: 'COMMON',
      reactionKey: id,
      ...(label !== name && { iconText: label }),
    }),
  );
  return {
    tomatoQuantity: tomatoes,
    inventory: [effect, ...animations, ...ownReactions],
    loadout: {
      titleId: null,
      badgeId: null,
      winAnimationId: winAnimation?.cosmeticId ?? null,
      avatarId: null,
      avatarBackgroundId: null,
      nameGlowId: null,
      tilePlacementFxId: effect.id,
      reactionIds: ownReactions.map(({ id }) => id),
    },
  };
}
