import type { OtpVerificationParams } from '../../navigation/routes';

/** The flow is told by what the screen was opened with. */
type Params = OtpVerificationParams;

interface OtpRequest {
  path: string;
  body: Record<string, string | undefined>;
}

interface TypedOtp {
  otp: string;
  turnstileToken?: string;
  /** Where a new player comes from. */
  acquisition?: string;
  referralCode?: string;
}

function oauthAccount({ applePendingToken, googlePendingToken }: Params) {
  if (applePendingToken) return { provider: 'apple', pendingToken: applePendingToken };
  return googlePendingToken ? { provider: 'google', pendingToken: googlePendingToken } : null;
}

export const isOAuthOtpFlow = (params: Params): boolean => oauthAccount(params) !== null;

export function otpVerifyRequest(params: Params, typed: TypedOtp): OtpRequest {
  const { phone, emailRegisterPendingToken, nickname, state_uf } = params;
  const { otp, turnstileToken, ...origin } = typed;
  if (params.accountReactivation) return { path: '/auth/account/reactivate', body: { phone, otp } };
  if (emailRegisterPendingToken)
    return { path: '/auth/register/complete', body: { pendingToken: emailRegisterPendingToken, otp } };
  const account = oauthAccount(params);
  if (!account) return { path: '/auth/otp/verify', body: { phone, otp, ...origin } };
  const profile = { nickname: nickname || undefined, state_uf: state_uf || undefined };
  return {
    path: `/auth/${account.provider}/complete`,
    body: { pendingToken: account.pendingToken, phone, otp, ...profile, ...origin, turnstileToken },
  };
}

export function otpResendRequest(params: Params): OtpRequest {
  const { phone, accountReactivation, emailRegisterPendingToken } = params;
  const account = oauthAccount(params);
  if (accountReactivation) return { path: '/auth/otp/send', body: { phone } };
  if (emailRegisterPendingToken)
    return { path: '/auth/register/resend', body: { pendingToken: emailRegisterPendingToken } };
  return account
    ? { path: '/auth/oauth/phone/otp', body: { ...account, phone } }
    : { path: '/auth/otp/send', body: { phone } };
}

interface OtpSubtitle {
  text: string;
  /** Where the code went, after the text. */
  phone?: string;
  end?: string;
}

function otpTitle({ accountReactivation, emailRegisterPendingToken }: Params): string {
  if (accountReactivation) return 'Reativar conta';
  return emailRegisterPendingToken ? 'Confirme seu telefone' : 'Verificar SMS';
}

export function otpTexts(params: Params): { title: string; subtitles: OtpSubtitle[] } {
  const { phone, phoneMasked, accountReactivation } = params;
  const subtitles: OtpSubtitle[] = [];
  if (params.emailRegisterPendingToken)
    subtitles.push({ text: 'Enviamos um código para ', phone: phoneMasked || phone });
  if (accountReactivation)
    subtitles.push({ text: 'Esta conta foi encerrada. Confirme o código SMS para reativá-la.' });
  else if (params.legacyPhoneLogin)
    subtitles.push({
      text: 'Se a conta existir só com este celular, enviamos um código para ',
      phone,
      end: '.',
    });
  return { title: otpTitle(params), subtitles };
}
