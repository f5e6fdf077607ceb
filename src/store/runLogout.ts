import { removeItem } from '../platform/storage';
import { api } from '../services/api';
import { waitAtMost } from '../services/diagnostics/waitAtMost';
import {
  authSessionGeneration,
  bumpAuthSessionGeneration,
  enqueueTokenWrite,
  tokenWritesSettled,
} from '../services/http/authGeneration';
import { noteSessionEnded, noteSessionEnding } from '../services/http/sessionFailure';
import { clearProfileIncompletePromptPending } from '../services/profilePrompt';
import { removeEach, removeStoredTokens, tokensRemain } from '../services/tokenStorage';
import { useGameStore } from './game.store';
import { cancelProfileRetry } from './profileRetry';
import { detachPush, runSessionHook } from './sessionHooks';
import { useTournamentStore } from './tournament.store';
import { removeUserCache } from './userCache';

/** Nothing writes it any more; older installations still have it. */
const FORMER_AVATAR_KEY = 'profile_avatar_uri';
/** Without a connection the player still wants to be signed out soon. */
const LOGOUT_REQUEST_TIMEOUT_MS = 5000;

let running: { generation: number; done: Promise<void> } | null = null;

/** What the next player must never meet. */
export function clearSessionState(): void {
  runSessionHook('disconnectSocket');
  useGameStore.getState().clearGame();
  void useTournamentStore.getState().clearActiveTournament();
  runSessionHook('clearActiveGame');
  clearProfileIncompletePromptPending();
}

async function removeStoredSession(): Promise<void> {
  const removals = [removeStoredTokens, removeUserCache, () => removeItem(FORMER_AVATAR_KEY)];
  await removeEach(removals, (remove) => remove());
}

async function endSession(generation: number, forgetSession: () => void): Promise<void> {
  const isOver = () => authSessionGeneration() !== generation;
  await tokenWritesSettled();
  if (isOver()) return;
  await waitAtMost(detachPush(), LOGOUT_REQUEST_TIMEOUT_MS);
  const hasTokens = await tokensRemain();
  if (isOver()) return;
  // The tokens are still stored: the server learns which session ends.
  if (hasTokens)
    await api.post('/auth/logout', undefined, { timeout: LOGOUT_REQUEST_TIMEOUT_MS }).catch(() => undefined);
  if (isOver()) return;
  let failure: unknown;
  await enqueueTokenWrite(async () => {
    if (!isOver()) await removeStoredSession();
  }).catch((error: unknown) => {
    failure = error;
  });
  if (isOver()) return;
  clearSessionState();
  // A profile that was asked for meanwhile must not bring the player back.
  cancelProfileRetry();
  forgetSession();
  noteSessionEnded();
  if (failure) throw failure;
}

/**
 * Ends the session step by step; each step runs even when one before it failed, and the first failure of the
 * storage is reported at the end. A sign-in meanwhile wins, and the rest of the steps is left out.
 */
export function runLogout(forgetSession: () => void): Promise<void> {
  if (running?.generation === authSessionGeneration()) return running.done;
  const generation = bumpAuthSessionGeneration();
  noteSessionEnding();
  cancelProfileRetry();
  const done = endSession(generation, forgetSession).finally(() => {
    if (running?.generation === generation) running = null;
  });
  running = { generation, done };
  return done;
}

/** A player signs in before the former session has quite ended. */
export function interruptLogout(): void {
  if (running) clearSessionState();
  running = null;
}
