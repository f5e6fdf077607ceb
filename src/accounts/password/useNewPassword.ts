import { useState } from 'react';
import { useForm } from '../../forms/useForm';
import { api } from '../../services/api';
import { getApiErrorCode } from '../../services/apiErrors';
import { serverErrorText } from '../../utils/serverErrorText';
import { newPasswordError } from './newPassword';

const SPENT_LINK_CODES: readonly unknown[] = ['LINK_EXPIRED', 'LINK_ALREADY_USED'];
/** The address bar does not keep the token. */
const RELOADED_TEXT = 'Esta página foi recarregada. Abra de novo o link do e-mail.';
const SPENT_LINK_TEXT = 'Este link venceu ou já foi usado. Peça outro na tela Esqueci a senha.';

/** Sets the password for which the mailed link's token stands. */
export function useNewPassword(token: string | undefined) {
  const [isSaved, setIsSaved] = useState(false);
  /** Why the link is of no use any more. */
  const [linkNotice, setLinkNotice] = useState(token ? '' : RELOADED_TEXT);
  const form = useForm({
    start: { password: '', confirmation: '' },
    check: ({ password, confirmation }) => ({ confirmation: newPasswordError(password, confirmation) }),
    send: async ({ password }) => {
      await api.post('/auth/reset-password', { token, password });
      setIsSaved(true);
    },
    explain: (failure) => {
      if (!SPENT_LINK_CODES.includes(getApiErrorCode(failure)))
        return { confirmation: serverErrorText(failure, 'Erro ao redefinir senha.') };
      return setLinkNotice(serverErrorText(failure, SPENT_LINK_TEXT));
    },
  });
  return { ...form, isSaved, linkNotice };
}
