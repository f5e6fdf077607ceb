import { useEffect, useRef, useState } from 'react';
import { api } from '../../services/api';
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
  const [settings, setSettings] = useState(NO_ALERTS);
  const [isSaving, setIsSaving] = useState(false);
  const question = useRef<AbortController>(null);

  useNow(settings.endsAt !== null, TICK_MS);
  const minutesLeft = alertMinutesLeft(settings.endsAt, Date.now());
  const isOver = settings.endsAt !== null && minutesLeft === 0;

  const load = () => {
    const controller = new AbortController();
    question.current = controller;
    api
      .get(PATH, { silentTransport: true, signal: controller.signal })
      .then(({ data }) => {
        if (!controller.signal.aborted) setSettings(readLiquidityAlertSettings(data));
      })
      .catch(() => undefined);
  };

  useEffect(() => {
    load();
    return () => question.current?.abort();
  }, []);

  // Once for each end: a device whose clock is ahead of the server's would ask without a pause.
  useEffect(() => {
    if (isOver) load();
  }, [isOver]);

  /** Whether the server has taken it. */
  const put = async (body: object, failure: string): Promise<boolean> => {
    setIsSaving(true);
    // What was true before is of no interest any more.
    question.current?.abort();
    try {
      const saved = readLiquidityAlertSettings((await api.put<unknown>(PATH, body)).data);
      setSettings(saved);
      if (saved.endsAt !== null && !saved.pushActive)
        toast.warning('Ative as notificações neste aparelho para receber avisos de mesa aberta.');
      return true;
    } catch {
      toast.warning(failure);
      return false;
    } finally {
      setIsSaving(false);
    }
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
