import { useState } from 'react';
import { useForm } from '../../forms/useForm';
import { api } from '../../services/api';
import { serverErrorText } from '../../utils/serverErrorText';

/** Says the same whether or not the address has an account. */
export function useForgotPassword() {
  const [isSent, setIsSent] = useState(false);
  const form = useForm({
    start: { email: '' },
    check: ({ email }) => ({ email: email.trim() ? '' : 'Digite seu e-mail' }),
    send: async ({ email }) => {
      await api.post('/auth/forgot-password', { email: email.trim() });
      setIsSent(true);
    },
    explain: (failure) => ({ email: serverErrorText(failure, 'Erro ao enviar. Tente novamente.') }),
  });
  return { ...form, isSent };
}
