import { readCosmeticsInventory } from '../../store/cosmetics';
import { shopCardMetrics } from './shopGrid';
import { ALL, shopRows, type ShopFilters } from './shopSections';

const metrics = shopCardMetrics(360);

function list(reply: object, filters: Partial<ShopFilters> = {}): string[] {
  const winAnimations = { rarity: ALL, collection: ALL };
  const shown = { pane: 'shop', category: ALL, winAnimations, ...filters } as const;
  return shopRows(readCosmeticsInventory(reply), shown, metrics).map((row) =>
    row.kind === 'heading'
      ? `${row.title}${row.more ? ` > ${row.more}` : ''}`
      : row.items.map(({ id }) => id).join(' '),
  );
}

const items = (category: string, count: number, more: object = {}) =>
  Array.from({ length: count }, (_, index) => ({
    id: `${category[0]}${index}`,
    category,
    purchasable: true,
    priceCoins: index,
    ...more,
  }));

test('the shop begins with a row of the best, which stand in no other section', () => {
  const shop = [...items('TITLE', 5, { featured: true }), ...items('BADGE', 3), ...items('AVATAR', 4)];
  expect(list({ shop })).toEqual([
    'Destaques',
    'T0 T1 T2',
    'Avatares > AVATAR',
    'A0 A1 A2',
    'Títulos',
    'T3 T4',
    'Insígnias',
    'B0 B1 B2',
  ]);
  expect(list({ shop }, { category: 'AVATAR' })).toEqual(['A0 A1 A2', 'A3']);
  expect(list({ shop, shopEnabled: false }, { category: 'AVATAR' })).toEqual([]);
});

test('the collection counts what is held, and begins with what is in use', () => {
  const inventory = [...items('AVATAR', 4), ...items('UNKNOWN', 1)];
  const reply = { inventory, loadout: { avatarId: 'A3' }, shopEnabled: false };
  expect(list(reply, { pane: 'collection' })).toEqual(['Avatares · 4', 'A3 A0 A1', 'A2']);
  expect(list(reply, { pane: 'collection', category: 'TITLE' })).toEqual([]);
});

test('the filters of win animations leave other categories alone', () => {
  const animation = { collection: 'discreta' };
  const shop = [
    { id: 'quiet', category: 'WIN_ANIMATION', rarity: 'EPIC', purchasable: true, animation },
    { id: 'common', category: 'WIN_ANIMATION', rarity: 'COMMON', purchasable: true, animation },
    { id: 'rich', category: 'WIN_ANIMATION', rarity: 'EPIC', purchasable: true },
    ...items('AVATAR', 1),
  ];
  const winAnimations = { rarity: 'EPIC', collection: 'discreta' };
  expect(list({ shop }, { winAnimations, category: 'WIN_ANIMATION' })).toEqual(['quiet']);
  expect(list({ shop }, { winAnimations, category: 'AVATAR' })).toEqual(['A0']);
});

test('each row begins where the one before it ends', () => {
  const shop = [...items('WIN_ANIMATION', 4), ...items('AVATAR', 4)];
  const winAnimations = { rarity: ALL, collection: ALL };
  const rows = shopRows(
    readCosmeticsInventory({ shop }),
    { pane: 'shop', category: ALL, winAnimations },
    metrics,
  );
  let end = 0;
  for (const { top, height } of rows) {
    expect(top).toBe(end);
    end += height;
  }
});
