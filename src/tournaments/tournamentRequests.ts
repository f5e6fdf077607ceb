import { api, apiPathSegment } from '../services/api';
import { readTournament, type TournamentRecord } from '../store/tournamentRecord';
import { asList, asRecord } from '../utils/readFields';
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

/** As the list of tournaments has it, whether the player may see it there or not; null for one that is over. */
export async function fetchListedTournament(tournamentId: string): Promise<TournamentRecord | null> {
  const { data } = await api.get('/game/tournaments', { silentTransport: true });
  const records = asList(asRecord(data).tournaments).map(readTournament);
  return records.find((record) => record?.id === tournamentId) ?? null;
}

/** Null for a reply without a tournament. */
export async function fetchTournamentBracket(tournamentId: string): Promise<TournamentBracketData | null> {
  const { data } = await api.get(tournamentPath(tournamentId, 'bracket'), { silentTransport: true });
  return readTournamentBracket(data);
}

/** Before the start: the fee comes back. */
export async function postTournamentLeave(tournamentId: string): Promise<void> {
  await api.post(tournamentPath(tournamentId, 'leave'), undefined, { tellsOwnErrors: true });
}

/** From the start on. */
export async function postTournamentWithdraw(tournamentId: string): Promise<void> {
  await api.post(tournamentPath(tournamentId, 'withdraw'), undefined, { tellsOwnErrors: true });
}
