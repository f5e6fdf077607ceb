import type { TournamentBracketParams, TournamentResultParams } from '../../navigation/routes';
import { asRecord } from '../../utils/readFields';
import type { TournamentBracketData } from './tournamentBracket';
import type { TournamentMyResult } from '../result/tournamentMyResult';
import { buildTournamentResultParams, shouldRedirectFinishedTournament } from '../tournamentResult';

interface OpenRoute {
  name: string;
  params?: object;
}

export type BracketExit =
  /** One screen back, or to the list of tournaments where there is none. */
  | { to: 'back' }
  /** Down to the screen with this index. */
  | { to: 'route'; index: number }
  /** The player's enrolment is over. */
  | { to: 'result'; params: TournamentResultParams }
  /** The posts of the players. `isOver`: the enrolment is, too. */
  | { to: 'wall'; isOver: boolean };

interface WayBack {
  params: TournamentBracketParams;
  /** Null before the first answer. */
  bracket: TournamentBracketData | null;
  /** The open screens, the bracket on top. */
  routes: readonly OpenRoute[];
  fetchResult: () => Promise<TournamentMyResult>;
}

const tournamentOf = ({ params }: OpenRoute): unknown => asRecord(params).tournamentId;

const isTournamentFinishedStatus = ({ players, tournament }: TournamentBracketData): boolean =>
  tournament.status === 'FINISHED' || players.some(({ finalPosition }) => finalPosition === 1);

/**
 * Where the way back from a bracket leads. Players come from the waiting room, from their result and from the wall,
 * and meanwhile the tournament may have ended, for them or for all.
 */
export async function decideBracketBack({
  params,
  bracket,
  routes,
  fetchResult,
}: WayBack): Promise<BracketExit> {
  const { returnToMural: isFromWall = false, returnToResult: isFromResult = false, tournamentId } = params;
  const below = routes.slice(0, -1);
  const isAboveWaiting =
    below.at(-1)?.name === 'TournamentWaiting' && tournamentOf(below.at(-1)!) === tournamentId;
  const askResult = () => fetchResult().catch(() => null);
  const toResult = (result: TournamentMyResult): BracketExit => ({
    to: 'result',
    params: buildTournamentResultParams(tournamentId, result),
  });

  let isFinished = bracket !== null && isTournamentFinishedStatus(bracket);
  let isUnknown = false;
  if (!isFinished && (isAboveWaiting || isFromWall)) {
    const result = await askResult();
    isUnknown = result === null;
    isFinished = shouldRedirectFinishedTournament(result) || result?.champion === true;
    if (result && !isFromWall && shouldRedirectFinishedTournament(result)) return toResult(result);
  }

  if (isFromWall) {
    const index = below.findLastIndex(({ name }) => name === 'Social');
    if (isFinished) return { to: 'wall', isOver: true };
    if (index >= 0) return { to: 'route', index };
    return below.length > 0 && !isAboveWaiting ? { to: 'back' } : { to: 'wall', isOver: false };
  }

  const index = routes.findIndex(
    (route) => route.name === 'TournamentResult' && tournamentOf(route) === tournamentId,
  );
  if (isFromResult && index >= 0) return { to: 'route', index };
  if (!isFinished && !(isAboveWaiting && isUnknown)) return { to: 'back' };
  if (index >= 0) return { to: 'route', index };
  const result = isFinished ? await askResult() : null;
  return result && shouldRedirectFinishedTournament(result) ? toResult(result) : { to: 'wall', isOver: true };
}
