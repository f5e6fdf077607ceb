import type { OpenTableIntent } from '../lobby/openTableIntents';
import { waitingRoomParams, type ActiveTournament } from '../store/tournament.store';
import type { RouteParams } from './routes';

/** All that the service calls players for. `public/push-sw.js` knows which of it an open app says itself. */
export type PushType =
  | 'kyc_approved'
  | 'kyc_rejected'
  | 'match_proposal'
  | 'open_table'
  | 'test'
  | 'TOURNAMENT_MATCH_READY'
  | `TOURNAMENT_REMINDER_${15 | 5 | 2}`;

/** What a push notification carries, unchecked: any of it may be missing or of another type. */
export type PushNotificationData = Partial<
  Record<'type' | 'kind' | 'gameId' | 'tournamentId' | 'openTableId' | 'betAmount' | 'stake', unknown>
>;

type OpenedRoute = 'KYC' | 'TournamentWaiting';

type NotificationTap =
  | { action: 'open'; route: OpenedRoute; params?: RouteParams[OpenedRoute] }
  /** Somebody waits for company at this table. */
  | { action: 'offerTable'; intent: OpenTableIntent }
  /** The server has to say whether this match still waits for an answer. */
  | { action: 'checkProposal'; gameId: string; betAmount: number };

const TOURNAMENT_REMINDERS: readonly unknown[] = [
  'tournament_reminder',
  'tournament_starting',
  'TOURNAMENT_REMINDER_15',
  'TOURNAMENT_REMINDER_5',
  'TOURNAMENT_REMINDER_2',
];

const readId = (value: unknown): string | null => (typeof value === 'string' && value.trim() ? value : null);

/** The notification names the tournament at most. */
function openWaitingRoom(pushedId: unknown, held: ActiveTournament | null): NotificationTap | null {
  const tournamentId = readId(pushedId) ?? held?.tournamentId;
  if (!tournamentId) return null;
  return { action: 'open', route: 'TournamentWaiting', params: waitingRoomParams(tournamentId, held) };
}

function offerTable({ openTableId, betAmount, stake }: PushNotificationData): NotificationTap | null {
  const id = readId(openTableId);
  return id === null
    ? null
    : { action: 'offerTable', intent: { openTableId: id, betAmount: Number(betAmount ?? stake) || 0 } };
}

/** What a tap on a notification does; null for those that only bring the app to the front. */
export function decideNotificationTap(
  data: PushNotificationData,
  activeTournament: ActiveTournament | null,
): NotificationTap | null {
  const { type, kind } = data;
  const gameId = readId(data.gameId);

  if (type === 'kyc_approved' || type === 'kyc_rejected') return { action: 'open', route: 'KYC' };
  if (type === 'TOURNAMENT_MATCH_READY' && gameId)
    return openWaitingRoom(data.tournamentId, activeTournament);
  if (type === 'open_table' || kind === 'open_table') return offerTable(data);
  if (gameId && (type === 'match_proposal' || kind === 'match'))
    return { action: 'checkProposal', gameId, betAmount: Number(data.betAmount) || 0 };
  return TOURNAMENT_REMINDERS.includes(type) ? openWaitingRoom(data.tournamentId, activeTournament) : null;
}
