import { useEffect, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { userMessageForActivationOutcome } from '../../notifications/activationOutcome';
import { requestAppNotificationActivation } from '../../notifications/appNotifications';
import { useNotificationsActive } from '../../notifications/useNotificationsActive';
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
  const { data, refresh, hold } = useServerData(PATH, readLiquidityAlertSettings, {
    tellsOwnErrors: true,
  });
  const { isActive: isReachable, refresh: checkReach } = useNotificationsActive();
  const saved = data ?? NO_ALERTS;
  const settings = { ...saved, pushActive: saved.pushActive && isReachable };
  const [needsInstall, setNeedsInstall] = useState(false);
  const { isBusy: isSaving, run } = useSingleRequest();

  useNow(settings.endsAt !== null, TICK_MS);
  const minutesLeft = alertMinutesLeft(settings.endsAt, Date.now());
  const isOver = settings.endsAt !== null && minutesLeft === 0;

  // Once for each end: a device whose clock is ahead of the server's would ask without a pause.
  useEffect(() => {
    if (isOver) void refresh();
  }, [isOver, refresh]);

  /** What the player wishes is kept all the same when it does not work. */
  const turnNotificationsOn = async (): Promise<void> => {
    const outcome = await requestAppNotificationActivation();
    if (outcome.kind === 'ios_install_required') return setNeedsInstall(true);
    const text = userMessageForActivationOutcome(outcome);
    if (text && outcome.kind !== 'activated' && outcome.kind !== 'already_active') toast.warning(text);
  };

  /** Whether the server has taken it. */
  const put = async (
    body: { enabled: boolean; [setting: string]: unknown },
    failure: string,
  ): Promise<boolean> => {
    let isTaken = false;
    await run(
      async () => {
        if (body.enabled && !(await checkReach())) await turnNotificationsOn();
        const answer = readLiquidityAlertSettings((await api.put<unknown>(PATH, body)).data);
        hold(answer);
        isTaken = true;
        const isCalled = answer.pushActive && (await checkReach());
        if (answer.endsAt !== null && !isCalled)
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
    needsInstall,
    closeInstall: () => setNeedsInstall(false),
    turnOn: ({ stakes, minutes }: AlertChoice) =>
      put(
        { enabled: true, stakes, durationMinutes: minutes },
        'Não foi possível salvar sua disponibilidade.',
      ),
    turnOff: () => put({ enabled: false }, 'Não foi possível encerrar a disponibilidade.'),
  };
}
