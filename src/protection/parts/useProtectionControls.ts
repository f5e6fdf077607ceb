import { useRef, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { useServerData } from '../../services/useServerData';
import { toast } from '../../store/toast.store';
import { confirmAsync } from '../../theme/dialogs/confirmAsync';
import { limitText } from '../limits/limitText';
import { centsFromInput, lossHistoryLines } from '../limits/losses';
import { comesTo, tellOfLimit, type OwnLimit } from '../limits/ownLimit';
import { changeErrorText, changeForSure } from '../model/changeForSure';
import { startPause } from '../model/pauses';
import { useProtection } from '../model/useProtection';
import { readProtection, type LossPeriod } from '../paidPlayProtection';
import { holdProtection, refreshProtection } from '../protection.store';

const QUIETLY = { tellsOwnErrors: true };

const createDistressKey = () => `mobile-${Date.now()}-${Math.random().toString(36).slice(2, 10)}`;

/** What protects the player, and what they can change of it. */
export function useProtectionControls() {
  const protection = useProtection();
  const history = useServerData('/responsible-play/summary', lossHistoryLines, QUIETLY);
  /** A field that is not among them shows what holds. */
  const [typed, setTyped] = useState<Partial<Record<LossPeriod, string>>>({});
  const { isBusy, run } = useSingleRequest();
  /** Stays until the signal has arrived, so that none counts twice. */
  const distressKey = useRef<string | null>(null);

  const attempt = (request: () => Promise<void>, failureText: string) =>
    run(request, (failure) => toast.error(changeErrorText(failure, failureText)));

  const saveLossLimit = (period: LossPeriod, limitCents: number | null) =>
    attempt(async () => {
      const changed = await changeForSure({
        send: () => api.patch('/responsible-play/loss-limits', { period, limitCents }, QUIETLY),
        read: readProtection,
        findOut: refreshProtection,
        isDone: ({ lossLimits }) => comesTo(lossLimits[period], limitCents),
      });
      holdProtection(changed);
      setTyped((others) => ({ ...others, [period]: undefined }));
      const { active, pendingFrom } = changed.lossLimits[period];
      const isPutOff = limitCents !== null && limitCents !== active;
      tellOfLimit(
        { pendingFrom: pendingFrom || (isPutOff ? '24 horas' : '') },
        limitCents === null ? 'Remoção do limite registrada.' : 'Limite atualizado.',
      );
    }, 'Não foi possível salvar o limite.');

  const lossLimitField = (period: LossPeriod, { active }: OwnLimit) => {
    const value = typed[period] ?? limitText(active === null ? null : active / 100);
    const limitCents = centsFromInput(value);
    return {
      value,
      isChanged: limitCents !== active,
      isBusy,
      onChangeText: (text: string) => setTyped((others) => ({ ...others, [period]: text })),
      onSave: () => {
        if (limitCents === undefined) toast.error('Informe o limite em reais.');
        else void saveLossLimit(period, limitCents);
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
      holdProtection(await startPause(hours));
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
      await api.post('/responsible-play/distress', body, QUIETLY);
      distressKey.current = null;
      toast.success(
        'Sinal registrado. Não é mensagem nem chat — procure os recursos de apoio se precisar falar agora.',
      );
      await Promise.all([refreshProtection(), history.reload()]);
      setTyped({});
    }, 'Não foi possível registrar o sinal.');

  return { protection, history, isBusy, lossLimitField, pause, signalDistress };
}

export type ProtectionControls = ReturnType<typeof useProtectionControls>;
