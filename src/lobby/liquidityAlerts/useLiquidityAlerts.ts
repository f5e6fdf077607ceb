import { useEffect } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { useServerData } from '../../services/useServerData';
import { toast } from '../../store/toast.store';
import { useNow } from '../../theme/useNow';
import {
  alertMinutesLeft,
  NO_ALERTS,
  readLiquidityAlertSettings,
  type AlertChoice,
} from './liquidityAlertSettings';

const PATH = '/notifications/liquidity-alerts';
const TICK_MS = 60_000;

/** The player's own settings, as the server keeps them. */
export function useLiquidityAlerts() {
  const { data, refresh, hold } = useServerData(PATH, readLiquidityAlertSettings);
  const settings = data ?? NO_ALERTS;
  const { isBusy: isSaving, run } = useSingleRequest();

  useNow(settings.endsAt !== null, TICK_MS);
  const minutesLeft = alertMinutesLeft(settings.endsAt, Date.now());
  const isOver = settings.endsAt !== null && minutesLeft === 0;

  // Once for each end: a device whose clock is ahead of the server's would ask without a pause.
  useEffect(() => {
    if (isOver) void refresh();
  }, [isOver, refresh]);

  /** Whether the server has taken it. */
  const put = async (body: object, failure: string): Promise<boolean> => {
    let isTaken = false;
    await run(
      async () => {
        const saved = readLiquidityAlertSettings((await api.put<unknown>(PATH, body)).data);
        hold(saved);
        isTaken = true;
        if (saved.endsAt !== null && !saved.pushActive)
          toast.warning('Ative as notificações neste aparelho para receber avisos de mesa aberta.');
      },
      () => toast.warning(failure),
    );
    return isTaken;
  };

  return {
    settings,
    minutesLeft,
    isSaving,
    turnOn: ({ stakes, minutes }: AlertChoice) =>
      put(
        { enabled: true, stakes, durationMinutes: minutes },
        'Não foi possível salvar sua disponibilidade.',
      ),
    turnOff: () => put({ enabled: false }, 'Não foi possível encerrar a disponibilidade.'),
  };
}
