import { getItem, setItem } from '../platform/storage';

const TABLE_KEY = '@pedravox_tournament_table';

/** The last one that a tournament has laid for the player: the states of a table don't say whose it is. */
let last: { gameId: string; tournamentId: string } | null = null;

export const tournamentOfGame = (gameId: string): string | undefined =>
  last?.gameId === gameId ? last.tournamentId : undefined;

export function noteTournamentTable(gameId: string, tournamentId: string | undefined): void {
  if (!gameId || !tournamentId || last?.gameId === gameId) return;
  last = { gameId, tournamentId };
  void setItem(TABLE_KEY, `${gameId} ${tournamentId}`).catch(() => undefined);
}

/** The app can start anew while the player sits there. */
export async function recallTournamentTable(): Promise<void> {
  const [gameId, tournamentId] = (await getItem(TABLE_KEY).catch(() => null))?.split(' ') ?? [];
  if (gameId && tournamentId) last ??= { gameId, tournamentId };
}
