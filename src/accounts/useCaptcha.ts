import { useCallback, useEffect, useState } from 'react';
import { getAuthFeatures, type AuthFeatures } from './captcha/authFeatures';

type CaptchaFeatures = Pick<AuthFeatures, 'turnstileEnabled' | 'turnstileSiteKey'>;

const OFF: CaptchaFeatures = { turnstileEnabled: false, turnstileSiteKey: '' };

export const CAPTCHA_MISSING_MESSAGE = 'Confirme que você não é um robô para continuar.';

/** One challenge and the token that it gave; a token serves for one request. */
export function useCaptcha({ turnstileEnabled, turnstileSiteKey }: CaptchaFeatures) {
  const [token, setToken] = useState<string | null>(null);
  const [resetKey, setResetKey] = useState(0);

  const reset = useCallback(() => {
    setToken(null);
    setResetKey((key) => key + 1);
  }, []);

  return {
    /** Nothing may be sent before the player has passed. */
    isMissing: turnstileEnabled && !token,
    token: (turnstileEnabled && token) || undefined,
    reset,
    /** For `TurnstileChallenge`, which shows nothing without a key. */
    challenge: { siteKey: turnstileEnabled ? turnstileSiteKey : '', onTokenChange: setToken, resetKey },
  };
}

/** For the screens that go on without a captcha when nobody can say whether there is one. */
export function useOptionalCaptcha(isNeeded: boolean) {
  const [features, setFeatures] = useState(OFF);
  useEffect(() => {
    if (isNeeded) getAuthFeatures().then(setFeatures, () => undefined);
  }, [isNeeded]);
  return useCaptcha(features);
}
