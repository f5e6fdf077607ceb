import { useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { replaceByRoute } from './navigationRef';
import type { RouteName } from './routes';

/** Back to the screen below. A reloaded page knows none, and goes to the one that is named. */
export function useGoBack(otherwise: RouteName = 'Main'): () => void {
  const navigation = useNavigation();
  return useCallback(() => {
    // A second tap or a late reply would close the screen that is open by then.
    if (!navigation.isFocused()) return;
    if (navigation.canGoBack()) navigation.goBack();
    else navigation.dispatch(replaceByRoute(otherwise));
  }, [navigation, otherwise]);
}
