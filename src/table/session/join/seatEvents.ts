/*
 * Turns events about the seats into table state and messages. Fields arrive as unknown, so the
 * handlers check or convert what they use. A disconnect stores a deadline, the player's own in
 * ownDisconnectDeadline and the others in a map keyed by user id; a reconnect, a bot substitution
 * or a forfeit takes it out again through forgetDeadline.
 */
import { deviceTimeOf } from '../../../store/serverTime';
import { asText } from '../../../utils/readFields';
import { duoAutoPassMessage } from '../../rules/duoHands';
import { tablePlayerName } from '../../rules/botPersonas';
import { turnSkippedNotice } from '../ends/eventsForThisTable';
import type { GameTable } from '../gameTable';
import { readOwnUserId } from '../ownSeat';
import { showReactionBubble } from '../reactions/reactions';
import { startTomatoFlight } from '../reactions/tomatoes';
import { readTable } from '../readTable';
import { showTableError, showTableNotice } from '../tableMessages';

export interface SeatEvent {
  gameId?: unknown;
  userId?: unknown;
  replacedUserId?: unknown;
  deadlineAt?: unknown;
  message?: unknown;
  reason?: unknown;
  reserveStarted?: unknown;
  seat?: unknown;
  handSlot?: unknown;
  emoji?: unknown;
  label?: unknown;
  targetId?: unknown;
}

/**
 * Compares as text, so a numeric id 7 matches '7'.
 */
const isOwn = (userId: unknown): boolean => String(userId) === readOwnUserId();

function forgetDeadline({ state }: GameTable, userId: unknown): void {
  // Takes one key out without changing the old map: dropping 'b' from { a: 1, b: 2 } leaves { a: 1
  // }. An unknown id returns an empty change, which keeps the same map object.
  state.setState(({ opponentDisconnectDeadlines: { [String(userId)]: gone, ...others } }) =>
    gone === undefined ? {} : { opponentDisconnectDeadlines: others },
  );
}

export function onTimeout(table: GameTable, event: SeatEvent): void {
  const notice = turnSkippedNotice(event, readOwnUserId());
  if (notice) showTableError(table, notice);
}

export function onPlayerDisconnected({ state }: GameTable, { userId, deadlineAt }: SeatEvent): void {
  // A deadline that is no number, even one written as text, leaves the state as it was.
  if (typeof deadlineAt !== 'number') return;
  const deadline = deviceTimeOf(deadlineAt);
  if (isOwn(userId)) state.setState({ ownDisconnectDeadline: deadline });
  else
    state.setState(({ opponentDisconnectDeadlines }) => ({
      opponentDisconnectDeadlines: { ...opponentDisconnectDeadlines, [String(userId)]: deadline },
    }));
}

export function onPlayerReconnected(table: GameTable, { userId }: SeatEvent): void {
  if (isOwn(userId)) table.state.setState({ ownDisconnectDeadline: null });
  else forgetDeadline(table, userId);
}

export function onBotSubstitution(table: GameTable, { replacedUserId }: SeatEvent): void {
  forgetDeadline(table, replacedUserId);
  showTableError(
    table,
    isOwn(replacedUserId)
      ? 'Você foi desconectado e substituído por um Bot'
      : 'Um jogador saiu e foi substituído por um Bot',
  );
}

export function onPlayerForfeited(table: GameTable, { userId }: SeatEvent): void {
  forgetDeadline(table, userId);
  // The deadline is gone by now in every case; only the message is held back for the player's own
  // forfeit or a missing id.
  if (!userId || isOwn(userId)) return;
  const player = readTable(table).game?.players.find((seated) => seated.userId === String(userId));
  showTableError(table, `${tablePlayerName(player, 'Um jogador')} saiu da partida`);
}

export function onAfkWarning(table: GameTable, { userId, message }: SeatEvent): void {
  if (isOwn(userId) && typeof message === 'string') showTableError(table, message);
}

export function onAutoPass(table: GameTable, event: SeatEvent): void {
  // An event that names no game is let through; one that names another game is dropped.
  if (event.gameId && event.gameId !== table.gameId) return;
  const message = duoAutoPassMessage(event, readOwnUserId());
  if (message) showTableNotice(table, message);
}

/** The own ones are shown as they are sent. */
export function onEmoji(table: GameTable, { userId, emoji, label }: SeatEvent): void {
  const reactionId = asText(emoji);
  const player = readTable(table).game?.players.find((seated) => seated.userId === String(userId));
  // A reaction that cannot be read, or a sender who has no seat in the current game, shows
  // nothing.
  if (reactionId && player && !isOwn(userId))
    showReactionBubble(table, player.userId, reactionId, asText(label));
}

export function onTomato(table: GameTable, { gameId, userId, targetId }: SeatEvent): void {
  // Stricter than onAutoPass: an event without a gameId is dropped too.
  if (gameId === table.gameId) startTomatoFlight(table, String(userId), String(targetId));
}
