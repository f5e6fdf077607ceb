import { api, apiPathSegment } from '../services/api';
import { readTournamentBracket, type TournamentBracketData } from './bracket/tournamentBracket';
import { readTournamentMyResult, type TournamentMyResult } from './result/tournamentMyResult';

/** Throws for an id that would lead elsewhere, as a failed request does. */
export const tournamentPath = (tournamentId: string, rest: string): string =>
  `/game/tournaments/${apiPathSegment(tournamentId)}/${rest}`;

/** For `useServerData`: at an id that would lead elsewhere there is nothing to ask. */
export function tournamentDataPath(tournamentId: string, rest: string): string | null {
  try {
    return tournamentPath(tournamentId, rest);
  } catch {
    return null;
  }
}

export async function fetchTournamentMyResult(tournamentId: string): Promise<TournamentMyResult> {
  const { data } = await api.get(tournamentPath(tournamentId, 'my-result'), { silentTransport: true });
  return readTournamentMyResult(data);
}

/** Null for a reply without a tournament. */
export async function fetchTournamentBracket(tournamentId: string): Promise<TournamentBracketData | null> {
  const { data } = await api.get(tournamentPath(tournamentId, 'bracket'), { silentTransport: true });
  return readTournamentBracket(data);
}

/** Before the start: the fee comes back. */
export async function postTournamentLeave(tournamentId: string): Promise<void> {
  await api.post(tournamentPath(tournamentId, 'leave'));
}

/** From the start on. */
export async function postTournamentWithdraw(tournamentId: string): Promise<void> {
  await api.post(tournamentPath(tournamentId, 'withdraw'));
}
