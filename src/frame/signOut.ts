import { resetStackTo } from '../navigation/navigationRef';
import { useAuthStore } from '../store/auth.store';

/** Ends the session and shows the sign-in, also when the service does not hear of it. */
export async function signOut(): Promise<void> {
  await useAuthStore
    .getState()
    .logout()
    .catch(() => undefined);
  resetStackTo('Login');
}
