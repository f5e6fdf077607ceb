import { readCachedUserId } from '../../store/userCache';
import { parseRetryAfterMs, type ResponseHeaders } from '../rateLimit';
import { readStoredAccessToken, readStoredRefreshToken, writeStoredTokens } from '../tokenStorage';
import { authSessionGeneration, enqueueTokenWrite } from './authGeneration';
import { httpClient } from './httpClient';
import { noteAuthenticatedSession } from './sessionFailure';
import { decideSharedRefresh, type SharedRefreshDecision } from './sharedRefresh';

export interface TokenPair {
  accessToken: string;
  refreshToken: string;
}

const MIN_REFRESH_COOLDOWN_MS = 15_000;

let inFlight: Promise<string> | null = null;
let lastGeneration = 0;
let cooldownUntil = 0;

export const refreshCooldownRemainingMs = (now = Date.now()): number => Math.max(0, cooldownUntil - now);

const staleRefresh = () => Object.assign(new Error('Stale refresh'), { staleSession: true });

export const isStaleRefresh = (error: unknown): boolean =>
  typeof error === 'object' && error !== null && (error as { staleSession?: boolean }).staleSession === true;

function acceptToken(accessToken: string): string {
  cooldownUntil = 0;
  noteAuthenticatedSession();
  return accessToken;
}

function readTokenPair(body: unknown): TokenPair {
  const { accessToken, refreshToken } = (body ?? {}) as Partial<TokenPair>;
  if (typeof accessToken !== 'string' || typeof refreshToken !== 'string' || !accessToken || !refreshToken)
    throw new Error('Refresh reply without tokens');
  return { accessToken, refreshToken };
}

async function runRefresh(startedGeneration: number, staleAccessToken?: string | null): Promise<string> {
  const storedAccessToken = await readStoredAccessToken();
  if (staleAccessToken && storedAccessToken && storedAccessToken !== staleAccessToken)
    return storedAccessToken;
  const presented = await readStoredRefreshToken();
  if (!presented) throw new Error('No refresh token');
  const startedUserId = await readCachedUserId();

  const decide = async (): Promise<SharedRefreshDecision> =>
    decideSharedRefresh({
      startedGeneration,
      presented,
      startedUserId,
      storedRefreshToken: await readStoredRefreshToken(),
      storedAccessToken: await readStoredAccessToken(),
      storedUserId: await readCachedUserId(),
      currentGeneration: authSessionGeneration(),
    });

  try {
    const reply = await httpClient.post<unknown>('/auth/token/refresh', { refreshToken: presented });
    const pair = readTokenPair(reply.data);
    const decision = await decide();
    if (decision.kind === 'use') return acceptToken(decision.accessToken);
    if (decision.kind === 'discard') throw staleRefresh();
    await enqueueTokenWrite(async () => {
      if ((await decide()).kind !== 'keep') throw staleRefresh();
      await writeStoredTokens(pair.accessToken, pair.refreshToken);
    });
    return acceptToken(pair.accessToken);
  } catch (failure) {
    const decision = await decide();
    if (decision.kind === 'use') return acceptToken(decision.accessToken);
    if (decision.kind === 'discard' || isStaleRefresh(failure)) throw staleRefresh();
    const headers = (failure as { response?: { headers?: ResponseHeaders } })?.response?.headers;
    const wait = Math.max(MIN_REFRESH_COOLDOWN_MS, parseRetryAfterMs(headers) ?? 0);
    cooldownUntil = Math.max(cooldownUntil, Date.now() + wait);
    throw failure;
  }
}

/** One refresh at a time for each session: all who need a token wait for the same one. */
export function refreshAccessToken(options: { staleAccessToken?: string | null } = {}): Promise<string> {
  const generation = authSessionGeneration();
  if (lastGeneration === generation) {
    if (inFlight) return inFlight;
    if (refreshCooldownRemainingMs() > 0) return Promise.reject(new Error('Refresh cooldown active'));
  }
  lastGeneration = generation;
  const refresh = runRefresh(generation, options.staleAccessToken).finally(() => {
    if (inFlight === refresh) inFlight = null;
  });
  inFlight = refresh;
  return refresh;
}
