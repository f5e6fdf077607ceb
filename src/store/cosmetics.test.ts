import { readCosmeticsInventory } from './cosmetics';

const NOTHING_EQUIPPED = {
  titleId: null,
  badgeId: null,
  winAnimationId: null,
  avatarId: null,
  avatarBackgroundId: null,
  nameGlowId: null,
  tilePlacementFxId: null,
  reactionIds: [],
};

test.each([undefined, null, 'closed', [], { shop: {}, inventory: 3, loadout: 'all', howToEarn: null }])(
  'a reply without content (%j) is an open shop that is empty',
  (reply) => {
    expect(readCosmeticsInventory(reply)).toEqual({
      balance: 0,
      shopEnabled: true,
      howToEarn: [],
      shop: [],
      inventory: [],
      loadout: NOTHING_EQUIPPED,
      appearance: null,
    });
  },
);

test('what is no item is left out, and a field of the wrong kind gets its default', () => {
  const { shop, loadout } = readCosmeticsInventory({
    shop: [
      null,
      'tucano',
      { name: 'Nobody', category: 'AVATAR' },
      { id: 'a', category: 'TITLE', name: { pt: 'Rei' }, priceCoins: '80', colorHex: 'red; x', iconText: 7 },
      { id: 'b', category: 'AVATAR', priceCoins: 80, animation: { profile: 'BATIDA_V9', posterFrame: '4' } },
      { id: 'b', category: 'AVATAR', priceCoins: 90 },
    ],
    loadout: { titleId: 7, badgeId: 'star', reactionIds: ['fire', null, 3] },
  });
  expect(shop).toMatchObject([
    { id: 'a', name: '', priceCoins: 0, listPriceCoins: 0, iconText: '', colorHex: undefined },
    { id: 'b', priceCoins: 90, listPriceCoins: 90 },
  ]);
  expect(loadout).toEqual({ ...NOTHING_EQUIPPED, badgeId: 'star', reactionIds: ['fire'] });
});
