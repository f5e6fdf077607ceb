/*
 * Sends what the player asks for about ending the match early and writes the outcome into the
 * agreement state. Every request goes through one function that keeps the busy flag, the timeout
 * and the checks on the reply, so callers see only replies that passed them. A proposal needs the
 * quote fetched before it, and an answer needs an offer in view.
 */
import { asRecord } from '../../../utils/readFields';
import { guardTableCallback } from '../tableGuards';
import type { GameTable } from '../gameTable';
import { showTableError } from '../tableMessages';
import { readQuote, readView } from './agreement';
import { syncAgreement } from './agreementEvents';

const ANSWER_TIMEOUT_MS = 8000;

type Reply = Partial<Record<string, unknown>>;

interface Named {
  quoteId?: string;
  offerId?: string;
}

/** Stands in the dialog or the offer that it concerns, else where the table tells its errors. */
function showError(table: GameTable, error: string): void {
  const { quote, view } = table.agreement.getState();
  if (quote || view) table.agreement.setState({ error });
  else showTableError(table, error);
}

/** One request at a time. What becomes of it after the turn, the server tells all who then ask anew. */
function ask(table: GameTable, event: string, named: Named, onReply: (reply: Reply) => void): void {
  const { gameId, agreement, link } = table;
  const { busy, turn } = agreement.getState();
  if (!link.socket || busy) return;
  agreement.setState({ busy: true, error: '' });

  const hear = (failure: Error | null, answer?: unknown) => {
    // Returns before touching busy, since after a change of turn the flag may belong to a newer
    // request.
    if (!table.isOpen || agreement.getState().turn !== turn) return;
    agreement.setState({ busy: false });
    const reply = asRecord(answer);
    // Ids differ only if both are present: a bare { ok: true } passes, but o0 in answer to o1
    // counts as no answer.
    const isOther = (name: unknown, own?: string) => name !== undefined && own !== undefined && name !== own;
    if (failure || isOther(reply.gameId, gameId) || isOther(reply.offerId, named.offerId))
      showError(table, 'Sem resposta. Tente de novo.');
    else onReply(reply);
  };
  link.socket
    .timeout(ANSWER_TIMEOUT_MS)
    .emit(event, { gameId, ...named }, guardTableCallback('socket', hear, gameId));
}

export function requestQuote(table: GameTable): void {
  ask(table, 'agreement:quote', {}, (reply) => {
    const quote = reply.ok === true ? readQuote(table.gameId, reply.quote) : null;
    // Set before showError looks at the state: with no quote and no offer, the message goes to the
    // table.
    table.agreement.setState({ quote });
    if (!quote) showError(table, 'Cotação indisponível.');
  });
}

export const clearQuote = ({ agreement }: GameTable): void => agreement.setState({ quote: null });

export function propose(table: GameTable): void {
  const { gameId, agreement } = table;
  const { quote } = agreement.getState();
  if (!quote) return;
  ask(table, 'agreement:propose', { quoteId: quote.quoteId }, ({ ok, code, view: sent }) => {
    const view = ok === true ? readView(gameId, sent) : null;
    // The quote goes first, so that a refusal is not written into a dialog that is closing.
    agreement.setState({ quote: null, ...(view && { view, canPropose: false }) });
    if (code === 'STALE_QUOTE') showError(table, 'A cotação mudou. Confira de novo antes de enviar.');
    else if (ok !== true) showError(table, 'Não foi possível enviar a proposta.');
    // Runs after success and refusal alike, so the server's account of the offer settles the
    // state.
    syncAgreement(table);
  });
}

/** The recipient accepts or declines; the proposer cancels. */
export function answerOffer(table: GameTable, answer: 'accept' | 'decline' | 'cancel'): void {
  const { gameId, agreement } = table;
  const offerId = agreement.getState().view?.offerId;
  if (!offerId) return;
  ask(table, `agreement:${answer}`, { offerId }, ({ ok, view: sent }) => {
    const view = readView(gameId, sent);
    // A view of this same offer counts whatever ok says, so one that has meanwhile expired shows
    // that status instead of an error.
    if (view?.offerId === offerId) agreement.setState({ view });
    else if (ok === true) agreement.setState({ view: null });
    else {
      // Not beside the offer, which is about to go.
      showTableError(table, 'A oferta não está mais disponível.');
      syncAgreement(table);
    }
  });
}
