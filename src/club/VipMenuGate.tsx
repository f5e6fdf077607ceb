import { useLayoutEffect } from 'react';
import { CommonActions } from '@react-navigation/native';
import { currentRouteName, navigationRef, resetStackTo } from '../navigation/navigationRef';
import { useAuthStore } from '../store/auth.store';
import { VIP_MENU_ENABLED, VIP_PERFORMANCE_UI_ENABLED, vipMenuRouteBlocked } from '../utils/vipMenu';

/** Only both halves together open the membership's screens. */
export const IS_VIP_OPEN = VIP_MENU_ENABLED && VIP_PERFORMANCE_UI_ENABLED;

let isLeaving = false;

/** Leads back from the membership's screens, which this build keeps closed. */
export function leaveBlockedVipRoute(): void {
  if (isLeaving || !vipMenuRouteBlocked(currentRouteName())) return;
  isLeaving = true;
  try {
    if (navigationRef.canGoBack()) navigationRef.dispatch(CommonActions.goBack());
    const { accessToken, user } = useAuthStore.getState();
    if (vipMenuRouteBlocked(currentRouteName())) resetStackTo(user || accessToken ? 'Main' : 'Login');
  } finally {
    isLeaving = false;
  }
}

export function ClosedVipScreen() {
  useLayoutEffect(leaveBlockedVipRoute, []);
  return null;
}

/** Watches every way to those screens. */
export function VipMenuGate() {
  useLayoutEffect(() => {
    if (IS_VIP_OPEN) return undefined;
    leaveBlockedVipRoute();
    return navigationRef.addListener('state', leaveBlockedVipRoute);
  }, []);
  return null;
}
