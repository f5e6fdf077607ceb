import { getItem, setItem } from '../platform/storage';

/** Belongs to the device: it outlives the account. */
const CONSENT_KEY = '@pedravox_consent_v1';

export const readConsent = async (): Promise<boolean> => Boolean(await getItem(CONSENT_KEY));

/** A storage that cannot be read keeps nobody from playing. */
export const hasConsent = (): Promise<boolean> => readConsent().catch(() => true);

export const storeConsent = (): Promise<void> =>
  setItem(
    CONSENT_KEY,
    JSON.stringify({ acceptedAt: new Date().toISOString(), ageConfirmed: true, termsAccepted: true }),
  );
