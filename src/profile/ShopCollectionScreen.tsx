import { useRoute, type RouteProp } from '@react-navigation/native';
import { useMemo, useRef, useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { LobbyFrame, useLobbyPageList } from '../frame/LobbyPage';
import type { RouteParams, ShopCollectionParams } from '../navigation/routes';
import { useClubCoinsStore } from '../store/clubCoins.store';
import { DESKTOP_MAX_W } from '../theme/layout';
import { LoadState } from '../theme/LoadState';
import { groupedListPace, inGroups } from '../theme/longListPace';
import { serverErrorText } from '../utils/serverErrorText';
import type { CosmeticItem } from '../store/cosmetics';
import { SHOP_PAGE_PADDING_X, shopCardMetrics } from './shop/shopGrid';
import { shopRows, type ShopRow } from './shop/shopSections';
import { CollectionInUseCard } from './shop/CollectionInUseCard';
import { CosmeticDetail } from './shop/CosmeticDetail';
import { CosmeticRow } from './shop/CosmeticRow';
import { EmptyPane } from './shop/EmptyPane';
import { ShelfHeading } from './shop/ShelfHeading';
import { ShopFilters } from './shop/ShopFilters';
import { ShopHeader } from './shop/ShopHeader';
import { WinAnimationFilters } from './shop/WinAnimationFilters';
import { useCosmeticActions } from './shop/useCosmeticActions';
import { useCosmeticsInventory } from './shop/useCosmeticsInventory';
import { useShopPanes } from './shop/useShopPanes';

const PADDING_TOP = 12;

/** What the player can get for club coins, and what the player has. */
export function ShopCollectionScreen() {
  const { params } = useRoute<RouteProp<RouteParams, 'ShopCollection'>>();
  const pageWidth = Math.min(DESKTOP_MAX_W, useWindowDimensions().width);
  const metrics = useMemo(() => shopCardMetrics(pageWidth), [pageWidth]);

  const cosmetics = useCosmeticsInventory();
  const { data } = cosmetics;
  const coins = useClubCoinsStore(({ balance }) => balance);
  const list = useLobbyPageList({ style: styles.column, endInset: 48, refresh: cosmetics });
  const panes = useShopPanes(params);
  const { pane, category, winAnimations, onlyVip, show } = panes;
  const rows = useMemo(
    () => data && shopRows(data, { pane, category, winAnimations, onlyVip }, metrics),
    [data, pane, category, winAnimations, onlyVip, metrics],
  );

  const groups = useMemo(() => rows && inGroups(rows), [rows]);

  const headerHeight = useRef(0);
  const view = useRef<FlatList<ShopRow[]>>(null);
  /** For what leads to another list from within one. */
  const showFromStart = (next: ShopCollectionParams) => {
    show(next);
    view.current?.scrollToOffset({ offset: 0, animated: false });
  };

  const actions = useCosmeticActions(cosmetics);
  const [tapped, setTapped] = useState<CosmeticItem | null>(null);

  return (
    <LobbyFrame title="Loja do Clube" back="Profile">
      <FlatList
        ref={view}
        {...list}
        {...groupedListPace}
        data={groups}
        renderItem={({ item: group }) => (
          <>
            {group.map((row) =>
              row.kind === 'heading' ? (
                <ShelfHeading
                  key={row.key}
                  title={row.title}
                  onShowAll={row.more ? () => showFromStart({ pane, category: row.more }) : undefined}
                />
              ) : (
                data && (
                  <CosmeticRow
                    key={row.key}
                    row={row}
                    pane={pane}
                    balance={data.balance}
                    loadout={data.loadout}
                    metrics={metrics}
                    onOpen={setTapped}
                  />
                )
              ),
            )}
          </>
        )}
        getItemLayout={(listed, index) => {
          const group = listed?.[index] ?? [];
          const length = group.reduce((sum, { height }) => sum + height, 0);
          return { length, offset: headerHeight.current + (group[0]?.top ?? 0), index };
        }}
        ListHeaderComponent={
          <View
            style={styles.header}
            onLayout={({ nativeEvent: { layout } }) => {
              headerHeight.current = PADDING_TOP + layout.height;
            }}
          >
            <ShopHeader balance={data?.balance ?? coins} howToEarn={data?.howToEarn ?? null} />
            <ShopFilters {...panes} />
            {data && category === 'WIN_ANIMATION' && (
              <WinAnimationFilters
                {...panes}
                {...data}
                isBusy={actions.busyId !== null}
                onTakeOff={(item) => void actions.toggleEquip(item, 'unequip')}
              />
            )}
            {data && pane === 'collection' && (
              <CollectionInUseCard
                {...data}
                onChange={() => show({ pane: 'collection', category: 'AVATAR' })}
              />
            )}
          </View>
        }
        ListEmptyComponent={
          <LoadState
            of={cosmetics}
            failureText={serverErrorText(cosmetics.failure, 'Não foi possível abrir a loja.')}
          >
            {({ shopEnabled }) => <EmptyPane {...panes} shopEnabled={shopEnabled} />}
          </LoadState>
        }
      />
      {data && (
        <CosmeticDetail
          item={tapped}
          pane={pane}
          inventory={data}
          actions={actions}
          onClose={() => setTapped(null)}
          onShowCollection={(bought) => showFromStart({ pane: 'collection', category: bought })}
        />
      )}
    </LobbyFrame>
  );
}

const styles = StyleSheet.create({
  column: { paddingTop: PADDING_TOP, paddingHorizontal: SHOP_PAGE_PADDING_X },
  header: { paddingBottom: 12 },
});
