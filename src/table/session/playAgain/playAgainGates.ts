import { CONSENT_MISSING_MESSAGE, passConsentGate } from '../../../lobby/passConsentGate';
import { useAuthStore } from '../../../store/auth.store';

/** What keeps the player from playing for money; null when nothing does. */
export async function passPlayAgainGates(): Promise<string | null> {
  if (!(await passConsentGate())) return CONSENT_MISSING_MESSAGE;
  await useAuthStore.getState().refreshUser();
  const { user } = useAuthStore.getState();
  const isVerified =
    user?.phone_verified === true && user.cpf_verified === true && user.kyc_document_status === 'APPROVED';
  return isVerified ? null : 'Para jogar valendo dinheiro, conclua sua verificação de identidade.';
}
