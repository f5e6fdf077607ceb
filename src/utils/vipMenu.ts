/** Both halves of the VIP membership are closed in this build. */
export const VIP_MENU_ENABLED: boolean = false;
export const VIP_PERFORMANCE_UI_ENABLED: boolean = false;

/** The routes that a closed VIP menu keeps off the screen and out of the address bar. */
export const vipMenuRouteBlocked = (route: string | null | undefined): boolean =>
  route === 'Vip' || route === 'Performance';

/** The profile has no way to the performance screen, whatever the membership. */
export const profilePerformanceDestination = (_vipActive?: boolean): 'Performance' | null => null;

export const vipPerformanceLinkVisible = (_vipActive?: boolean): boolean => VIP_MENU_ENABLED;

export const vipSupportVisible = ({
  menuEnabled = VIP_MENU_ENABLED,
  saleOpen,
  vipActive,
}: {
  menuEnabled?: boolean;
  saleOpen: boolean;
  vipActive: boolean;
}): boolean => menuEnabled && saleOpen && vipActive;
