import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback } from 'react';
import { BackHandler } from 'react-native';
import { returnToExistingMain } from '../../navigation/returnToExistingMain';
import { observeSocketEvents } from '../../services/observeSocketEvents';

/** Back to the screen below, also as soon as the viewer's own tournament goes on: that screen leads to the table. */
export function useSpectatorWayOut(tournamentId: string): () => void {
  const navigation = useNavigation();
  const leave = useCallback(() => {
    if (!navigation.isFocused()) return;
    if (navigation.canGoBack()) navigation.goBack();
    else returnToExistingMain({ tab: 'torneios' });
  }, [navigation]);

  useFocusEffect(
    useCallback(() => {
      const goOn = (event: { tournamentId?: unknown }) => {
        if (!event.tournamentId || String(event.tournamentId) === tournamentId) leave();
      };
      const stopListening = observeSocketEvents({
        'tournament:match_ready': goOn,
        'tournament:next_game': goOn,
        'tournament:started': goOn,
      });
      // The bracket below has a key of its own, which would take the press.
      const key = BackHandler.addEventListener('hardwareBackPress', () => {
        leave();
        return true;
      });
      return () => {
        stopListening();
        key.remove();
      };
    }, [leave, tournamentId]),
  );
  return leave;
}
