import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { replaceByRoute } from '../../navigation/navigationRef';
import { api } from '../../services/api';
import { SESSION_EXPIRED_MESSAGE } from '../../services/apiErrors';
import type { AuthSession } from '../../store/userRecord';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { finishVerifiedSession, navigateAfterAuth } from '../signIn/authSession';
import { OTP_CELL_COUNT } from '../codes/codeCellRules';
import { useCodeCells } from '../codes/useCodeCells';
import {
  clearReactivationRequestTokenSession,
  getReactivationRequestTokenSession,
  requestAccountReactivationByEmail,
} from './accountReactivation';

const RESEND_WAIT_MS = 300_000;

export function useAccountReactivationCode(codeAlreadySent: boolean) {
  const navigation = useNavigation();
  const hasToken = getReactivationRequestTokenSession() !== null;
  const [sentAt, setSentAt] = useState(() => (codeAlreadySent && hasToken ? Date.now() : null));
  const [error, setError] = useState('');
  const code = useCodeCells(() => setError(''));
  const { isBusy, run } = useSingleRequest();
  // Two taps can come before the link is drawn disabled.
  const sending = useRef(false);

  const sendCode = useCallback(async (failureText: string) => {
    const token = getReactivationRequestTokenSession();
    if (!token || sending.current) return;
    sending.current = true;
    setError('');
    try {
      await requestAccountReactivationByEmail(token);
      setSentAt(Date.now());
    } catch {
      setError(failureText);
    } finally {
      sending.current = false;
    }
  }, []);

  useEffect(() => {
    if (!codeAlreadySent) void sendCode('Não foi possível enviar o código agora. Tente novamente.');
  }, [codeAlreadySent, sendCode]);

  const openSession = async (reactivationRequestToken: string, typed: string) => {
    const { data } = await api.post<AuthSession>('/auth/account/reactivate/email/confirm', {
      reactivationRequestToken,
      code: typed,
    });
    // Whoever has left meanwhile may be signing in as someone else.
    if (!navigation.isFocused()) return;
    await finishVerifiedSession(navigation, data, (user) => {
      if (user.profile_complete === true) return navigateAfterAuth(navigation);
      navigation.dispatch(replaceByRoute('Register', { completeProfile: true }));
    });
    clearReactivationRequestTokenSession();
  };

  const confirm = async () => {
    const typed = code.readCode();
    const token = getReactivationRequestTokenSession();
    if (typed.length < OTP_CELL_COUNT) return setError('Digite os 6 dígitos do código');
    if (!token) return setError(SESSION_EXPIRED_MESSAGE);
    setError('');
    await run(
      () => openSession(token, typed),
      (failure) => setError(getApiErrorMessage(failure, 'Código inválido ou expirado.')),
    );
  };

  return {
    cells: code.field,
    // The token is lost with a reload of the page; no code can help then.
    error: error || (hasToken ? '' : SESSION_EXPIRED_MESSAGE),
    notice: sentAt === null ? '' : 'Enviamos um código para seu e-mail.',
    isConfirming: isBusy,
    confirm,
    canResend: hasToken,
    resendReadyAt: sentAt === null ? 0 : sentAt + RESEND_WAIT_MS,
    resend: () => sendCode('Aguarde alguns minutos antes de pedir outro código.'),
    leave: () => {
      clearReactivationRequestTokenSession();
      navigation.dispatch(replaceByRoute('Login'));
    },
  };
}
