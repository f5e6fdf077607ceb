import { GAME_EMOJI_COOLDOWN_MS, gameReactionLabel } from '../../rules/gameReactions';
import type { GamePlayer } from '../../rules/types';
import type { GameTable } from '../gameTable';
import { connectedTableSocket } from '../moves/turnActions';
import { readTable } from '../readTable';
import { errorMessage, showTableError } from '../tableMessages';
import type { Bubble } from './tableReactions';

/** Stands among the reactions, but first asks who is to get it. */
export const TOMATO_ID = 'consumable:tomato';

/** Far more than a bubble shows. */
const MAX_LABEL_LENGTH = 80;

const PASS_MS = 1500;

/** It takes the place of what was said before. */
function showBubble({ reactions }: GameTable, userId: string, bubble: Omit<Bubble, 'nonce'>): void {
  reactions.lastNonce += 1;
  const { bubbles } = reactions.state.getState();
  const nonce = reactions.lastNonce;
  reactions.state.setState({ bubbles: { ...bubbles, [userId]: { ...bubble, nonce } } });
}

/** The most telling move of all would leave no trace otherwise. */
export const showPass = (table: GameTable, { userId, seat }: GamePlayer): void =>
  showBubble(table, userId, { label: 'Passou', durationMs: PASS_MS, seat });

/** What a player says, at that player's seat. */
export function showReactionBubble(
  table: GameTable,
  userId: string,
  reactionId: string,
  label?: string,
): void {
  const { ownReactions } = table.reactions.state.getState();
  const known = label || ownReactions.find(({ id }) => id === reactionId)?.label;
  showBubble(table, userId, {
    label: (known ?? gameReactionLabel(reactionId)).slice(0, MAX_LABEL_LENGTH),
  });
}

/** The "+1" at the seat of a player who has drawn a tile. */
export function showDrawMarker({ reactions }: GameTable, userId: string): void {
  reactions.lastNonce += 1;
  const { drawMarkers } = reactions.state.getState();
  reactions.state.setState({ drawMarkers: { ...drawMarkers, [userId]: reactions.lastNonce } });
}

/** The seat has shown them for long enough. */
export function forgetBubble({ reactions: { state } }: GameTable, userId: string): void {
  state.setState(({ bubbles }) => ({ bubbles: { ...bubbles, [userId]: undefined } }));
}

export function forgetDrawMarker({ reactions: { state } }: GameTable, userId: string): void {
  state.setState(({ drawMarkers }) => ({ drawMarkers: { ...drawMarkers, [userId]: undefined } }));
}

async function sendReaction(table: GameTable, emoji: string): Promise<void> {
  showReactionBubble(table, readTable(table).own.userId, emoji);
  try {
    (await connectedTableSocket(table)).emit('game:emoji', { gameId: table.gameId, emoji });
  } catch (error) {
    showTableError(table, errorMessage(error, 'Falha ao enviar reação'));
  }
}

/** Drops what comes too soon after the last reaction. */
export async function pickReaction(table: GameTable, id: string): Promise<void> {
  const { state } = table.reactions;
  state.setState({ isAiming: id === TOMATO_ID });
  if (id === TOMATO_ID || Date.now() < state.getState().cooldownUntil) return;
  state.setState({ cooldownUntil: Date.now() + GAME_EMOJI_COOLDOWN_MS });
  await sendReaction(table, id);
}
