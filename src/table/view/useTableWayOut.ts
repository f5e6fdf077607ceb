import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect } from 'react';
import { BackHandler } from 'react-native';
import { shouldConfirmLeavingGame } from '../../navigation/gameExitGuard';
import { isBrowserStep } from '../../navigation/useNoWayBack';
import { isDialogOpen } from '../../theme/dialogs/openDialogs';
import type { GameTable } from '../session/gameTable';
import { handleLeaveGame } from '../session/ends/leaveTable';

/** No way back leads past the table's own way out: neither the phone's key nor the browser's. */
export function useTableWayOut(table: GameTable): void {
  const navigation = useNavigation();

  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      handleLeaveGame(table);
      return true;
    });
    return () => subscription.remove();
  }, [table]);

  usePreventRemove(true, ({ data }) => {
    // Such a step has closed the dialog.
    if (isBrowserStep(data.action) && isDialogOpen()) return;
    if (shouldConfirmLeavingGame(data.action)) handleLeaveGame(table);
    else navigation.dispatch(data.action);
  });
}
