import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { askForProtection, useProtectionStore } from '../protection.store';

const ask = () => void askForProtection();

/** What protects the player, asked anew each time the screen comes up; without an answer the store goes on asking. */
export function useProtection() {
  const { protection, failure } = useProtectionStore();
  const [isRefreshing, setIsRefreshing] = useState(false);
  useFocusEffect(useCallback(ask, []));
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
