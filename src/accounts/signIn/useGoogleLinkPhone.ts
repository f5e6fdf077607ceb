/*
 * Runs one form with two endings, chosen by `skipPhone`. With it, the account is completed at once
 * and its session opened; without it, a code is sent to the phone and the typed data travels on to
 * the code screen as route parameters. Form and nickname check lean on each other: the check
 * follows the nickname in the form, and the form's callbacks read the check's latest result.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useForm, type Form } from '../../forms/useForm';
import { openRoute } from '../../navigation/navigationRef';
import type { GoogleLinkPhoneParams } from '../../navigation/routes';
import { getStoredReferralCode } from '../../referral/referralCapture';
import { clampReferralCodeInput, normalizeReferralCode } from '../../referral/referralCode';
import { api } from '../../services/api';
import { getApiErrorCode } from '../../services/apiErrors';
import type { AuthSession } from '../../store/userRecord';
import { getStoredAcquisition } from '../../utils/acquisition';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { formatPhone, internationalPhone } from '../../utils/phone';
import { serverErrorText } from '../../utils/serverErrorText';
import { navigateAfterAuth, openAuthSession } from './authSession';
import { CAPTCHA_MISSING_MESSAGE, useOptionalCaptcha } from '../useCaptcha';
import {
  clampNicknameInput,
  NICKNAME_CHECKING,
  NICKNAME_NOT_ALLOWED_CODE,
  NICKNAME_NOT_ALLOWED_MESSAGE,
  nicknameCheckText,
  normalizeNickname,
} from '../nickname/nickname';
import { useNicknameCheck } from '../nickname/useNicknameCheck';
import { checkGoogleLinkForm } from './googleLinkForm';

type Field = 'nickname' | 'phone' | 'referralCode' | 'stateUf';
type Typed = Record<Field, string>;

/** Finishes an account for which Google or Apple has vouched and that still lacks something. */
export function useGoogleLinkPhone(params: Partial<GoogleLinkPhoneParams>) {
  const { pendingToken, skipPhone = false } = params;
  // Any value but 'apple', a missing one included, counts as Google.
  const provider = params.provider === 'apple' ? 'apple' : 'google';
  const navigation = useNavigation();
  // Only the ending without a phone sends a captcha token, hence the argument.
  const captcha = useOptionalCaptcha(skipPhone);

  const form: Form<Field> = useForm({
    start: { nickname: '', phone: '', referralCode: '', stateUf: '' },
    masks: { nickname: clampNicknameInput, phone: formatPhone, referralCode: clampReferralCodeInput },
    // This callback and `explain` use constants declared further down. That works because they run
    // after the render has assigned them; calling them while useForm itself runs would throw.
    check: ({ nickname, phone, stateUf }) => {
      const found = checkGoogleLinkForm({ nickname, nicknameCheck, phone, skipPhone, stateUf });
      // Faults in the fields come first; the captcha is mentioned only when there are none.
      if (Object.keys(found).length > 0) return found;
      return { general: captcha.isMissing ? CAPTCHA_MISSING_MESSAGE : '' };
    },
    send: (typed) => (skipPhone ? completeAccount(typed) : sendPhoneCode(typed)),
    explain: (failure) => {
      // A Turnstile token can be checked only once, so another try after a failure needs a new
      // one.
      captcha.reset();
      if (getApiErrorCode(failure) !== NICKNAME_NOT_ALLOWED_CODE)
        return serverErrorText(failure, 'Erro ao enviar código. Tente novamente.');
      // This refusal concerns the nickname, so the server's words are handed to the nickname
      // check.
      return blockNickname(getApiErrorMessage(failure, NICKNAME_NOT_ALLOWED_MESSAGE));
    },
  });
  const { blockNickname, ...nicknameCheck } = useNicknameCheck(form.values.nickname);

  // Taken out of the form so that the effect depends on this function alone and not on an object
  // that changes with typing.
  const { fill } = form;
  useEffect(() => {
    // The code of the link that led the player here, unless they have typed another.
    void getStoredReferralCode().then((code) => {
      // The stored code arrives later, so the callback looks at the field as it is by then: an
      // empty one takes the code, a filled one keeps its text.
      if (code) fill(({ referralCode }) => ({ referralCode: referralCode || code }));
    });
  }, [fill]);

  // Shared by both endings, so the server gets the same normalized values whether or not a phone
  // is asked for.
  const account = ({ nickname, referralCode, stateUf }: Typed) => ({
    nickname: normalizeNickname(nickname),
    state_uf: stateUf,
    referralCode: normalizeReferralCode(referralCode) ?? undefined,
  });

  async function sendPhoneCode(typed: Typed): Promise<void> {
    const phone = internationalPhone(typed.phone);
    await api.post('/auth/oauth/phone/otp', { pendingToken, phone, provider }, { tellsOwnErrors: true });
    // The answer may come after the player has left this screen; the code screen must not open
    // over another one.
    if (!navigation.isFocused()) return;
    // The token travels under a name that tells the provider, since the provider itself is not
    // among the parameters.
    const tokenName = provider === 'apple' ? 'applePendingToken' : 'googlePendingToken';
    openRoute('OTPVerification', { phone, ...account(typed), [tokenName]: pendingToken });
  }

  async function completeAccount(typed: Typed): Promise<void> {
    const { data } = await api.post<AuthSession>(`/auth/${provider}/complete`, {
      pendingToken,
      ...account(typed),
      acquisition: getStoredAcquisition(),
      turnstileToken: captcha.token,
    });
    // Whoever has left meanwhile may be signing in as someone else.
    if (!navigation.isFocused()) return;
    openAuthSession(data);
    await navigateAfterAuth(navigation);
  }

  // What was said about waiting is over with the answer.
  const isOutdated = form.errors.nickname === NICKNAME_CHECKING && nicknameCheck.status !== 'checking';

  // For the nickname, an error from the form wins over the running commentary of the check, unless
  // it is outdated.
  return {
    ...form,
    nicknameStatus: nicknameCheck.status,
    nicknameError:
      (!isOutdated && form.errors.nickname) ||
      nicknameCheckText(nicknameCheck, form.values.nickname, 'Não foi possível verificar agora'),
    captcha: captcha.challenge,
    canContinue: !captcha.isMissing,
  };
}
