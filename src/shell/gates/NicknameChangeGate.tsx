import { useEffect } from 'react';
import {
  nicknameChangeRedirect,
  routeSkipsNicknameChangeGate,
  userMustChangeNickname,
} from '../../navigation/accountRestrictions';
import { currentRouteName } from '../../navigation/navigationRef';
import { subscribeAppState } from '../../platform/appState';
import { useAuthStore } from '../../store/auth.store';
import { useRouteGate } from './useRouteGate';

/** Support may demand a new nickname, or accept one, while the app is away. */
function refreshUserOnReturn(): void {
  const { user, refreshUser } = useAuthStore.getState();
  const route = currentRouteName();
  if (user && (route === 'NicknameChange' || !routeSkipsNicknameChangeGate(route)))
    refreshUser().catch(() => undefined);
}

/** A nickname that was refused is changed before the player goes on, but never in the middle of a match. */
export function NicknameChangeGate(): null {
  useRouteGate(userMustChangeNickname, nicknameChangeRedirect);
  useEffect(
    () =>
      subscribeAppState((state) => {
        if (state === 'active') refreshUserOnReturn();
      }),
    [],
  );
  return null;
}
