import { routesWith } from '../navigation/routeFacts';
import type { RouteName } from '../navigation/routes';
import type { BottomNavTab } from './bottomNav.store';

/** The row of tabs, without the inset below it. */
export const BOTTOM_NAV_H = 62;
/** On a phone that lies. */
const LOW_BOTTOM_NAV_H = 44;

export const bottomNavTotalHeight = (bottomInset = 0, isLow = false): number =>
  (isLow ? LOW_BOTTOM_NAV_H : BOTTOM_NAV_H) + Math.max(bottomInset, 0);

export const PERSISTENT_BOTTOM_NAV_ROUTES = routesWith('bottomBar');

/** A route of the tab's room: the tab is drawn once the build has it. The tournaments tab itself is the lobby's. */
const ROUTE_BEHIND_TAB: Record<BottomNavTab, RouteName> = {
  inicio: 'Main',
  torneios: 'TournamentWaiting',
  social: 'Social',
  carteira: 'Wallet',
  perfil: 'Profile',
};

const TABS: readonly BottomNavTab[] = ['inicio', 'torneios', 'social', 'carteira', 'perfil'];

/** In the order of the bar. */
export const drawnBottomNavTabs = (routeExists: (name: RouteName) => boolean): readonly BottomNavTab[] =>
  TABS.filter((tab) => routeExists(ROUTE_BEHIND_TAB[tab]));

export const routeShowsPersistentBottomNav = (route: string | undefined): boolean =>
  PERSISTENT_BOTTOM_NAV_ROUTES.includes(route);

/** Whether the bar of a player who is enrolled in a tournament floats there. */
export const routeShowsTournamentBar = (route: string | undefined): boolean =>
  !routesWith('noTournamentBar').includes(route);

interface ActiveTabInput {
  route: string | undefined;
  params: { tab?: string; navContext?: string } | undefined;
  lobbyTab: string;
  contextTab: string;
}

/** The tab to light up. A name that is no tab lights up none. */
export function resolveBottomNavActive({ route, params, lobbyTab, contextTab }: ActiveTabInput): string {
  switch (route) {
    case 'Social':
      return 'social';
    case 'Wallet':
      return 'carteira';
    case 'Profile':
      return 'perfil';
    case 'Main':
    case 'ModeSelect':
      return params?.tab === 'torneios' ? 'torneios' : lobbyTab;
    default:
      return (routeShowsPersistentBottomNav(route) && params?.navContext) || contextTab;
  }
}
