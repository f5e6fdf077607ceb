interface SharedRefresh {
  startedGeneration: number;
  currentGeneration: number;
  /** The refresh token that was sent. */
  presented: string;
  /** Whose tokens they were when the refresh started, and whose they are now. */
  startedUserId: string | null;
  storedUserId: string | null;
  storedRefreshToken: string | null;
  storedAccessToken: string | null;
}

export type SharedRefreshDecision =
  | { kind: 'keep' }
  | { kind: 'discard' }
  /** Another tab was faster: its token serves as well. */
  | { kind: 'use'; accessToken: string };

export function decideSharedRefresh(refresh: SharedRefresh): SharedRefreshDecision {
  const { startedUserId, storedUserId, storedRefreshToken, storedAccessToken } = refresh;
  if (refresh.currentGeneration !== refresh.startedGeneration || !storedRefreshToken)
    return { kind: 'discard' };
  if (startedUserId && storedUserId && startedUserId !== storedUserId) return { kind: 'discard' };
  if (storedRefreshToken === refresh.presented) return { kind: 'keep' };
  return storedAccessToken ? { kind: 'use', accessToken: storedAccessToken } : { kind: 'discard' };
}
