import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect } from 'react';
import { BackHandler } from 'react-native';
import { shouldConfirmLeavingGame } from '../../navigation/gameExitGuard';
import { useGameStore } from '../../store/game.store';
import type { GameTable } from '../session/gameTable';
import { handleLeaveGame } from '../session/ends/leaveTable';

/** No way back leads out of a running match unasked: neither the phone's key nor the browser's. */
export function useTableWayOut(table: GameTable): void {
  const navigation = useNavigation();
  const isLive = useGameStore(({ currentGame, gameResult }) => currentGame !== null && !gameResult);

  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      // There is nothing to leave yet on the way in.
      if (useGameStore.getState().currentGame) handleLeaveGame(table);
      return true;
    });
    return () => subscription.remove();
  }, [table]);

  usePreventRemove(isLive, ({ data }) => {
    if (shouldConfirmLeavingGame(data.action)) handleLeaveGame(table);
    else navigation.dispatch(data.action);
  });
}
