import { useCallback, useEffect, useState } from 'react';
import { useAuthStore } from '../store/auth.store';
import { useSettingsStore } from '../store/settings.store';
import { areAppNotificationsActive } from './appNotifications';

/** Whether calls for the player reach this device; asked anew whenever player or switch have changed. */
export function useNotificationsActive() {
  const userId = useAuthStore(({ user }) => user?.id);
  const isWanted = useSettingsStore((settings) => settings.notificationsEnabled);
  const [isActive, setIsActive] = useState(false);
  const refresh = useCallback(async () => {
    const answer = await areAppNotificationsActive().catch(() => false);
    setIsActive(answer);
    return answer;
  }, []);
  useEffect(() => void refresh(), [userId, isWanted, refresh]);
  return { isActive: isActive && isWanted, refresh };
}
