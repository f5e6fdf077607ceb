import { api } from '../../services/api';
import { asRecord } from '../../utils/readFields';

/** What the server asks of a sign-up. */
export interface AuthFeatures {
  /** The phone is verified later, and the sign-up does without it. */
  progressivePhoneVerification: boolean;
  turnstileEnabled: boolean;
  turnstileSiteKey: string;
  fromNetwork: true;
}

const TIMEOUT_MS = 12_000;
const RETRY_PAUSE_MS = 400;

export class AuthFeaturesUnavailableError extends Error {
  override name = 'AuthFeaturesUnavailableError';
}

/** For as long as the app runs. */
let known: AuthFeatures | null = null;

async function fetchAuthFeatures(): Promise<AuthFeatures> {
  const features = asRecord((await api.get('/auth/features', { timeout: TIMEOUT_MS })).data);
  return {
    progressivePhoneVerification: features.progressivePhoneVerification === true,
    turnstileEnabled: features.turnstileEnabled === true,
    turnstileSiteKey: String(features.turnstileSiteKey ?? ''),
    fromNetwork: true,
  };
}

export async function getAuthFeatures(force = false, retries = 2): Promise<AuthFeatures> {
  if (known && !force) return known;
  for (let attempt = 1; ; attempt += 1) {
    try {
      known = await fetchAuthFeatures();
      return known;
    } catch (failure) {
      if (attempt > retries)
        throw new AuthFeaturesUnavailableError(
          (failure as Error | null)?.message || 'Não foi possível carregar as configurações de cadastro.',
        );
      await new Promise((resolve) => setTimeout(resolve, RETRY_PAUSE_MS * attempt));
    }
  }
}
