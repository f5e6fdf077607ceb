import { getItem, setItem } from '../platform/storage';

/** Belongs to the device: it outlives the account. */
const CONSENT_KEY = '@pedravox_consent_v1';

/** A storage that cannot be read keeps nobody from playing. */
export const hasConsent = (): Promise<boolean> => getItem(CONSENT_KEY).then(Boolean, () => true);

export const storeConsent = (): Promise<void> =>
  setItem(
    CONSENT_KEY,
    JSON.stringify({ acceptedAt: new Date().toISOString(), ageConfirmed: true, termsAccepted: true }),
  );
