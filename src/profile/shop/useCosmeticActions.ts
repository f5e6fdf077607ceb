import { useRef, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { getApiErrorCode, httpStatus } from '../../services/apiErrors';
import { keyForContent, type ContentKey } from '../../services/idempotencyKeys';
import { toast } from '../../store/toast.store';
import { serverErrorText } from '../../utils/serverErrorText';
import type { CosmeticItem } from '../../store/cosmetics';
import { equipCosmetic, purchaseCosmetic, unequipCosmetic } from '../../services/cosmeticsApi';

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

/** Buys, puts on and takes off, one at a time. What has changed by it is only what `reload` brings. */
export function useCosmeticActions({ reload }: { reload: () => Promise<unknown> }): CosmeticActions {
  const { isBusy, run } = useSingleRequest();
  const [subjectId, setSubjectId] = useState<string | null>(null);
  const [justBoughtId, setJustBoughtId] = useState<string | null>(null);
  /** Of a purchase that may have been charged, though no answer says so. */
  const attempt = useRef<ContentKey | null>(null);

  const refuse = (failure: unknown, fallback: string) => {
    toast.error(serverErrorText(failure, fallback));
    // The player has bought or spent elsewhere since.
    if (httpStatus(failure) === 409) void reload();
  };

  const buy = (item: CosmeticItem, onBought?: () => void) =>
    run(
      async () => {
        setSubjectId(item.id);
        attempt.current = keyForContent(attempt.current, item.id);
        await purchaseCosmetic(item, attempt.current.key);
        attempt.current = null;
        if (!item.consumable) setJustBoughtId(item.id);
        onBought?.();
        await reload();
      },
      async (failure) => {
        if ((httpStatus(failure) ?? 500) < 500) attempt.current = null;
        // The new price says it all.
        if (getApiErrorCode(failure) === 'PRICE_CHANGED') await reload();
        else refuse(failure, 'Não foi possível desbloquear.');
      },
    );

  const toggleEquip: CosmeticActions['toggleEquip'] = async (item, to, onDone) => {
    if (to === 'equip' && item.isDisabled) return;
    await run(
      async () => {
        setSubjectId(item.id);
        await REQUESTS[to](item.id);
        await reload();
        onDone?.();
      },
      (failure) => refuse(failure, 'Não foi possível equipar.'),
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
