import { CONSENT_MISSING_MESSAGE, passConsentGate } from '../../../lobby/passConsentGate';
import { useAuthStore } from '../../../store/auth.store';
import { identityWords } from '../../../utils/identityWords';

/** What keeps the player from playing for money. */
interface Hindrance {
  /** "" where the screen that it leads to says enough. */
  message: string;
  /** The identity check has to be finished first. */
  isIdentity: boolean;
}

export async function passPlayAgainGates(): Promise<Hindrance | null> {
  if (!(await passConsentGate())) return { message: CONSENT_MISSING_MESSAGE, isIdentity: false };
  await useAuthStore.getState().refreshUser();
  const { user } = useAuthStore.getState();
  if (user?.phone_verified !== true) return { message: '', isIdentity: true };
  if (user.cpf_verified === true && user.kyc_document_status === 'APPROVED') return null;
  return {
    message: identityWords(
      user.kyc_document_status,
      'Para jogar valendo dinheiro, conclua sua verificação de identidade.',
    ),
    isIdentity: true,
  };
}
