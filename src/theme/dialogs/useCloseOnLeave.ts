import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** For a dialog, which lies over all screens: a match can begin while it is open. */
export function useCloseOnLeave(close: () => void): void {
  const navigation = useNavigation();
  const onLeave = useEffectEvent(close);
  useEffect(() => navigation.addListener('blur', () => onLeave()), [navigation]);
}
