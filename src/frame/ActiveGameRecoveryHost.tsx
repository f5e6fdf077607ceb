import { useEffect } from 'react';
import { navigationRef } from '../navigation/navigationRef';
import { subscribeAppState } from '../platform/appState';
import { applyActiveGameRecovery, flushPendingGameNavigation } from '../services/activeGameNavigation';
import { fetchActiveGame, subscribeActiveGamePoll } from '../services/activeGamePoll';
import { resumingPlayerId } from '../services/activeGameRules';
import { observeSocket } from '../services/socket';
import { useAuthStore } from '../store/auth.store';

/** A failure needs no care: the next poll asks again. */
const recoverNow = () =>
  void fetchActiveGame()
    .then(({ game }) => applyActiveGameRecovery(game))
    .catch(() => undefined);

/** Leads the player back to a running game after a restart, a lost connection or a while in another app. */
export function ActiveGameRecoveryHost(): null {
  const playerId = useAuthStore(({ user }) => resumingPlayerId(user));

  useEffect(() => {
    if (!playerId) return;
    const stops = [
      navigationRef.addListener('state', () => void flushPendingGameNavigation()),
      subscribeActiveGamePoll(({ game }) => applyActiveGameRecovery(game)),
      observeSocket((socket) => {
        socket.on('connect', recoverNow);
        return () => socket.off('connect', recoverNow);
      }),
      subscribeAppState((state) => {
        if (state === 'active') recoverNow();
      }),
    ];
    return () => stops.forEach((stop) => stop());
  }, [playerId]);

  return null;
}
