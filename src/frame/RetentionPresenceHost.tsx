import { useAuthStore } from '../store/auth.store';
import { useRetentionPresence } from './model/useRetentionPresence';

export function RetentionPresenceHost() {
  const isSignedIn = useAuthStore(({ user, accessToken }) => Boolean(user && accessToken));
  useRetentionPresence(isSignedIn);
  return null;
}
