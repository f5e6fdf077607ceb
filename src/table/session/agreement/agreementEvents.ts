import { useGameStore } from '../../../store/game.store';
import { asRecord } from '../../../utils/readFields';
import type { GameState } from '../../rules/types';
import { guardTableCallback } from '../tableGuards';
import type { GameTable } from '../gameTable';
import { readTable } from '../readTable';
import { isAgreementEligibleMatch, readView } from './agreement';

/** The match at the table while its players can agree to end it. */
export function findAgreementMatch(table: GameTable): GameState | null {
  const { game } = readTable(table);
  return game && !useGameStore.getState().gameResult && isAgreementEligibleMatch(game) ? game : null;
}

/** Asks the server which offer stands, and whether the player may make one. */
export function syncAgreement(table: GameTable): void {
  const { gameId, agreement, link } = table;
  const hear = (reply: unknown) => {
    const { view: sent, canPropose } = asRecord(reply);
    const view = readView(gameId, sent);
    if (!findAgreementMatch(table) || (sent && !view)) return;
    agreement.setState(
      view ? { view, canPropose: false, quote: null, error: '' } : { view, canPropose: canPropose === true },
    );
  };
  link.socket?.emit('agreement:sync', { gameId }, guardTableCallback('socket', hear, gameId));
}

/** "agreement:offer": a new offer, or what has become of it. */
export function onAgreementOffer(table: GameTable, offer: object): void {
  const view = readView(table.gameId, offer);
  if (view && findAgreementMatch(table))
    table.agreement.setState({ view, canPropose: false, quote: null, error: '' });
}

/** "agreement:clear": the offer is gone. Without an id it is whichever stands. */
export function onAgreementClear(table: GameTable, cleared: { gameId?: unknown; offerId?: unknown }): void {
  const { gameId, agreement } = table;
  const isMeant = !cleared.offerId || cleared.offerId === agreement.getState().view?.offerId;
  if (cleared.gameId !== gameId || !isMeant) return;
  agreement.setState({ view: null, quote: null });
  syncAgreement(table);
}
