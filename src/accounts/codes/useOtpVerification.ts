import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { replaceByRoute } from '../../navigation/navigationRef';
import type { OtpVerificationParams } from '../../navigation/routes';
import { getStoredReferralCode } from '../../referral/referralCapture';
import { normalizeReferralCode } from '../../referral/referralCode';
import { api } from '../../services/api';
import type { AuthSession } from '../../store/userRecord';
import { getStoredAcquisition } from '../../utils/acquisition';
import { getApiErrorMessage, isServiceUnavailableError } from '../../utils/getApiErrorMessage';
import { finishVerifiedSession, navigateAfterAuth } from '../signIn/authSession';
import { CAPTCHA_MISSING_MESSAGE, useOptionalCaptcha } from '../useCaptcha';
import { handleAccountClosedAuthError } from '../reactivation/accountReactivation';
import { OTP_CELL_COUNT } from './codeCellRules';
import { isOAuthOtpFlow, otpResendRequest, otpVerifyRequest } from './otpFlows';
import { useCodeCells } from './useCodeCells';

const RESEND_WAIT_MS = 60_000;

/** The code was right, but the phone's account is closed: this opens it again without a second code. */
function reactivationTokenIn(failure: unknown): string | undefined {
  const body = (failure as { response?: { data?: { reactivationToken?: unknown } | null } } | null)?.response
    ?.data;
  return typeof body?.reactivationToken === 'string' ? body.reactivationToken : undefined;
}

export function useOtpVerification(params: OtpVerificationParams) {
  const navigation = useNavigation();
  const captcha = useOptionalCaptcha(isOAuthOtpFlow(params));
  const [error, setError] = useState('');
  const code = useCodeCells(() => setError(''));
  const [resendReadyAt, setResendReadyAt] = useState(() => Date.now() + RESEND_WAIT_MS);
  const verification = useSingleRequest();
  const resend = useSingleRequest();

  const explain = (failure: unknown, fallback: string) => setError(getApiErrorMessage(failure, fallback));

  const openSession = async (path: string, body: object) => {
    const { data } = await api.post<AuthSession>(path, body);
    // Whoever has left meanwhile may be signing in as someone else.
    if (!navigation.isFocused()) return;
    await finishVerifiedSession(navigation, data, (user) => {
      if (params.emailRegisterPendingToken || user.profile_complete === true)
        return navigateAfterAuth(navigation);
      navigation.dispatch(replaceByRoute('Register', { phone: params.phone }));
    });
  };

  const sendCode = async (otp: string) => {
    const referralCode = normalizeReferralCode(params.referralCode) ?? (await getStoredReferralCode());
    const { path, body } = otpVerifyRequest(params, {
      otp,
      turnstileToken: captcha.token,
      acquisition: getStoredAcquisition(),
      referralCode: referralCode ?? undefined,
    });
    await openSession(path, body);
  };

  /** Whether the account was closed and its reactivation has taken over. */
  const reactivateClosedAccount = async (failure: unknown): Promise<boolean> => {
    const reactivationToken = reactivationTokenIn(failure);
    try {
      if (!reactivationToken) return (await handleAccountClosedAuthError(failure, navigation)).handled;
      await openSession('/auth/account/reactivate', { reactivationToken });
    } catch (refusal) {
      explain(
        refusal,
        reactivationToken
          ? 'Não foi possível reativar a conta.'
          : 'Não foi possível enviar o código de reativação.',
      );
    }
    return true;
  };

  const handleRefusal = async (failure: unknown) => {
    if (!navigation.isFocused() || (await reactivateClosedAccount(failure))) return;
    if (isServiceUnavailableError(failure))
      return explain(failure, 'Serviço temporariamente indisponível. Tente novamente.');
    captcha.reset();
    explain(failure, 'Código inválido ou expirado');
    code.clear();
  };

  const handleVerify = async () => {
    const otp = code.readCode();
    if (otp.length < OTP_CELL_COUNT) return setError('Digite todos os 6 dígitos');
    if (captcha.isMissing) return setError(CAPTCHA_MISSING_MESSAGE);
    setError('');
    await verification.run(() => sendCode(otp), handleRefusal);
  };

  const handleResend = () =>
    resend.run(
      async () => {
        const { path, body } = otpResendRequest(params);
        await api.post(path, body);
        setResendReadyAt(Date.now() + RESEND_WAIT_MS);
        setError('');
        if (navigation.isFocused()) code.clear();
      },
      (failure) =>
        explain(
          failure,
          isServiceUnavailableError(failure)
            ? 'Serviço de SMS indisponível. Tente novamente em instantes.'
            : 'Erro ao reenviar código',
        ),
    );

  return {
    cells: code.field,
    error,
    captcha: captcha.challenge,
    canVerify: code.isComplete && !captcha.isMissing,
    isVerifying: verification.isBusy,
    handleVerify,
    resendReadyAt,
    handleResend,
  };
}
