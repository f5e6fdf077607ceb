import { currentAppState, subscribeAppState } from '../platform/appState';
import { signedInUserId } from '../store/auth.store';
import type { GameMode } from '../utils/gameModes';
import { asRecord, asText } from '../utils/readFields';
import { api } from './api';
import { noteLineAnswer, noteLineLost } from './lineBack';
import { isApiRateLimited } from './rateLimit';
import { requestDeadline } from './requestDeadline';
import { getSocket } from './socket';

/** The player's game as the server knows it: proposed, about to begin or running. */
export interface ActiveGame {
  id: string;
  /** "PENDING_ACCEPT", "WAITING" or "PLAYING": upper case, unlike the status of a table. */
  status: string;
  mode?: GameMode;
  /** Reais. */
  betAmount?: number | string | null;
  tournamentId?: string | null;
  /** Of the tournament. */
  round?: number;
  /** ISO time by which the proposal or the tournament's call must be answered. */
  acceptDeadlineAt?: string | null;
  requiresDeviceAdmission?: boolean;
  isPrivate?: boolean;
  acceptedUserIds?: string[];
}

export interface ActiveGameResult {
  game: ActiveGame | null;
}

type Listener = (result: ActiveGameResult) => void;

const REQUEST_DEADLINE_MS = 8000;
const INTERVAL_MS = 10_000;
/** Without a socket the poll is the only one to tell of a match. */
const INTERVAL_WITHOUT_SOCKET_MS = 2500;

let inFlight: {
  userId: string;
  controller: AbortController;
  answer: Promise<ActiveGameResult>;
} | null = null;
let last: { userId: string; result: ActiveGameResult } | null = null;

function ownSnapshot(): ActiveGameResult | null {
  const userId = signedInUserId();
  return userId && last?.userId === userId ? last.result : null;
}

/** The game in a reply of GET "/game/active". One without a usable id counts as none. */
export function readActiveGame(reply: unknown): ActiveGame | null {
  const game = asRecord(asRecord(reply).game);
  const id = asText(game.id);
  return id ? { ...game, id, status: asText(game.status) ?? '' } : null;
}

async function askServer(userId: string, controller: AbortController): Promise<ActiveGameResult> {
  const { data } = await requestDeadline(
    (signal) => api.get('/game/active', { silentTransport: true, signal }),
    REQUEST_DEADLINE_MS,
    controller.signal,
  );
  if (controller.signal.aborted || signedInUserId() !== userId)
    throw new Error('Active game session changed');
  const result = { game: readActiveGame(data) };
  last = { userId, result };
  return result;
}

/** Asks for the player's game; all who ask during one request get the same promise. */
export function fetchActiveGame(): Promise<ActiveGameResult> {
  const userId = signedInUserId();
  if (inFlight?.userId === userId) return inFlight.answer;
  if (inFlight) clearActiveGamePollSession();
  const known = ownSnapshot();
  // Without a snapshot the request still goes to the API client, which refuses it unsent during a cooldown.
  if (known && isApiRateLimited()) return Promise.resolve(known);
  const controller = new AbortController();
  const answer = askServer(userId, controller).finally(() => {
    if (inFlight?.controller === controller) inFlight = null;
  });
  inFlight = { userId, controller, answer };
  return answer;
}

export const getLastActiveGameSnapshot = (): ActiveGameResult | null => last?.result ?? null;

/** Forgets the former player's game and gives up the request for it. */
export function clearActiveGamePollSession(): void {
  inFlight?.controller.abort();
  inFlight = null;
  last = null;
}

const listeners = new Set<Listener>();
let timer: ReturnType<typeof setTimeout> | undefined;
let stopWatchingApp: (() => void) | undefined;
let awaited: Promise<ActiveGameResult> | undefined;

function tell(listener: Listener, result: ActiveGameResult): void {
  try {
    listener(result);
  } catch {
    // One listener's failure must not keep the others from the game.
  }
}

async function tick(): Promise<void> {
  const answer = fetchActiveGame();
  // A slow answer outlasts the interval; it is handed out once.
  if (answer === awaited) return;
  awaited = answer;
  const result = await answer.catch(() => null);
  if (!result) return noteLineLost();
  noteLineAnswer();
  listeners.forEach((listener) => tell(listener, result));
}

function stopTimer(): void {
  clearTimeout(timer);
  timer = undefined;
}

function run(): void {
  stopTimer();
  if (currentAppState() === 'background') return;
  void tick();
  timer = setTimeout(run, getSocket()?.connected ? INTERVAL_MS : INTERVAL_WITHOUT_SOCKET_MS);
}

/** Tells of the player's game again and again while the app is in front. One poll serves all listeners. */
export function subscribeActiveGamePoll(listener: Listener): () => void {
  listeners.add(listener);
  const known = ownSnapshot();
  if (known) tell(listener, known);
  stopWatchingApp ??= subscribeAppState((state) => {
    if (state === 'background') stopTimer();
    else if (state === 'active' && !timer) run();
  });
  if (!timer) run();
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    stopTimer();
    stopWatchingApp?.();
    stopWatchingApp = undefined;
  };
}
