/** The last one that a tournament has laid for the player: the states of a table don't say whose it is. */
let last: { gameId: string; tournamentId: string } | null = null;

export const tournamentOfGame = (gameId: string): string | undefined =>
  last?.gameId === gameId ? last.tournamentId : undefined;

export function noteTournamentTable(gameId: string, tournamentId: string | undefined): void {
  if (gameId && tournamentId && last?.gameId !== gameId) last = { gameId, tournamentId };
}
