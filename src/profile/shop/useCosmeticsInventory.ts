import { useMemo } from 'react';
import { useServerData, type ServerData } from '../../services/useServerData';
import { useAuthStore } from '../../store/auth.store';
import { useClubCoinsStore } from '../../store/clubCoins.store';
import { asFinite, asRecord } from '../../utils/readFields';
import { readCosmeticsInventory, type CosmeticsInventory } from '../../store/cosmetics';
import { COSMETICS_PATH } from '../../services/cosmeticsApi';
import { useNameGlowStore } from '../../store/nameGlow.store';

/** Coins and looks go where the whole app reads them, also when the shop itself has not changed. */
function readAndShare(reply: unknown): CosmeticsInventory {
  const cosmetics = readCosmeticsInventory(reply);
  const { appearance, inventory, loadout } = cosmetics;
  const { user, setUser } = useAuthStore.getState();
  if (asFinite(asRecord(reply).balance) !== undefined)
    useClubCoinsStore.getState().setBalance(cosmetics.balance);
  if (user && appearance) setUser({ ...user, avatar: appearance.composedUrl || undefined, appearance });
  const glow = inventory.find(({ id }) => id === loadout.nameGlowId);
  useNameGlowStore.setState({ color: glow?.colorHex ?? null });
  return cosmetics;
}

/** What the club's shop offers and what the player has. */
export function useCosmeticsInventory(): ServerData<CosmeticsInventory> {
  const cosmetics = useServerData(COSMETICS_PATH, readAndShare, { remembers: true, tellsOwnErrors: true });
  // They may have changed since the last visit, and while the shop is open.
  const balance = useClubCoinsStore((state) => state.balance);
  const appearance = useAuthStore(({ user }) => user?.appearance);
  const { data } = cosmetics;
  return {
    ...cosmetics,
    data: useMemo(
      () => data && { ...data, balance: balance ?? data.balance, appearance: appearance ?? data.appearance },
      [data, balance, appearance],
    ),
  };
}
