import { CommonActions, useRoute, type NavigationState } from '@react-navigation/native';
import { useEffect } from 'react';
import { navigationRef } from '../../navigation/navigationRef';

/**
 * A table takes the place of the room, and of what was opened from it, whoever has led the player there: a room left
 * below would answer what the table has to answer, and be there twice after the match.
 */
export function useGiveWayToTable(): void {
  const { key } = useRoute();
  useEffect(
    () =>
      navigationRef.addListener('state', () => {
        const state = navigationRef.getRootState() as NavigationState | undefined;
        const room = state?.routes.findIndex((route) => route.key === key) ?? -1;
        const shown = state?.routes[state.index];
        if (!state || room < 0 || shown?.name !== 'Game') return;
        const below = room === 0 ? [{ name: 'Main' }] : state.routes.slice(0, room);
        navigationRef.dispatch(
          CommonActions.reset({ ...state, index: below.length, routes: [...below, shown] }),
        );
      }),
    [key],
  );
}
