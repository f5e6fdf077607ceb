import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { BackHandler, Platform } from 'react-native';

interface Action {
  type: string;
  source?: string;
  target?: string;
}

const STEPS_BACK = ['GO_BACK', 'POP', 'POP_TO_TOP'];

/**
 * A browser's own buttons lead to what its history remembers. The container goes back to a screen right below, and puts
 * any other in place by a reset that names the navigator. The app's resets never name one, and its screens go back from
 * themselves.
 */
export const isBrowserStep = ({ type, source, target }: Action) =>
  type === 'RESET' ? target !== undefined : type === 'GO_BACK' && source === undefined;

/** By a gesture, a button of the system or the app, or one of the browser. */
export const isStepBack = (action: Action) => STEPS_BACK.includes(action.type) || isBrowserStep(action);

/** For a screen that must be finished first. Whatever leads elsewhere, and not back, still works. */
export function useNoWayBack(): void {
  const navigation = useNavigation();

  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (isStepBack(event.data.action)) event.preventDefault();
      }),
    [navigation],
  );

  useFocusEffect(
    useCallback(() => {
      if (Platform.OS === 'web') return undefined;
      const key = BackHandler.addEventListener('hardwareBackPress', () => true);
      return () => key.remove();
    }, []),
  );
}
