import type { CatalogueItem } from '../cosmetics/catalogue';
import { itemFace } from '../cosmetics/cosmeticsRecord';
import type { Service } from '../service';
import type { Prize } from './challengePlans';

type Giver = Pick<Service, 'catalogue' | 'clubCoins' | 'records' | 'wardrobes'>;

/** Club coins in place of something that the player has already. */
const DUPLICATE_COINS: Record<CatalogueItem['rarity'], number> = {
  COMMON: 20,
  RARE: 40,
  EPIC: 80,
  LEGENDARY: 150,
  LEGACY: 150,
};

/** A prize as the player who may win it sees it. */
export function prizeRecord({ catalogue, wardrobes }: Giver, playerId: string, prize: Prize) {
  if ('coins' in prize) return { kind: 'COINS', coins: prize.coins, label: 'Moedas do Clube', item: null };
  const item = catalogue.find(prize.itemId);
  return {
    kind: 'COSMETIC',
    coins: 0,
    label: item?.name ?? 'Presente',
    item: item ? itemFace(item) : null,
    owned: wardrobes.of(playerId).held.some(({ id }) => id === prize.itemId),
    duplicateCoins: DUPLICATE_COINS[item?.rarity ?? 'COMMON'],
  };
}

export type PrizeRecord = ReturnType<typeof prizeRecord> & { outcome?: string; grantedCoins?: number };

/** The key keeps it from being given twice. What has left the catalogue since is paid in coins too. */
export function givePrize(service: Giver, playerId: string, prize: Prize, key: string): PrizeRecord {
  const { catalogue, clubCoins, records, wardrobes } = service;
  const record = prizeRecord(service, playerId, prize);
  const item = 'itemId' in prize ? catalogue.find(prize.itemId) : undefined;
  const isNew = item !== undefined && !record.owned;
  const coins = isNew ? 0 : (record.duplicateCoins ?? record.coins);
  if (isNew) {
    wardrobes.add(playerId, item);
    records.achievements.review(playerId);
  } else clubCoins.book(playerId, coins, 'clubChallenge', key);
  return { ...record, outcome: item && !isNew ? 'ALREADY_OWNED' : 'GRANTED', grantedCoins: coins };
}
