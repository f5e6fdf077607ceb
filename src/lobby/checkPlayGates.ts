import { blocksFreeQueueForEmail } from '../accounts/freePlayConfirmation';
import { openRoute } from '../navigation/navigationRef';
import { refreshBalanceAndProtection } from '../protection/balanceAndProtection';
import { requestDeadline } from '../services/requestDeadline';
import { useAuthStore } from '../store/auth.store';
import { toast } from '../store/toast.store';
import type { UserRecord } from '../store/userRecord';
import { hasConsent } from './consent';
import { setLobby } from './lobby.store';
import { CONSENT_MISSING_MESSAGE } from './passConsentGate';
import { askEmailConfirmation } from './play/emailConfirmation';
import { ensureLocationForPlay } from './play/locationPermission';

const PROFILE_REFRESH_GATE_MS = 8000;

interface PlayGates {
  /** Why the player's protection is in the way, by what is known of it now. */
  findBlock: () => string | null;
  requiresPaidKyc?: boolean;
  requiresGps?: boolean;
  /** What goes on once the e-mail of free play is confirmed; without it that is not asked for. */
  onEmailConfirmed?: () => void;
  /** What goes on when the position may be read after all. */
  onLocationGranted?: () => void;
}

/** A slow answer is not waited for: it still updates the profile, and the server has the last word. */
async function refreshProfileForPlayGate(): Promise<void> {
  await requestDeadline(refreshBalanceAndProtection, PROFILE_REFRESH_GATE_MS).catch(() =>
    toast.warning(
      'Não foi possível atualizar seu perfil agora. Seguimos com os dados salvos; o servidor confirma ao entrar.',
    ),
  );
}

const isVerified = (user: UserRecord | null) =>
  Boolean(user?.phone_verified && user.kyc_document_status === 'APPROVED' && user.cpf_verified);

async function passLocation(then: () => void = () => undefined): Promise<boolean> {
  const { status } = await ensureLocationForPlay();
  if (status === 'granted') return true;
  if (status === 'unavailable')
    toast.error('Não foi possível verificar a localização agora. Tente novamente.');
  else setLobby({ locationPrompt: { variant: status === 'blocked' ? 'blocked' : 'retry', then } });
  return false;
}

function isBlocked(findBlock: PlayGates['findBlock']): boolean {
  const block = findBlock();
  if (block) toast.error(block);
  return block !== null;
}

/** Whether play may go on. The gate that says no has told the player why, or leads to a screen that does. */
export async function checkPlayGates(gates: PlayGates): Promise<boolean> {
  const { findBlock, requiresPaidKyc, requiresGps, onEmailConfirmed, onLocationGranted } = gates;
  if (isBlocked(findBlock)) return false;
  if (!(await hasConsent())) {
    toast.warning(CONSENT_MISSING_MESSAGE);
    openRoute('Terms', { showAccept: true });
    return false;
  }
  await refreshProfileForPlayGate();
  // A pause may have begun on another device.
  if (isBlocked(findBlock)) return false;
  const { user } = useAuthStore.getState();
  if (requiresPaidKyc && !isVerified(user)) {
    openRoute('KYC', { reason: 'play' });
    return false;
  }
  if (onEmailConfirmed && blocksFreeQueueForEmail(user)) {
    askEmailConfirmation(onEmailConfirmed);
    return false;
  }
  return !requiresGps || passLocation(onLocationGranted);
}
