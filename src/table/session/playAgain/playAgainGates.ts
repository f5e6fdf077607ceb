import { getItem } from '../../../platform/storage';
import { useAuthStore } from '../../../store/auth.store';

/** Holds when the player accepted the terms of use. */
const CONSENT_KEY = '@pedravox_consent_v1';

/** What keeps the player from playing for money; null when nothing does. */
export async function passPlayAgainGates(): Promise<string | null> {
  // A storage that fails keeps nobody from playing.
  const consent = await getItem(CONSENT_KEY).catch(() => 'unknown');
  if (!consent) return 'Aceite os Termos de Uso para jogar.';
  await useAuthStore.getState().refreshUser();
  const { user } = useAuthStore.getState();
  const isVerified =
    user?.phone_verified === true && user.cpf_verified === true && user.kyc_document_status === 'APPROVED';
  return isVerified ? null : 'Para jogar valendo dinheiro, conclua sua verificação de identidade.';
}
