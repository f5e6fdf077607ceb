/*
 * Answers a player who would rather play computers than go on waiting. Each request gets one
 * "queue:bot-fill" reply, and the reply goes out before the player is led to a game or reminded of
 * a proposal. A running game and a pending proposal are looked at before the search, because
 * either of them makes a new table wrong.
 */
import type { Service } from '../service';
import { refusalFor } from './refusal';

/** Payload of "queue:bot-fill". */
interface BotFillReply {
  ok: boolean;
  code?: string;
  message?: string;
}

const refuse = (code: string, message: string): BotFillReply => ({ ok: false, code, message });

const NO_SEARCH = refuse('NOT_IN_QUEUE', 'Você saiu da fila. Escolha a mesa de novo.');
const PAID_SEARCH = refuse('PAID_SEARCH', 'Contra a IA só há partidas grátis.');

/** A free search ends at once, at a table with computer players. */
export function fillWithComputers(service: Service, playerId: string): void {
  const { matches, players, proposals, queue } = service;
  const reply = (answer: BotFillReply) => players.send(playerId, 'queue:bot-fill', answer);
  const enter = (gameId: string) => {
    players.send(playerId, 'game:found', { gameId });
  };

  // The request came twice, or people were quicker.
  const game = matches.activeGame(playerId);
  if (game) {
    reply({ ok: true, code: 'MATCH_STARTED' });
    return enter(game.id);
  }
  if (proposals.pendingFor(playerId)) {
    reply({ ok: true, code: 'PREPARING' });
    return proposals.remind(playerId);
  }
  const wish = queue.find(playerId)?.wish;
  if (!wish) return reply(NO_SEARCH);
  if (wish.betAmount > 0) return reply(PAID_SEARCH);
  // Checked anew, as things may have changed since the search began.
  const refusal = refusalFor(service, playerId, wish);
  if (refusal) return reply({ ok: false, ...refusal });
  reply({ ok: true, code: 'MATCH_STARTED' });
  // The player is the only person listed; computers fill the other seats.
  enter(matches.start({ mode: wish.mode, players: [playerId], fill: 'computer' }).id);
}
