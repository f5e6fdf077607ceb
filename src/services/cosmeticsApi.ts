import { api } from './api';
import type { CosmeticItem } from '../store/cosmetics';

export const COSMETICS_PATH = '/cosmetics/me';

/** The same key again is the same purchase. The price is the one that the player saw: another is refused. */
export const purchaseCosmetic = (
  { id, priceCoins }: Pick<CosmeticItem, 'id' | 'priceCoins'>,
  idempotencyKey: string,
) =>
  api.post(
    '/cosmetics/purchase',
    { cosmeticId: id, priceCoins, idempotencyKey },
    { headers: { 'Idempotency-Key': idempotencyKey }, tellsOwnErrors: true },
  );

export const equipCosmetic = (cosmeticId: string) =>
  api.post('/cosmetics/equip', { cosmeticId }, { tellsOwnErrors: true });

export const unequipCosmetic = (cosmeticId: string) =>
  api.post('/cosmetics/unequip', { cosmeticId }, { tellsOwnErrors: true });
