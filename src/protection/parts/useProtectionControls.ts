import { useRef, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { useServerData } from '../../services/useServerData';
import { toast } from '../../store/toast.store';
import { confirmAsync } from '../../theme/dialogs/confirmAsync';
import { serverErrorText } from '../../utils/serverErrorText';
import { limitText } from '../limits/limitText';
import { centsFromInput, lossHistoryLines } from '../limits/losses';
import { startPause } from '../model/pauses';
import { useProtection } from '../model/useProtection';
import { NO_PROTECTION, readProtection, type LossPeriod } from '../paidPlayProtection';
import { holdProtection, refreshProtection } from '../protection.store';

const createDistressKey = () => `mobile-${Date.now()}-${Math.random().toString(36).slice(2, 10)}`;

/** What protects the player, and what they can change of it. */
export function useProtectionControls() {
  const protection = useProtection() ?? NO_PROTECTION;
  const history = useServerData('/responsible-play/summary', lossHistoryLines);
  /** A field that is not among them shows what holds. */
  const [typed, setTyped] = useState<Partial<Record<LossPeriod, string>>>({});
  const { isBusy, run } = useSingleRequest();
  /** Stays until the signal has arrived, so that none counts twice. */
  const distressKey = useRef<string | null>(null);

  const attempt = (request: () => Promise<void>, failureText: string) =>
    run(request, (failure) => toast.error(serverErrorText(failure, failureText)));

  const lossLimitField = (period: LossPeriod) => {
    const cents = protection.lossLimits[period];
    const value = typed[period] ?? limitText(cents === null ? null : cents / 100);
    const limitCents = centsFromInput(value);
    return {
      value,
      isChanged: limitCents !== cents,
      isBusy,
      onChangeText: (text: string) => setTyped((others) => ({ ...others, [period]: text })),
      onSave: () => {
        if (limitCents === undefined) return toast.error('Informe o limite em reais.');
        void attempt(async () => {
          const body = { period, limitCents };
          const { data } = await api.patch('/responsible-play/loss-limits', body, { tellsOwnErrors: true });
          holdProtection(readProtection(data));
          toast.success(limitCents === null ? 'Remoção do limite registrada.' : 'Limite atualizado.');
        }, 'Não foi possível salvar o limite.');
      },
    };
  };

  const pause = (hours: number) =>
    attempt(async () => {
      const length = hours === 168 ? '7 dias' : `${hours} horas`;
      const isSure = await confirmAsync(
        'Fazer uma pausa',
        `Pausa de ${length} nas partidas pagas. Saques continuam disponíveis. Esta pausa não gera crédito.`,
      );
      if (!isSure) return;
      holdProtection(readProtection((await startPause(hours)).data));
      toast.success('Pausa registrada. Partidas gratuitas continuam disponíveis.');
    }, 'Não foi possível iniciar a pausa.');

  const signalDistress = () =>
    attempt(async () => {
      const isSure = await confirmAsync(
        'Registrar sinal de apoio',
        'Isso registra apenas um sinal no seu perfil (sem enviar texto nem abrir chat em tempo real). Para conversar com alguém agora, use o CVV 188 ou os recursos abaixo.',
      );
      if (!isSure) return;
      distressKey.current ??= createDistressKey();
      const body = { idempotencyKey: distressKey.current };
      await api.post('/responsible-play/distress', body, { tellsOwnErrors: true });
      distressKey.current = null;
      toast.success(
        'Sinal registrado. Não é mensagem nem chat — procure os recursos de apoio se precisar falar agora.',
      );
      await Promise.all([refreshProtection(), history.reload()]);
      setTyped({});
    }, 'Não foi possível registrar o sinal.');

  return {
    protection,
    historyLines: history.data ?? lossHistoryLines(null),
    isBusy,
    lossLimitField,
    pause,
    signalDistress,
  };
}

export type ProtectionControls = ReturnType<typeof useProtectionControls>;
