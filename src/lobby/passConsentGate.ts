import { hasConsent } from './consent';
import { lobby, setLobby } from './lobby.store';

export const CONSENT_MISSING_MESSAGE = 'Aceite os Termos de Uso para jogar.';

/** False for who has not agreed to the terms; the lobby then asks for it again. */
export async function passConsentGate(): Promise<boolean> {
  const isGiven = await hasConsent();
  if (!isGiven) setLobby({ consentRequests: lobby().consentRequests + 1 });
  return isGiven;
}
