import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { subscribeAppState } from '../../platform/appState';
import { startPoll } from '../../services/startPoll';
import { useServerData } from '../../services/useServerData';
import { reloadLoyalty, useLoyaltyStore } from '../loyalty.store';
import { readVipStatus } from './vipStatus';

const ORDER_POLL_MS = 15_000;

/** The membership. While an order waits for its payment, it is asked for again and again. */
export function useVipStatus() {
  const vip = useServerData('/game/me/vip', readVipStatus, { remembers: true, tellsOwnErrors: true });
  const { data, hold, reload } = vip;
  const orderId = data?.pendingOrder?.id;
  useFocusEffect(
    useCallback(() => subscribeAppState((state) => void (state === 'active' && reload())), [reload]),
  );
  useFocusEffect(
    useCallback(
      () => (orderId ? startPoll(reload, { everyMs: ORDER_POLL_MS }) : undefined),
      [orderId, reload],
    ),
  );

  // How a payment stands is never shown from memory.
  useEffect(() => () => hold((known) => (known?.pendingOrder || known?.paymentCase ? null : known)), [hold]);

  // The service rate and the tournaments for members follow it.
  const isActive = data?.active;
  useEffect(() => {
    if (isActive !== undefined && isActive !== useLoyaltyStore.getState().isVip) void reloadLoyalty();
  }, [isActive]);
  return vip;
}
