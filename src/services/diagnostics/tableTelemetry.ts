/*
 * Keeps the newest events of the game table's connection in memory and stores them as one JSON
 * text under a key of this launch. Recording an event settles which game it belongs to, updates
 * what is remembered of that game, appends the event and asks the writer for a write, which
 * serializes the list as it is by then. The list, its numbering and the transport last for the
 * whole launch; the rest starts anew with another game. Without a valid game id, only a reload
 * request is recorded.
 */
import { currentAppState, type AppStateStatus } from '../../platform/appState';
import { setItem } from '../../platform/storage';
import { getActiveMatchGameId, getOpenTableGameId } from '../../store/gameIdSignals';
import { createIdempotencyKey } from '../idempotencyKeys';
import { readClientVersion, type ClientVersion } from './clientVersion';
import { isUuid } from './isUuid';
import { createTableTraceWriter } from './tableTraceWriter';
import { waitAtMost } from './waitAtMost';

type TableEventName =
  | 'state_received'
  | 'state_applied'
  | 'round_ended'
  | 'reconnect_attempt'
  | 'socket_disconnect'
  | 'connection_probe_failed'
  | 'reload_requested'
  | 'table_render_error'
  | 'table_callback_error';

export interface TableEvent {
  event: TableEventName;
  /** Counts from 1 through the whole launch, across games. */
  index: number;
  at: number;
  gameId?: string;
  round?: number;
  seq?: number;
  transport?: 'websocket' | 'polling';
  /** Those of this game so far. */
  reconnectAttempts: number;
  appState: AppStateStatus;
  disconnectReason?: string;
  source?: string;
}

/** What one launch stores, and the next one uploads. */
export interface TableConnectionTrace {
  sessionId: string;
  startedAt: number;
  clientVersion: ClientVersion;
  events: TableEvent[];
}

/**
 * Round and sequence number are of unknown type because they are taken as they come; recording
 * checks them and ignores what is no count.
 */
interface TableEventDetails {
  gameId?: string | null;
  round?: unknown;
  seq?: unknown;
  source?: string;
  disconnectReason?: string;
}

export const TABLE_TRACE_KEY_PREFIX = '@pedravox/table-connection/';
const MAX_EVENTS = 48;
const CALLBACK_ERROR_SPACING_MS = 15_000;
const RELOAD_WAIT_MS = 200;
const DISCONNECT_REASONS: readonly unknown[] = [
  'ping timeout',
  'transport close',
  'transport error',
  'io server disconnect',
  'io client disconnect',
  'parse error',
  'forced close',
];

const startedAt = Date.now();
export const tableSessionId = createIdempotencyKey();
/**
 * The launch time stands first so that the uploader can sort the keys by age and read the time
 * without opening the trace.
 */
export const tableTraceKey = `${TABLE_TRACE_KEY_PREFIX}${startedAt}/${tableSessionId}` as const;

const startGame = (gameId?: string) => ({
  gameId,
  reconnectAttempts: 0,
  round: undefined as number | undefined,
  seq: undefined as number | undefined,
  callbackErrorTimes: new Map<string | undefined, number>(),
});

let game = startGame();
let transport: TableEvent['transport'];
let eventCount = 0;
let clientVersion: ClientVersion | undefined;
const events: TableEvent[] = [];

const writer = createTableTraceWriter(() => {
  // Read at the first write and then reused, so later writes do not ask the platform again.
  clientVersion ??= readClientVersion();
  const trace: TableConnectionTrace = { sessionId: tableSessionId, startedAt, clientVersion, events };
  return setItem(tableTraceKey, JSON.stringify(trace));
});

/**
 * Accepts whole numbers from 0 up; -1, 1.5 or the text "3" give undefined.
 */
const counter = (value: unknown) =>
  Number.isSafeInteger(value) && (value as number) >= 0 ? (value as number) : undefined;

/**
 * Only listed reasons are stored word for word; a missing or unlisted one becomes "other", so no
 * free text gets into the trace.
 */
const knownDisconnectReason = (reason?: string) =>
  reason && DISCONNECT_REASONS.includes(reason) ? reason : 'other';

export function updateTableTransport(name: string | null | undefined): void {
  // Any other name clears the transport, so that later events do not carry an outdated one.
  transport = name === 'websocket' || name === 'polling' ? name : undefined;
}

/** Settles when the write that the event started is done; most state events start none. */
export function recordTableEvent(event: TableEventName, details: TableEventDetails = {}): Promise<void> {
  // An empty id falls through to the next source. Only the id chosen is checked afterwards: a
  // malformed one drops the event and does not fall back to the open table.
  const namedGame = details.gameId || getOpenTableGameId() || getActiveMatchGameId();
  const gameId = isUuid(namedGame) ? namedGame : undefined;
  if (!gameId && event !== 'reload_requested') return Promise.resolve();
  // Only the current game is remembered: going from one game to another and back starts the counts
  // at 0 again. A reload request without a game resets them too.
  if (gameId !== game.gameId) game = startGame(gameId);

  const at = Date.now();
  if (event === 'table_callback_error') {
    const last = game.callbackErrorTimes.get(details.source);
    // A refused error does not renew its time, so a steady stream is still heard every 15 s: after
    // one at 0, 14,999 ms is refused and 15,000 ms passes.
    if (last !== undefined && at - last < CALLBACK_ERROR_SPACING_MS) return Promise.resolve();
    game.callbackErrorTimes.set(details.source, at);
  }

  const round = counter(details.round);
  const seq = counter(details.seq);
  // Both numbers are replaced even when undefined, so that the round of one state is never paired
  // with the sequence number of another. Attempts and error times are carried over.
  if (event === 'state_applied') game = { ...game, round, seq };
  // A late end of round 1 must not take a table in round 2 back; the event itself still reports 1.
  if (event === 'round_ended' && round !== undefined) game.round = Math.max(round, game.round ?? 0);
  // Counted before the event is built, so the first attempt reports 1.
  if (event === 'reconnect_attempt') game.reconnectAttempts += 1;

  // A snapshot that arrives reports its own numbers only, never those of the table on screen.
  const known = event === 'state_received' ? undefined : game;
  events.push({
    event,
    index: (eventCount += 1),
    at,
    gameId,
    round: round ?? known?.round,
    seq: seq ?? known?.seq,
    transport,
    reconnectAttempts: game.reconnectAttempts,
    appState: currentAppState() ?? 'unknown',
    disconnectReason:
      event === 'socket_disconnect' ? knownDisconnectReason(details.disconnectReason) : undefined,
    source: details.source,
  });
  // Each call adds one event, so removing one keeps the limit. The index runs on, and a list that
  // starts at 2 shows that one was dropped.
  if (events.length > MAX_EVENTS) events.shift();

  // Snapshots are frequent, so their writes are spaced; the rarer events are written at once, as
  // the app may end soon after.
  const comesWithEverySnapshot = event === 'state_received' || event === 'state_applied';
  return comesWithEverySnapshot ? writer.writeSpaced() : writer.writeNow();
}

/** To be awaited before the app reloads itself; a slow storage does not hold the reload up. */
export const persistReloadRequested = (source: string): Promise<void> =>
  waitAtMost(recordTableEvent('reload_requested', { source }), RELOAD_WAIT_MS);
