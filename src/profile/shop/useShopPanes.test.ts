import { act, renderHook } from '@testing-library/react-native';
import type { ShopCollectionParams } from '../../navigation/routes';
import { useShopPanes } from './useShopPanes';

const open = (params?: ShopCollectionParams) =>
  renderHook((next: ShopCollectionParams | undefined) => useShopPanes(next), { initialProps: params });

test.each<[ShopCollectionParams | undefined, string, string, string]>([
  [undefined, 'shop', 'ALL', 'ALL'],
  [{ pane: 'collection', category: 'AVATAR' }, 'collection', 'ALL', 'AVATAR'],
  [{ category: 'TITLE' }, 'shop', 'ALL', 'TITLE'],
  [{ pane: 'shop', category: 'BADGE' }, 'shop', 'BADGE', 'ALL'],
  [{ pane: 'cellar', category: 'constructor' } as never, 'shop', 'ALL', 'ALL'],
])('opened with %j', (params, pane, ofShop, ofCollection) => {
  const { result } = open(params);
  expect(result.current.pane).toBe(pane);
  act(() => result.current.show({ pane: 'shop' }));
  expect(result.current.category).toBe(ofShop);
  act(() => result.current.show({ pane: 'collection' }));
  expect(result.current.category).toBe(ofCollection);
});

test('what leads to the open screen again changes only what it names', () => {
  const { result, rerender } = open({ pane: 'shop', category: 'BADGE', vipFilter: true });
  rerender({ pane: 'collection', category: 'AVATAR' });
  expect(result.current).toMatchObject({ pane: 'collection', category: 'AVATAR', onlyVip: true });
  act(() => result.current.show({ vipFilter: false }));
  rerender({ pane: 'shop' });
  expect(result.current).toMatchObject({ pane: 'shop', category: 'BADGE', onlyVip: false });
  rerender({ navContext: 'perfil' });
  expect(result.current).toMatchObject({ pane: 'shop', category: 'BADGE' });
});
