import { readCosmeticsInventory } from '../../store/cosmetics';
import { cosmeticDetailAction } from './cosmeticDetail';

const inventory = readCosmeticsInventory({
  shop: [
    { id: 'gecko', category: 'AVATAR', priceCoins: 80 },
    { id: 'old', category: 'TITLE', priceCoins: 80, availability: 'DISABLED' },
    { id: 'tomato', category: 'REACTION', priceCoins: 15, consumable: true },
    { id: 'lua', category: 'BADGE', priceCoins: 120, requiresVip: true },
  ],
  inventory: [
    { id: 'classic', category: 'AVATAR', priceCoins: 50 },
    { id: 'slate', category: 'AVATAR_BACKGROUND', priceCoins: 0 },
    { id: 'moon', category: 'AVATAR_BACKGROUND', priceCoins: 420 },
    { id: 'star', category: 'BADGE', priceCoins: 0 },
    { id: 'crown', category: 'BADGE', priceCoins: 0, availability: 'DISABLED' },
    { id: 'tomato', category: 'REACTION', priceCoins: 15, consumable: true },
  ],
  loadout: { avatarId: 'classic', avatarBackgroundId: 'slate', badgeId: 'star' },
  appearance: {
    avatar: { id: 'classic', catalogKey: 'avatar_pv_v1_domino_classico' },
    background: { id: 'slate', catalogKey: 'another' },
  },
});

const boughtAvatar = readCosmeticsInventory({
  inventory: [{ id: 'gecko', category: 'AVATAR', priceCoins: 80 }],
  loadout: { avatarId: 'gecko' },
  appearance: { avatar: { id: 'gecko', catalogKey: 'avatar_gecko' } },
});

test.each([
  ['shop', 'gecko', 'buy'],
  ['shop', 'old', 'buy'],
  // They are bought again and again.
  ['shop', 'tomato', 'buy'],
  ['shop', 'lua', 'joinVip'],
  ['collection', 'moon', 'use'],
  ['collection', 'star', 'remove'],
  ['collection', 'crown', 'withdrawn'],
  ['collection', 'classic', 'standard'],
  ['collection', 'slate', 'standard'],
  // Another device has bought it meanwhile.
  ['shop', 'moon', 'use'],
] as const)('in the %s, "%s" offers: %s', (pane, itemId, action) => {
  const item = [...inventory.shop, ...inventory.inventory].find(({ id }) => id === itemId)!;
  expect(cosmeticDetailAction({ item, pane, inventory, isJustBought: false })).toBe(action);
  expect(cosmeticDetailAction({ item, pane, inventory, isJustBought: true })).toBe('useBought');
});

test('an avatar that was paid for can be taken off', () => {
  const [item] = boughtAvatar.inventory;
  const detail = { item, pane: 'collection', inventory: boughtAvatar, isJustBought: false } as const;
  expect(cosmeticDetailAction(detail)).toBe('remove');
});
