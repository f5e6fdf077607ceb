import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useServerData } from '../../services/useServerData';
import { tryRefreshUser, useAuthStore } from '../../store/auth.store';
import type { UserRecord } from '../../store/userRecord';
import { asRecord } from '../../utils/readFields';
import { readTransactions } from '../history/walletHistory';
import { pixKeyFromCpf, withdrawStatusFromReplies } from '../withdrawal/withdrawStatus';

/** A charge can be paid while the player is in the bank's app: the history then tells the same as the balance. */
function useBalanceNews(onNews: () => Promise<void>): void {
  useEffect(
    () =>
      useAuthStore.subscribe(({ user }, { user: former }) => {
        if (!user?.wallet || !former?.wallet) return;
        if (user.wallet.real_balance !== former.wallet.real_balance) void onNews();
      }),
    [onNews],
  );
}

/** Nothing on screen waits for them. */
const SILENT = { tellsOwnErrors: true };

/** Null where the device remembers the player, but the server has yet to say what they have. */
const realBalanceOf = (user: UserRecord | null): number | null =>
  user?.wallet ? Number(user.wallet.real_balance) || 0 : null;

/** What the wallet shows, from the player's record, the history and what is known of withdrawals. */
export function useWallet() {
  const user = useAuthStore((state) => state.user);
  const history = useServerData('/wallet', readTransactions, { remembers: true, tellsOwnErrors: true });
  useBalanceNews(history.reload);
  const identity = useServerData('/kyc/status', asRecord, SILENT);
  const pin = useServerData('/wallet/pin/status', asRecord, SILENT);
  const status = identity.data && withdrawStatusFromReplies(identity.data, pin.data);
  // The balance and what is proved stand in the player's record.
  useFocusEffect(useCallback(() => void tryRefreshUser(), []));

  return {
    user,
    history,
    /** Null before it is known: then nothing is said of it, and the service decides on a withdrawal. */
    status,
    pixKey: pixKeyFromCpf(user?.cpf, status?.cpf),
    realBalance: realBalanceOf(user),
    /** Null without an answer. */
    findBalance: async () => {
      await tryRefreshUser();
      return realBalanceOf(useAuthStore.getState().user);
    },
    rolloverRemaining: Number(user?.wallet?.rollover_remaining) || 0,
    /** The player pulls the page down. */
    refresh: async () => {
      await Promise.all([history.refresh(), identity.refresh(), pin.refresh()]);
      await tryRefreshUser();
    },
    /** Money has moved: the history first, then the balance that comes out of it. */
    follow: async () => {
      await history.reload();
      void pin.reload();
      await tryRefreshUser();
    },
    setAttemptsLeft: (withdrawalsRemaining: number) =>
      pin.hold((known) => ({ ...known, withdrawalsRemaining })),
  };
}
