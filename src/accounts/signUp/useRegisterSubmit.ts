import { StackActions, useNavigation, type NavigationProp } from '@react-navigation/native';
import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import type { RouteParams } from '../../navigation/routes';
import { api } from '../../services/api';
import { getApiErrorCode } from '../../services/apiErrors';
import { tryRefreshUser } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { navigateAfterAuth, openAuthSession, opensSession } from '../signIn/authSession';
import { CAPTCHA_MISSING_MESSAGE, type useCaptcha } from '../useCaptcha';
import { NICKNAME_NOT_ALLOWED_CODE, NICKNAME_NOT_ALLOWED_MESSAGE } from '../nickname/nickname';
import { explainRefusedEntry } from '../reactivation/accountReactivation';
import type { AccountClosedPayload } from '../reactivation/closedAccount';
import { checkRegisterForm } from './checkRegisterForm';
import { leaveCompletedProfile } from './leaveCompletedProfile';
import { getRegisterErrorMessage } from './registerErrors';
import type { RegisterField } from './registerForm';
import type { RegisterForm } from './registerFormStore';
import {
  buildProfileCompletionRequest,
  buildRegisterRequest,
  createRegisterKeyHolder,
  type RegisterReply,
} from './registerRequests';
import type { useSignUpFeatures } from './useSignUpFeatures';

interface RegisterSubmit {
  form: RegisterForm;
  isCompletion: boolean;
  shown: readonly RegisterField[];
  features: ReturnType<typeof useSignUpFeatures>;
  captcha: ReturnType<typeof useCaptcha>;
}

const SIGNED_UP = 'Conta criada! Confirme seu e-mail para jogar partidas grátis.';

/** The server's remarks on what it has saved. */
function warningsOf(reply: unknown): string {
  const warnings = (reply as { profile_warnings?: unknown } | null)?.profile_warnings;
  if (!Array.isArray(warnings)) return '';
  return warnings
    .map((warning: { message?: string } | null) => warning?.message)
    .filter(Boolean)
    .join(' ');
}

export function useRegisterSubmit({ form, isCompletion, shown, features, captcha }: RegisterSubmit) {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  const [registerKey] = useState(createRegisterKeyHolder);
  const [closedAccount, setClosedAccount] = useState<AccountClosedPayload | null>(null);
  const { isBusy, run } = useSingleRequest();

  const signUp = async () => {
    const request = buildRegisterRequest(form.getState(), !features.progressivePhoneVerification);
    const { data } = await api.post<RegisterReply>(
      '/auth/register',
      { ...request, turnstileToken: captcha.token },
      { headers: { 'Idempotency-Key': registerKey.keyFor(request) } },
    );
    registerKey.drop();
    if (opensSession(data)) {
      openAuthSession(data);
      toast.success(SIGNED_UP);
      return navigateAfterAuth(navigation);
    }
    const { phone, phoneMasked, pendingToken } = data;
    const params = { phone, phoneMasked, emailRegisterPendingToken: pendingToken };
    navigation.dispatch(StackActions.push('OTPVerification', params));
  };

  const completeProfile = async () => {
    const request = buildProfileCompletionRequest(form.getState(), shown);
    const { data } = await api.put('/auth/profile', request);
    const warnings = warningsOf(data);
    if (warnings) toast.info(warnings);
    await tryRefreshUser();
    await leaveCompletedProfile(navigation);
  };

  const explain = async (failure: unknown) => {
    if (getApiErrorCode(failure) === NICKNAME_NOT_ALLOWED_CODE)
      return form.showErrors({ nickname: getApiErrorMessage(failure, NICKNAME_NOT_ALLOWED_MESSAGE) });
    const refusal = await explainRefusedEntry(failure, navigation, getRegisterErrorMessage);
    // Beside the panel the server's own words say more than the panel's a second time.
    const general = refusal.error && refusal.closedAccount ? getRegisterErrorMessage(failure) : refusal.error;
    form.showErrors({ general });
    setClosedAccount(refusal.closedAccount);
  };

  const submit = async () => {
    // The keyboard sends too, whatever the button says.
    if (features.hasFailed) return features.load();
    if (features.isLoading || isBusy) return;
    setClosedAccount(null);
    const errors = checkRegisterForm({ ...form.getState(), isCompletion }, shown);
    form.showErrors(errors);
    if (Object.keys(errors).length > 0) return;
    if (captcha.isMissing) return form.showErrors({ general: CAPTCHA_MISSING_MESSAGE });

    await run(async () => {
      try {
        await (isCompletion ? completeProfile() : signUp());
      } finally {
        // Its token served for this one request.
        captcha.reset();
      }
    }, explain);
  };

  return { submit, isSubmitting: isBusy, closedAccount };
}
