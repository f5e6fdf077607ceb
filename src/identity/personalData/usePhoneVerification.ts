import { useState } from 'react';
import { CAPTCHA_MISSING_MESSAGE, useOptionalCaptcha } from '../../accounts/useCaptcha';
import { CODE_LENGTH } from '../../forms/codeLength';
import { useForm } from '../../forms/useForm';
import { api } from '../../services/api';
import { getApiErrorCode } from '../../services/apiErrors';
import { toast } from '../../store/toast.store';
import { digitsOf } from '../../utils/digitsOf';
import { formatPhone, internationalPhone, LOCAL_PHONE_DIGITS, localPhoneDigits } from '../../utils/phone';
import { serverErrorText } from '../../utils/serverErrorText';

/** The service takes no such code any more, however it is typed. */
const ENDED_CODES: readonly (string | undefined)[] = ['CODE_LOCKED', 'CODE_EXPIRED'];

const OWN_ERRORS = { tellsOwnErrors: true };

/** First the number, which is locked from then on, then the code that was sent to it. */
export function usePhoneVerification(onVerified: () => Promise<void>) {
  const [isCodeSent, setIsCodeSent] = useState(false);
  const captcha = useOptionalCaptcha(true);

  const checkPhone = (phone: string) => {
    if (localPhoneDigits(phone).length < LOCAL_PHONE_DIGITS)
      return { phone: 'Digite um celular válido com DDD' };
    return { general: captcha.isMissing ? CAPTCHA_MISSING_MESSAGE : '' };
  };

  /** The number is still there, and can be changed. */
  const startAgain = () => {
    captcha.reset();
    setIsCodeSent(false);
    form.fill(() => ({ code: '' }));
    form.showErrors({});
  };

  const form = useForm({
    start: { phone: '', code: '' },
    masks: { phone: formatPhone, code: digitsOf },
    check: ({ phone, code }) => {
      if (!isCodeSent) return checkPhone(phone);
      return { code: code.length === CODE_LENGTH ? '' : 'Digite o código de 6 dígitos' };
    },
    send: async ({ phone: typed, code }) => {
      const phone = internationalPhone(typed);
      if (isCodeSent) {
        await api.post('/auth/phone/verify/confirm', { phone, otp: code }, OWN_ERRORS);
        toast.success('Telefone verificado');
        return onVerified();
      }
      const { token: turnstileToken } = captcha;
      await api.post('/auth/phone/verify/start', { phone, turnstileToken }, OWN_ERRORS);
      setIsCodeSent(true);
      toast.success('Código enviado por SMS');
    },
    explain: (failure) => {
      if (isCodeSent) {
        const text = serverErrorText(failure, 'Código inválido ou expirado');
        if (!ENDED_CODES.includes(getApiErrorCode(failure))) return { code: text };
        startAgain();
        return { phone: text };
      }
      captcha.reset();
      return { phone: serverErrorText(failure, 'Não foi possível enviar o código') };
    },
  });

  return { form, captcha, isCodeSent, startAgain };
}
