type MaybeGameId = string | number | null | undefined;

// The server goes on reporting a game as running for a moment after its table has seen it end.
const finishedGameIds = new Set<string>();

export function markGameLocallyFinished(gameId: MaybeGameId): void {
  if (gameId) finishedGameIds.add(String(gameId));
}

export const isGameLocallyFinished = (gameId: MaybeGameId): boolean =>
  Boolean(gameId) && finishedGameIds.has(String(gameId));
