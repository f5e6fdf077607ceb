import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { mayHaveActed } from '../../services/apiErrors';
import { retryUntilOnline } from '../../services/retryUntilOnline';
import { askForProtection, useProtectionStore } from '../protection.store';

const ask = () => void askForProtection();

/** What protects the player, asked anew each time the screen comes up. */
export function useProtection() {
  const { protection, failure } = useProtectionStore();
  const [isRefreshing, setIsRefreshing] = useState(false);
  const isOutOfReach = failure !== null && mayHaveActed(failure);
  useFocusEffect(useCallback(ask, []));
  useFocusEffect(useCallback(() => (isOutOfReach ? retryUntilOnline(ask) : undefined), [isOutOfReach]));
  return {
    data: protection,
    failure,
    isRefreshing,
    refresh: async () => {
      setIsRefreshing(true);
      await askForProtection();
      setIsRefreshing(false);
    },
  };
}
