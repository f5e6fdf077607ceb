import { useEffect, useRef, useState } from 'react';
import { signOut } from '../../frame/signOut';
import { CODE_LENGTH } from '../../forms/codeLength';
import { useForm } from '../../forms/useForm';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { tryRefreshUser, useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { confirmAsync } from '../../theme/dialogs/confirmAsync';
import { digitsOf } from '../../utils/digitsOf';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';

/** Reais, as they are now: money may have come since the screen has, and it would be lost. */
async function findBalance(): Promise<number> {
  if (!(await tryRefreshUser({ tellsOwnErrors: true })))
    throw new Error('Não conseguimos conferir seu saldo, e nada foi excluído. Tente de novo.');
  return Number(useAuthStore.getState().user?.wallet?.real_balance) || 0;
}

/** Ends the account for good, in two steps: a code goes to its phone, and comes back. */
export function useAccountDeletion() {
  const requests = useSingleRequest();
  const questions = useSingleRequest();
  const [isCodeSent, setIsCodeSent] = useState(false);

  /** Money that would be lost. */
  const [balance, setBalance] = useState<{ reais: number } | null>(null);
  /** Reais that the player has agreed to lose. */
  const given = useRef(0);
  useEffect(() => void tryRefreshUser(), []);

  const tellFailure = (failure: unknown) =>
    toast.error(getApiErrorMessage(failure, 'Falha ao solicitar exclusão. Tente novamente.'));

  const sendCode = () =>
    requests.run(async () => {
      await api.delete('/auth/account');
      setIsCodeSent(true);
      toast.info('Enviamos um código por SMS. Digite-o abaixo para confirmar a exclusão.');
    }, tellFailure);

  const ask = async () => {
    const reais = await findBalance();
    if (reais > 0) return setBalance({ reais });
    const isSure = await confirmAsync(
      'Excluir Conta',
      'Tem certeza? Esta ação é irreversível. Seus dados serão removidos permanentemente e seu saldo restante será perdido.',
      'Excluir minha conta',
    );
    if (!isSure) return;
    given.current = 0;
    await sendCode();
  };

  const confirmation = useForm({
    start: { code: '' },
    masks: { code: (text) => digitsOf(text).slice(0, CODE_LENGTH) },
    check: ({ code }) => ({
      general: code.length === CODE_LENGTH ? '' : 'Digite o código de 6 dígitos recebido por SMS.',
    }),
    send: async ({ code }) => {
      const reais = await findBalance();
      if (reais > given.current) return setBalance({ reais });
      await api.post('/auth/account/confirm-deletion', { otp: code });
      toast.success('Conta excluída com sucesso.');
      await signOut();
    },
    explain: (failure) => getApiErrorMessage(failure, 'Código inválido. Tente novamente.'),
    byToast: true,
    requests,
  });

  return {
    isBusy: requests.isBusy,
    isAsking: questions.isBusy,
    isCodeSent,
    ask: () => questions.run(ask, tellFailure),
    /** Of the question whether real money is to be lost. */
    balanceQuestion: {
      balance,
      onClose: () => setBalance(null),
      onDelete: () => {
        given.current = balance?.reais ?? 0;
        // The code before was for less.
        confirmation.reset();
        void sendCode();
      },
    },
    confirmation,
  };
}
