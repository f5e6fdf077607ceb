import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { replaceByRoute, resetToTable } from '../../navigation/navigationRef';
import { loadFirstRoute } from '../lazyParts';
import { preloadRoute } from '../routeTable';
import type { FirstRoute } from './firstRoute';

/** The card is to be seen, not to flash by. */
const DECISION_DELAY_MS = 2400;

const wait = (ms: number, signal: AbortSignal) =>
  new Promise<void>((resolve) => {
    const timer = setTimeout(resolve, ms);
    signal.addEventListener('abort', () => {
      clearTimeout(timer);
      resolve();
    });
  });

async function decide(signal: AbortSignal): Promise<FirstRoute | null> {
  const {
    captureLaunchLink,
    chooseFirstRoute,
    isSignedIn,
    mustSetCredentials,
    restoreSession,
    routeOfLaunchAddress,
  } = await loadFirstRoute();
  if (signal.aborted) return null;
  const invite = await captureLaunchLink(signal);
  if (!signal.aborted) await restoreSession(signal);
  if (signal.aborted) return null;
  if (mustSetCredentials()) return routeOfLaunchAddress() ?? { name: 'LegacyCredentialSetup' };
  preloadRoute(isSignedIn() ? 'Main' : 'Login');
  await wait(DECISION_DELAY_MS, signal);
  return signal.aborted ? null : chooseFirstRoute(signal, invite);
}

/** Replaces the splash by the first real screen. A splash that is replaced itself stops where it is. */
export function useFirstRoute(): void {
  const navigation = useNavigation();
  const [failure, setFailure] = useState<{ error: unknown } | null>(null);
  useEffect(() => {
    const controller = new AbortController();
    const { signal } = controller;
    const open = (route: FirstRoute | null) => {
      if (!route || signal.aborted) return;
      const { name, params } = route;
      if (name === 'Game' && navigation.isFocused()) navigation.dispatch(resetToTable(params));
      // A tapped notification may have opened a screen on top, which stays there.
      else navigation.dispatch({ ...replaceByRoute(name, params), target: navigation.getState()?.key });
      preloadRoute('Main');
    };
    decide(signal)
      .then(open)
      .catch((error: unknown) => setFailure({ error }));
    return () => controller.abort();
  }, [navigation]);
  // The boundary above reports it and lets the player reload.
  if (failure) throw failure.error;
}
