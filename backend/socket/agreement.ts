/*
 * Ties a connection's agreement events to the agreement of the match they name. The match is
 * looked up anew for each event, and its agreement's result goes back as the reply.
 */
import type { Agreement } from '../match/agreement';
import type { Service } from '../service';
import type { Connection, Payload } from './connection';

export function agreementEvents(connection: Connection, { matches }: Service): void {
  const { playerId } = connection;
  // The player's id comes from the connection and not from the payload, so nobody can ask or
  // answer in another's name.
  const on = (event: string, ask: (agreement: Agreement, payload: Payload) => object) =>
    connection.on(`agreement:${event}`, (payload, answer) => {
      const match = matches.find(payload.gameId, playerId);
      answer(match ? ask(match.agreement, payload) : { ok: false, code: 'GAME_NOT_ACTIVE' });
    });

  on('sync', (agreement) => agreement.sync(playerId));
  on('quote', (agreement) => agreement.quote(playerId));
  on('propose', (agreement, { quoteId }) => agreement.propose(playerId, quoteId));
  on('accept', (agreement, { offerId }) => agreement.answer(playerId, offerId, 'ACCEPTED'));
  on('decline', (agreement, { offerId }) => agreement.answer(playerId, offerId, 'DECLINED'));
  on('cancel', (agreement, { offerId }) => agreement.answer(playerId, offerId, 'CANCELLED'));
}
