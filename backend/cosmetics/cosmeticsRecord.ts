import type { Service } from '../service';
import { appearanceOf, picturePath } from './appearance';
import type { CatalogueItem } from './catalogue';
import type { Wardrobe } from './wardrobes';
import { winAnimationRef } from './winAnimations';

const HOW_TO_EARN = [
  'Conquistas pagam moedas uma vez por conta.',
  'A liga do mês paga moedas pela sua classificação final.',
  'Campeões de torneio pago ganham moedas.',
  'Os Desafios do Clube pagam moedas ou itens.',
];

function animationRecord({ animation }: CatalogueItem) {
  const ref = winAnimationRef(animation);
  return (
    ref && {
      profile: ref.animationProfile,
      versionId: ref.versionId,
      posterFrame: ref.posterFrame,
      collection: ref.animationProfile === 'BATIDA_V1' ? 'discreta' : 'ornamentada',
    }
  );
}

/** What shows an item wherever it stands. */
export const itemFace = (item: CatalogueItem) => ({
  id: item.id,
  name: item.name,
  category: item.category,
  rarity: item.rarity,
  iconText: item.iconText,
  hasImage: true,
  imageUrl: picturePath(item),
  imageAuth: false,
});

/** What is the same for all players. */
const commonRecord = (item: CatalogueItem) => ({
  ...itemFace(item),
  description: item.description,
  priceCoins: item.priceCoins,
  listPriceCoins: item.listPriceCoins,
  promoPercent: item.promoPercent,
  featured: item.featured === true,
  consumable: item.consumable === true,
  viaVip: false,
  vipAccess: item.isForVip && 'VIP_PURCHASE',
  includedWithVip: false,
  availability: item.availability,
  colorHex: item.colorHex,
  effectKey: item.effectKey,
  reactionKey: item.reactionKey,
  animation: animationRecord(item),
});

const commonRecords = new WeakMap<CatalogueItem, ReturnType<typeof commonRecord>>();

function itemRecord(item: CatalogueItem, isHeld: boolean, tomatoes: number, isMember: boolean) {
  const common = commonRecords.get(item) ?? commonRecord(item);
  commonRecords.set(item, common);
  return {
    ...common,
    quantity: item.consumable ? tomatoes : undefined,
    owned: isHeld,
    purchasable: !isHeld,
    requiresVip: item.isForVip === true && !isMember,
  };
}

const loadoutRecord = ({ worn, reactions }: Wardrobe) => ({
  titleId: worn.TITLE?.id ?? null,
  badgeId: worn.BADGE?.id ?? null,
  winAnimationId: worn.WIN_ANIMATION?.id ?? null,
  avatarId: worn.AVATAR.id,
  avatarBackgroundId: worn.AVATAR_BACKGROUND.id,
  nameGlowId: worn.NAME_GLOW?.id ?? null,
  tilePlacementFxId: worn.TILE_PLACEMENT_FX?.id ?? null,
  reactionIds: reactions.map(({ id }) => id),
});

/** The shop as the player finds it, and what the player holds and wears. */
export function cosmeticsRecord(
  { clubCoins, shop, vip, wardrobes }: Pick<Service, 'clubCoins' | 'shop' | 'vip' | 'wardrobes'>,
  playerId: string,
) {
  const wardrobe = wardrobes.of(playerId);
  const { held, tomatoes } = wardrobe;
  const isMember = vip.isMember(playerId);
  return {
    balance: clubCoins.balance(playerId),
    shopEnabled: true,
    howToEarn: HOW_TO_EARN,
    shop: shop.offers(playerId).map((item) => itemRecord(item, false, tomatoes, isMember)),
    inventory: held.map((item) => itemRecord(item, true, tomatoes, isMember)),
    loadout: loadoutRecord(wardrobe),
    appearance: appearanceOf(wardrobe),
    tomatoQuantity: tomatoes,
  };
}
