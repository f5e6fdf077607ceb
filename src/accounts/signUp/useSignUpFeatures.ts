import { useCallback, useEffect, useState } from 'react';
import { getAuthFeatures, type AuthFeatures } from '../captcha/authFeatures';

const RETRIES = 2;

const UNKNOWN = { progressivePhoneVerification: false, turnstileEnabled: false, turnstileSiteKey: '' };

/** What the server asks of a sign-up. Whoever completes a profile need not know. */
export function useSignUpFeatures(isSignUp: boolean) {
  const [loaded, setLoaded] = useState<AuthFeatures | null>(null);
  const [hasFailed, setHasFailed] = useState(false);

  const load = useCallback(() => {
    setHasFailed(false);
    getAuthFeatures(false, RETRIES).then(setLoaded, () => setHasFailed(true));
  }, []);

  useEffect(() => {
    if (isSignUp) load();
  }, [isSignUp, load]);

  return {
    ...((isSignUp && loaded) || UNKNOWN),
    isLoading: isSignUp && !loaded && !hasFailed,
    hasFailed: isSignUp && !loaded && hasFailed,
    load,
  };
}
