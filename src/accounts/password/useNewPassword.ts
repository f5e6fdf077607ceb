import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { getApiErrorCode } from '../../services/apiErrors';
import { serverErrorText } from '../../utils/serverErrorText';
import { newPasswordError } from './newPassword';

const SPENT_LINK_CODES: readonly unknown[] = ['LINK_EXPIRED', 'LINK_ALREADY_USED'];
const SPENT_LINK_TEXT = 'Este link venceu ou já foi usado. Peça outro na tela Esqueci a senha.';

/** Sets the password for which the mailed link's token stands. */
export function useNewPassword(token: string | undefined) {
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const [error, setError] = useState('');
  const [isSaved, setIsSaved] = useState(false);
  /** Why the link is of no use any more. */
  const [linkNotice, setLinkNotice] = useState('');
  const { isBusy, run } = useSingleRequest();

  const explain = (failure: unknown) => {
    if (SPENT_LINK_CODES.includes(getApiErrorCode(failure)))
      setLinkNotice(serverErrorText(failure, SPENT_LINK_TEXT));
    else setError(serverErrorText(failure, 'Erro ao redefinir senha.'));
  };

  const save = async () => {
    const passwordError = newPasswordError(password, confirmation);
    setError(passwordError);
    if (passwordError) return;
    await run(async () => {
      await api.post('/auth/reset-password', { token, password });
      setIsSaved(true);
    }, explain);
  };

  const typing = (take: (text: string) => void) => (text: string) => {
    take(text);
    setError('');
  };

  return {
    password,
    typePassword: typing(setPassword),
    confirmation,
    typeConfirmation: typing(setConfirmation),
    error,
    isSaving: isBusy,
    isSaved,
    linkNotice,
    save,
  };
}
