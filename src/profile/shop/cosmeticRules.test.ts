import { readCosmeticsInventory } from '../../store/cosmetics';
import {
  collectionListItems,
  cosmeticVipTag,
  isCosmeticEquipped,
  ownedCosmeticsById,
  shopListItems,
  shopPromotion,
  sortShopItems,
} from './cosmeticRules';

let mockIsVipOpen = false;
jest.mock('../../utils/vipMenu', () => ({
  get VIP_MENU_ENABLED() {
    return mockIsVipOpen;
  },
}));

const read = (shop: object[], rest: object = {}) =>
  readCosmeticsInventory({ shop: shop.map((item) => ({ category: 'AVATAR', ...item })), ...rest });
const ids = (items: readonly { id: string }[]) => items.map(({ id }) => id).join(' ');

test('the shop lists what can still be had, and what is used up', () => {
  const { shop, inventory } = read(
    [
      { id: 'new', purchasable: true },
      { id: 'held', purchasable: true },
      { id: 'owned', purchasable: true, owned: true },
      { id: 'closed' },
      { id: 'tomato', consumable: true, owned: true },
      { id: 'members', purchasable: true, includedWithVip: true },
      { id: 'members-tomato', consumable: true, vipAccess: 'VIP_PURCHASE' },
    ],
    { inventory: [{ id: 'held', category: 'AVATAR' }] },
  );
  expect(ids(shopListItems(shop, ownedCosmeticsById(inventory)))).toBe('new tomato');
});

test('what is for members shows once the membership is open, and alone where that is asked', () => {
  const { shop, inventory } = read(
    [
      { id: 'new', purchasable: true },
      { id: 'members', purchasable: true, requiresVip: true, vipAccess: 'VIP_PURCHASE' },
      { id: 'included', includedWithVip: true, vipAccess: 'VIP_INCLUDED' },
      { id: 'owned', owned: true, includedWithVip: true, vipAccess: 'VIP_INCLUDED' },
      { id: 'held', purchasable: true, vipAccess: 'VIP_PURCHASE' },
    ],
    { inventory: [{ id: 'held', category: 'AVATAR' }] },
  );
  const held = ownedCosmeticsById(inventory);
  expect(ids(shopListItems(shop, held, true))).toBe('new');
  expect(shop.map(cosmeticVipTag)).toEqual([null, null, null, null, null]);
  mockIsVipOpen = true;
  expect(ids(shopListItems(shop, held))).toBe('new members included');
  expect(ids(shopListItems(shop, held, true))).toBe('members included');
  expect(shop.map(cosmeticVipTag)).toEqual([null, 'VIP', 'Incluído no VIP', 'VIP', 'VIP']);
  const collection = readCosmeticsInventory({
    inventory: [
      { id: 'bought', category: 'AVATAR', vipAccess: 'VIP_INCLUDED' },
      { id: 'lent', category: 'AVATAR', vipAccess: 'VIP_INCLUDED', viaVip: true },
    ],
  }).inventory;
  expect([...ownedCosmeticsById(collection).values()].map(cosmeticVipTag)).toEqual([
    'VIP',
    'Incluído no VIP',
  ]);
  mockIsVipOpen = false;
});

test('common and cheap items come first, then the alphabet of Brazil; an unknown rarity comes last', () => {
  const { shop } = read([
    { id: 'unknown', rarity: 'MYTHIC' },
    { id: 'legacy', rarity: 'LEGACY' },
    { id: 'zebra', rarity: 'RARE', priceCoins: 10, name: 'Zebra' },
    { id: 'agua', rarity: 'RARE', priceCoins: 10, name: 'Água' },
    { id: 'cheap', rarity: 'RARE', priceCoins: 9, name: 'Zz' },
    { id: 'common', rarity: 'COMMON', priceCoins: 900 },
  ]);
  expect(ids(sortShopItems(shop))).toBe('common cheap agua zebra legacy unknown');
});

test('the collection begins with what is in use, in every slot of its category', () => {
  const { inventory, loadout } = readCosmeticsInventory({
    inventory: [
      { id: 'cat', category: 'AVATAR' },
      { id: 'king', category: 'TITLE', rarity: 'EPIC' },
      { id: 'fire', category: 'REACTION', rarity: 'RARE' },
      { id: 'clap', category: 'REACTION' },
      // Ids of one slot mean nothing in another.
      { id: 'other-king', category: 'BADGE' },
    ],
    loadout: { titleId: 'king', badgeId: 'king', reactionIds: ['fire', 'cat'] },
  });
  expect(ids(inventory.filter((item) => isCosmeticEquipped(item, loadout)))).toBe('king fire');
  expect(ids(collectionListItems(ownedCosmeticsById(inventory), loadout))).toMatch(/^fire king /);
});

test.each([
  [
    { priceCoins: 300, listPriceCoins: 1400, promoPercent: 25 },
    { listPrice: '1.400', label: '-25%' },
  ],
  [
    { priceCoins: 300, listPriceCoins: 400, promoPercent: 12.5 },
    { listPrice: '400', label: '-13%' },
  ],
  [{ priceCoins: 300, promoPercent: 25 }, null],
  [{ priceCoins: 300, listPriceCoins: 400 }, null],
  [{ priceCoins: 300, listPriceCoins: 400, promoPercent: -5 }, null],
])('the promotion of %j', (prices, promotion) => {
  expect(shopPromotion(read([{ id: 'a', ...prices }]).shop[0])).toEqual(promotion);
});
