import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFocusedRoute } from '../frame/useFocusedRoute';
import { useGameStore } from '../store/game.store';
import { shellChromePadding } from '../theme/browserChrome';
import { useBrowserChromeInsets } from '../theme/useBrowserChromeInsets';

/** Keeps the screens clear of the browser's bars, except for a live table, which takes the whole window. */
export function AppFrame({ children }: { children: ReactNode }) {
  const route = useFocusedRoute();
  const gameId = (route?.params as { gameId?: string } | undefined)?.gameId;
  const isLiveTable = useGameStore(
    ({ currentGame }) =>
      route?.name === 'Game' &&
      currentGame !== null &&
      currentGame.status !== 'waiting' &&
      currentGame.id === gameId,
  );
  const padding = shellChromePadding(isLiveTable ? 'Game' : null, useBrowserChromeInsets());
  return <View style={[styles.frame, padding]}>{children}</View>;
}

const styles = StyleSheet.create({ frame: { flex: 1, minHeight: 0 } });
