import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { getApiErrorCode, httpStatus, mayHaveActed } from '../../services/apiErrors';
import { createIdempotencyKey } from '../../services/idempotencyKeys';
import { isAboutAttempt, keptAttempts, type Attempt } from '../../services/keptAttempts';
import type { ServerData } from '../../services/useServerData';
import { signedInUserId } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { serverErrorText } from '../../utils/serverErrorText';
import { TOMATO_HOLD_LIMIT, type CosmeticItem, type CosmeticsInventory } from '../../store/cosmetics';
import { equipCosmetic, purchaseCosmetic, unequipCosmetic } from '../../services/cosmeticsApi';
import { isCosmeticEquipped } from './cosmeticRules';

export interface CosmeticActions {
  /** The item that is being bought or changed, until the screen shows it. */
  busyId: string | null;
  justBoughtId: string | null;
  /** At the price of this record, or not at all. `onBought` does not wait for the screen. */
  buy: (item: CosmeticItem, onBought?: () => void) => Promise<void>;
  toggleEquip: (item: CosmeticItem, to: 'equip' | 'unequip', onDone?: () => void) => Promise<void>;
  forgetBought: () => void;
}

const REQUESTS = { equip: equipCosmetic, unequip: unequipCosmetic };

/** Of an item, as it was before it was paid. */
type Purchase = Attempt & Pick<CosmeticItem, 'id' | 'consumable' | 'quantity'>;

const purchases = keptAttempts<Purchase>('purchases');

const isBought = (
  { id, consumable, quantity }: Omit<Purchase, 'key'>,
  { shop, inventory }: CosmeticsInventory,
) =>
  consumable
    ? shop.some((item) => item.id === id && item.quantity > quantity)
    : inventory.some((item) => item.id === id);

type Inventory = Pick<ServerData<CosmeticsInventory>, 'reload' | 'findOut'>;

/** Buys, puts on and takes off, one at a time. What has changed by it is only what `reload` brings. */
export function useCosmeticActions({ reload, findOut }: Inventory): CosmeticActions {
  const { isBusy, run } = useSingleRequest();
  const [subjectId, setSubjectId] = useState<string | null>(null);
  const [justBoughtId, setJustBoughtId] = useState<string | null>(null);

  const refuse = (failure: unknown, fallback: string) => {
    toast.error(serverErrorText(failure, fallback));
    // The player has bought or spent elsewhere since.
    if (httpStatus(failure) === 409) void reload();
  };

  const buy = (item: CosmeticItem, onBought?: () => void) => {
    const { id, name, consumable, quantity } = item;
    const playerId = signedInUserId();
    const wanted: Purchase = { key: createIdempotencyKey(), id, consumable, quantity };
    let purchase = wanted;
    const noteBought = async (now: CosmeticsInventory | null) => {
      await purchases.end(playerId, purchase);
      if (!consumable) setJustBoughtId(id);
      // An earlier try has worked, and the shop has shown it since.
      else if (purchase !== wanted && !(now && isBought(item, now)))
        toast.success('A compra anterior deu certo, e você não pagou de novo.');
      else toast.success(`${name} na mão. Você tem ${quantity + 1} de ${TOMATO_HOLD_LIMIT}.`);
      onBought?.();
    };
    return run(
      async () => {
        setSubjectId(id);
        purchase = await purchases.begin(playerId, wanted, (earlier) => earlier.id === id);
        await purchaseCosmetic(item, purchase.key);
        await noteBought(purchase === wanted ? null : await findOut());
        await reload();
      },
      async (failure) => {
        if (mayHaveActed(failure)) {
          const now = await findOut();
          if (now && isBought(purchase, now)) await noteBought(now);
          else if (now) toast.error('A compra não foi feita. Suas moedas continuam com você.');
          else toast.error('Não sabemos se a compra foi feita. Tente de novo: você não paga duas vezes.');
          return;
        }
        if (isAboutAttempt(failure)) await purchases.end(playerId, purchase);
        // The new price says it all.
        if (getApiErrorCode(failure) === 'PRICE_CHANGED') await reload();
        else refuse(failure, 'Não foi possível desbloquear.');
      },
    );
  };

  const toggleEquip: CosmeticActions['toggleEquip'] = async (item, to, onDone) => {
    if (to === 'equip' && item.isDisabled) return;
    await run(
      async () => {
        setSubjectId(item.id);
        await REQUESTS[to](item.id);
        await reload();
        onDone?.();
      },
      async (failure) => {
        if (!mayHaveActed(failure)) return refuse(failure, 'Não foi possível equipar.');
        const now = await findOut();
        if (now && isCosmeticEquipped(item, now.loadout) === (to === 'equip')) onDone?.();
        else if (now) toast.error('A troca não foi feita. Tente de novo.');
        else toast.error('Não sabemos se a troca foi feita. Tente de novo quando a conexão voltar.');
      },
    );
  };

  return {
    busyId: isBusy ? subjectId : null,
    justBoughtId,
    buy,
    toggleEquip,
    forgetBought: () => setJustBoughtId(null),
  };
}
