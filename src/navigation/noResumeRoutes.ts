import { routesWith } from './routeFacts';

/** No automatic jump into a game starts there. */
export const NO_RESUME_ROUTES = routesWith('noResume');

export const ACTIVE_GAME_RESUME_BANNER_ROUTES = routesWith('resumeBanner');
