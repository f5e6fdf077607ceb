import { useRef } from 'react';
import { CODE_LENGTH } from '../../forms/codeLength';
import { useForm } from '../../forms/useForm';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { mayHaveActed } from '../../services/apiErrors';
import { keyForContent, type ContentKey } from '../../services/idempotencyKeys';
import { toast } from '../../store/toast.store';
import { confirmAsync } from '../../theme/dialogs/confirmAsync';
import { digitsOf } from '../../utils/digitsOf';
import { signOut } from '../../frame/signOut';
import { textOr } from './accountSecurity';
import type { AccountSecurity } from './useAccountSecurity';

interface ConfirmReply {
  closed?: unknown;
  message?: unknown;
}

const createPayoutKey = () => `close-wd-${Date.now()}-${Math.random().toString(36).slice(2, 10)}`;

async function leaveClosedAccount(): Promise<void> {
  toast.success('Conta encerrada.');
  await signOut();
}

export const CLOSURE_QUESTION =
  'Se mudar de ideia, é só entrar de novo em até 180 dias: tudo volta, menos o bônus. Antes de concluir, você saca o saldo real que restar.';

/** A code closes an empty account at once. Otherwise it opens a window for withdrawing the rest. */
export function useAccountClosure(security: Pick<AccountSecurity, 'requests' | 'hasPin' | 'loadStatus'>) {
  const { requests, hasPin, loadStatus } = security;
  const question = useSingleRequest();
  const payout = useRef<ContentKey | null>(null);

  const form = useForm({
    start: { pin: '', code: '' },
    send: async ({ pin, code }) => {
      const body = { otp: digitsOf(code), ...(hasPin && { pin }) };
      const { data } = await api.post<ConfirmReply | null>('/auth/account/close/confirm', body);
      if (data?.closed === true) return leaveClosedAccount();
      toast.success(textOr(data?.message, 'Encerramento autorizado. Saque o saldo restante e conclua.'));
      await loadStatus();
    },
    byToast: true,
    requests,
  });
  const { pin } = form.values;

  const requestCloseOtp = () =>
    question.run(async () => {
      const isSure = await confirmAsync('Encerrar conta', CLOSURE_QUESTION, 'Continuar');
      if (!isSure) return;
      await form.run(async () => {
        await api.post('/auth/account/close/request', hasPin ? { pin } : {});
        toast.success('Código enviado ao seu telefone.');
      });
    });

  const finalWithdraw = async () => {
    if (pin.length !== CODE_LENGTH)
      return form.showErrors({ general: 'Informe seu PIN de saque (6 dígitos).' });
    await form.run(async () => {
      payout.current = keyForContent(payout.current, pin, createPayoutKey);
      try {
        const body = { pin, idempotencyKey: payout.current.key };
        await api.post('/auth/account/close/final-withdraw', body);
        payout.current = null;
      } catch (failure) {
        if (!mayHaveActed(failure)) {
          payout.current = null;
          throw failure;
        }
        void loadStatus();
        throw new Error(
          'A conexão caiu e não sabemos se o saque foi pedido. Você pode repetir: ele não sai duas vezes.',
        );
      }
      toast.success('Saque final solicitado. Aguarde a confirmação.');
      await loadStatus();
    });
  };

  const completeClose = () =>
    form.run(async () => {
      await api.post('/auth/account/close/complete');
      await leaveClosedAccount();
    });

  return { ...form, requestCloseOtp, finalWithdraw, completeClose };
}
