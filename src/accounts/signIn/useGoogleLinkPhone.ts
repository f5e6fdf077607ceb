import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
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
import { navigateAfterAuth, openAuthSession } from '../authSession';
import { CAPTCHA_MISSING_MESSAGE, useOptionalCaptcha } from '../captcha/useCaptcha';
import {
  clampNicknameInput,
  NICKNAME_CHECKING,
  NICKNAME_NOT_ALLOWED_CODE,
  NICKNAME_NOT_ALLOWED_MESSAGE,
  nicknameCheckText,
  normalizeNickname,
} from '../nickname/nickname';
import { useNicknameCheck } from '../nickname/useNicknameCheck';
import { checkGoogleLinkForm, type GoogleLinkErrors } from './googleLinkForm';

/** The code of the link that led the player here, until they type another. */
function useReferralField() {
  const [stored, setStored] = useState('');
  const [typed, setTyped] = useState<string | null>(null);
  useEffect(() => {
    void getStoredReferralCode().then((code) => setStored(code ?? ''));
  }, []);
  const typeReferralCode = (text: string) => setTyped(clampReferralCodeInput(text));
  return [typed ?? stored, typeReferralCode] as const;
}

/** Finishes an account for which Google or Apple has vouched and that still lacks something. */
export function useGoogleLinkPhone(params: Partial<GoogleLinkPhoneParams>) {
  const { pendingToken, skipPhone = false } = params;
  const provider = params.provider === 'apple' ? 'apple' : 'google';
  const navigation = useNavigation();
  const [nickname, setNickname] = useState('');
  const [phone, setPhone] = useState('');
  const [stateUf, setStateUf] = useState('');
  const [referralText, typeReferralCode] = useReferralField();
  const [errors, setErrors] = useState<GoogleLinkErrors>({});
  const { isBusy, run } = useSingleRequest();
  const { blockNickname, ...nicknameCheck } = useNicknameCheck(nickname);
  const captcha = useOptionalCaptcha(skipPhone);

  const account = () => ({
    nickname: normalizeNickname(nickname),
    state_uf: stateUf,
    referralCode: normalizeReferralCode(referralText) ?? undefined,
  });

  const sendPhoneCode = async () => {
    const number = internationalPhone(phone);
    await api.post('/auth/oauth/phone/otp', { pendingToken, phone: number, provider });
    if (!navigation.isFocused()) return;
    const tokenName = provider === 'apple' ? 'applePendingToken' : 'googlePendingToken';
    openRoute('OTPVerification', { phone: number, ...account(), [tokenName]: pendingToken });
  };

  const completeAccount = async () => {
    const { data } = await api.post<AuthSession>(`/auth/${provider}/complete`, {
      pendingToken,
      ...account(),
      acquisition: getStoredAcquisition(),
      turnstileToken: captcha.token,
    });
    // Whoever has left meanwhile may be signing in as someone else.
    if (!navigation.isFocused()) return;
    openAuthSession(data);
    await navigateAfterAuth(navigation);
  };

  const explain = (failure: unknown) => {
    captcha.reset();
    if (getApiErrorCode(failure) === NICKNAME_NOT_ALLOWED_CODE)
      return blockNickname(getApiErrorMessage(failure, NICKNAME_NOT_ALLOWED_MESSAGE));
    setErrors({ general: serverErrorText(failure, 'Erro ao enviar código. Tente novamente.') });
  };

  const handleContinue = async () => {
    const found = checkGoogleLinkForm({ nickname, nicknameCheck, phone, skipPhone, stateUf });
    setErrors(found);
    if (Object.keys(found).length > 0) return;
    if (captcha.isMissing) return setErrors({ general: CAPTCHA_MISSING_MESSAGE });
    await run(skipPhone ? completeAccount : sendPhoneCode, explain);
  };

  /** A changed entry takes back what was said of the form as a whole. */
  const changeErrors = (changes: GoogleLinkErrors = {}) =>
    setErrors((current) => ({ ...current, general: undefined, ...changes }));
  // What was said about waiting is over with the answer.
  const isOutdated = errors.nickname === NICKNAME_CHECKING && nicknameCheck.status !== 'checking';

  return {
    nickname,
    typeNickname: (text: string) => {
      const { value, error } = clampNicknameInput(text);
      setNickname(value);
      changeErrors({ nickname: error });
    },
    nicknameStatus: nicknameCheck.status,
    nicknameError:
      (!isOutdated && errors.nickname) ||
      nicknameCheckText(nicknameCheck, nickname, 'Não foi possível verificar agora'),
    phone,
    typePhone: (text: string) => {
      setPhone(formatPhone(text));
      changeErrors({ phone: '' });
    },
    referralText,
    typeReferralCode,
    stateUf,
    chooseState: (uf: string) => {
      setStateUf(uf);
      changeErrors();
    },
    phoneError: errors.phone,
    generalError: errors.general,
    captcha: captcha.challenge,
    isSending: isBusy,
    canContinue: !captcha.isMissing,
    handleContinue,
  };
}
