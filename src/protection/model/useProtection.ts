import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import type { Protection } from '../paidPlayProtection';
import { askForProtection, useProtectionStore } from '../protection.store';

/** What protects the player, asked anew each time the screen comes up; null while nothing is known. */
export function useProtection(): Protection | null {
  useFocusEffect(useCallback(() => void askForProtection(), []));
  return useProtectionStore(({ protection }) => protection);
}
