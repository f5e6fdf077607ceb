import { routeSkipsNicknameChangeGate } from './accountRestrictions';
import { currentRouteName, openRoute } from './navigationRef';

interface NavigationHandle {
  navigate: (name: 'NicknameChange') => void;
}

/** A screen that hands over its navigation goes there from anywhere; all others spare the table and the sign-in. */
export function openNicknameChangeScreen(navigation?: NavigationHandle): void {
  if (navigation) navigation.navigate('NicknameChange');
  else if (!routeSkipsNicknameChangeGate(currentRouteName())) openRoute('NicknameChange');
}
