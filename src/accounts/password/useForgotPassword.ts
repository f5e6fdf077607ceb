import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { serverErrorText } from '../../utils/serverErrorText';

/** Says the same whether or not the address has an account. */
export function useForgotPassword() {
  const [email, setEmail] = useState('');
  const [error, setError] = useState('');
  const [isSent, setIsSent] = useState(false);
  const { isBusy, run } = useSingleRequest();

  const send = async () => {
    const address = email.trim();
    setError(address ? '' : 'Digite seu e-mail');
    if (!address) return;
    await run(
      async () => {
        await api.post('/auth/forgot-password', { email: address });
        setIsSent(true);
      },
      (failure) => setError(serverErrorText(failure, 'Erro ao enviar. Tente novamente.')),
    );
  };

  return {
    email,
    typeEmail: (text: string) => {
      setError('');
      setEmail(text);
    },
    error,
    isSending: isBusy,
    isSent,
    send,
  };
}
