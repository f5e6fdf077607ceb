import { useAuthStore } from '../store/auth.store';
import { useRetentionPresence } from './useRetentionPresence';

export function RetentionPresenceHost() {
  const isSignedIn = useAuthStore(({ user, accessToken }) => Boolean(user && accessToken));
  useRetentionPresence(isSignedIn);
  return null;
}
