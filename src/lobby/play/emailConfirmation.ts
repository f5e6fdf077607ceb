import { refreshFreePlayConfirmation } from '../../accounts/freePlayConfirmation';
import { lobby, setLobby } from '../lobby.store';

/** Asks for the confirmation that opens the free matches. What was wanted last goes on after it. */
export const askEmailConfirmation = (then: () => void): void =>
  setLobby({ asksForEmail: true, afterEmail: then });

/** False while the e-mail is still to be confirmed. */
export async function confirmEmailForFreePlay(): Promise<boolean> {
  if (!(await refreshFreePlayConfirmation())) return false;
  const { afterEmail } = lobby();
  setLobby({ asksForEmail: false, afterEmail: null });
  afterEmail?.();
  return true;
}
