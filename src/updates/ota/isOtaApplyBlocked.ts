import { routesWith } from '../../navigation/routeFacts';
import type { RouteName } from '../../navigation/routes';
import type { MatchProposal, QueueStatus } from '../../store/game.store';
import type { OtaGuardKey } from '../../store/otaGuard.store';

/** What a player may be in the middle of. */
export interface OtaActivity {
  routeName: RouteName | null;
  queueStatus: QueueStatus;
  /** At a table, or before its result. */
  isPlaying: boolean;
  matchProposal: MatchProposal | null;
  isInTournament: boolean;
  /** The call to a tournament's table is up. */
  isCalled: boolean;
  guards: Partial<Record<OtaGuardKey, true>>;
}

/** No update restarts the app, or covers it, while a match, a queue, a tournament or money is at stake. */
export const isOtaApplyBlocked = ({ guards, ...activity }: OtaActivity): boolean =>
  activity.isPlaying ||
  activity.isInTournament ||
  activity.isCalled ||
  activity.matchProposal !== null ||
  activity.queueStatus !== 'idle' ||
  Object.keys(guards).length > 0 ||
  routesWith('noUpdate').includes(activity.routeName);
