/*
 * Plays through the agreement to end a match early, from the first sync to the end of the match,
 * with a fake wire in place of the server. Each test starts at an open table that is already being
 * followed. What the table emits is collected in the wire, answerLast replies to the newest
 * request of a name, and wire.say sends an event from the server. Timers are faked so that the
 * timeout can be stepped to the millisecond.
 */
import { openWire } from '../../../../tests/helpers/openWire';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../../store/game.store';
import type { GameSnapshot } from '../../rules/types';
import type { GameTable } from '../gameTable';
import { bindTableEvents } from '../join/bindTableEvents';
import { answerOffer, propose, requestQuote } from './agreementRequests';
import { NO_AGREEMENT } from './createAgreementMatch';
import { followAgreement } from './followAgreement';

jest.mock('../../../platform/audio', () => ({}));

const TERMS = { gameId: 'g1', paid: true, youNetCents: 1250, opponentNetCents: 750 };
const QUOTE = { ...TERMS, quoteId: 'q1' };
const OFFER = { ...TERMS, offerId: 'o1', status: 'PENDING', role: 'recipient', expiresAt: '' };

let wire: ReturnType<typeof openWire>;
let table: GameTable;
/**
 * Does nothing at first, because open calls it before any table has been followed.
 */
let stopFollowing = () => undefined as void;

beforeEach(() => {
  jest.useFakeTimers();
  wire = openWire();
  open();
});

afterEach(() => {
  // The game store outlives a test, so a follower left running would react to the moves of the
  // next one.
  stopFollowing();
  jest.useRealTimers();
});

/** At the table, with the first answer of the server. */
function open(snapshot: GameSnapshot = {}): void {
  stopFollowing();
  table = tableOnTurn([], snapshot);
  table.isOpen = true;
  table.link.socket = wire.socket;
  useGameStore.setState({ gameResult: null, roundBanner: null });
  bindTableEvents(table, wire.socket);
  stopFollowing = followAgreement(table);
  table.state.setState({ awaitingState: false });
}

const held = () => table.agreement.getState();
const sent = (name: string) => wire.sent.filter((event) => event.name === `agreement:${name}`);
const answerLast = (name: string, reply?: unknown) => sent(name).at(-1)?.answer(reply);
const errorLine = () => table.state.getState().error?.text;

/**
 * A higher turnCount is what makes a move here; the new game object lets the store's followers
 * notice it.
 */
function moveOn(): void {
  const { currentGame, setGame } = useGameStore.getState();
  if (currentGame) setGame({ ...currentGame, turnCount: currentGame.turnCount + 1 });
}

function getQuote(): void {
  requestQuote(table);
  answerLast('quote', { ok: true, quote: QUOTE });
}

test.each<[string, boolean, GameSnapshot]>([
  ['one against one', true, {}],
  ['two hands each', true, { mode: 'DOUBLES_SOLO' }],
  ['four people', false, { mode: 'DOUBLES_2V2' }],
  ['a computer player', false, { players: [{ userId: 'me' }, { userId: 'pc', isBot: true }] }],
  ['a match that is over', false, { status: 'finished' }],
])('%s: the server is asked for offers: %s', (_, isAsked, snapshot) => {
  // beforeEach has already opened an eligible table and caused a sync, so the record is emptied
  // before the table under test opens.
  wire.sent.length = 0;
  open(snapshot);
  expect(sent('sync').length).toBe(isAsked ? 1 : 0);
});

test('each move asks anew, and a lost connection too', () => {
  answerLast('sync', { view: null, canPropose: true });
  expect(held().canPropose).toBe(true);
  moveOn();
  // The server's canPropose: true is overruled, as no second offer can be made while one stands.
  answerLast('sync', { view: OFFER, canPropose: true });
  expect(held()).toMatchObject({ view: OFFER, canPropose: false });
  table.state.setState({ awaitingState: true });
  table.state.setState({ awaitingState: false });
  answerLast('sync', { view: null, canPropose: false });
  expect(held().view).toBeNull();
  // One sync from opening, one from the move and one from the return of the connection.
  expect(sent('sync')).toHaveLength(3);
  // Nothing that the table does not show.
  table.state.setState({ turnSeconds: 3 });
  expect(sent('sync')).toHaveLength(3);
});

test('a proposal goes out as it was quoted, and becomes the offer at the table', () => {
  getQuote();
  expect(held().quote).toEqual(QUOTE);
  propose(table);
  // The first request is still unanswered, so this call finds busy set and sends nothing.
  propose(table);
  expect(sent('propose').map(({ payload }) => payload)).toEqual([{ gameId: 'g1', quoteId: 'q1' }]);
  const view = { ...OFFER, role: 'proposer' };
  answerLast('propose', { ok: true, view });
  expect(held()).toMatchObject({ view, quote: null, busy: false, error: '' });
});

// The third row carries a complete quote for the right game, so ok: false alone has to reject it.
test.each([
  ['of another game', { ok: true, quote: { ...QUOTE, gameId: 'g2' } }],
  ['without an id', { ok: true, quote: TERMS }],
  ['refused', { ok: false, quote: QUOTE }],
  ['empty', undefined],
])('a quote %s opens no dialog', (_, reply) => {
  requestQuote(table);
  answerLast('quote', reply);
  expect(held()).toMatchObject({ quote: null, busy: false });
  expect(errorLine()).toBe('Cotação indisponível.');
});

test.each([
  ['STALE_QUOTE', 'A cotação mudou. Confira de novo antes de enviar.'],
  ['NOT_AVAILABLE', 'Não foi possível enviar a proposta.'],
])('a proposal refused with %s is told at the table, and the server asked how things stand', (code, text) => {
  getQuote();
  // Opening the table has already caused a sync, so only the difference is checked.
  const before = sent('sync').length;
  propose(table);
  answerLast('propose', { ok: false, code });
  expect(held()).toMatchObject({ quote: null, view: null, busy: false });
  expect(errorLine()).toBe(text);
  expect(sent('sync')).toHaveLength(before + 1);
});

test('without an answer the player can try again, and one that comes later is not heard', () => {
  getQuote();
  propose(table);
  // The limit is 8000 ms: at 7999 the request still waits, and one more millisecond ends it.
  jest.advanceTimersByTime(7999);
  expect(held().busy).toBe(true);
  jest.advanceTimersByTime(1);
  expect(held()).toMatchObject({ busy: false, quote: QUOTE, error: 'Sem resposta. Tente de novo.' });
  // Were this late refusal heard, it would clear the quote and replace the message.
  answerLast('propose', { ok: false });
  expect(held()).toMatchObject({ quote: QUOTE, error: 'Sem resposta. Tente de novo.' });
});

test('a move closes the quote on screen and ends the request; what came of that is asked anew', () => {
  getQuote();
  propose(table);
  moveOn();
  expect(held()).toMatchObject({ quote: null, busy: false });
  // The move has caused a new sync, and its answer brings the offer that the abandoned proposal
  // led to.
  answerLast('sync', { view: { ...OFFER, role: 'proposer' } });
  answerOffer(table, 'cancel');
  // This reply belongs to the turn before the move. It must not clear busy, which the cancel
  // request now holds, nor show an error.
  answerLast('propose', { ok: false });
  expect(held()).toMatchObject({ view: { offerId: 'o1' }, busy: true });
  jest.advanceTimersByTime(7999);
  expect(errorLine()).toBeUndefined();
});

test('an offer replaces the quote; only its own end removes it', () => {
  getQuote();
  wire.say('agreement:offer', { ...OFFER, gameId: 'g2' });
  expect(held().view).toBeNull();
  wire.say('agreement:offer', OFFER);
  expect(held()).toMatchObject({ view: OFFER, quote: null });
  // The first names an offer other than the one that stands, the second another game; neither may
  // remove it.
  wire.say('agreement:clear', { gameId: 'g1', offerId: 'o0' });
  wire.say('agreement:clear', { gameId: 'g2' });
  expect(held().view).toEqual(OFFER);
  const before = sent('sync').length;
  wire.say('agreement:clear', { gameId: 'g1' });
  expect(held().view).toBeNull();
  expect(sent('sync')).toHaveLength(before + 1);
});

// The columns are the reply, the status then held and the error at the table. A view in the reply
// counts even with ok: false, ok: true without one removes the offer, and a refusal without one
// leaves it until the sync is answered.
test.each([
  [{ ok: true, view: { ...OFFER, status: 'DECLINED' } }, 'DECLINED', undefined],
  [{ ok: false, view: { ...OFFER, status: 'EXPIRED' } }, 'EXPIRED', undefined],
  [{ ok: true }, undefined, undefined],
  [{ ok: false, code: 'OFFER_GONE' }, 'PENDING', 'A oferta não está mais disponível.'],
])('an answer to an offer that is met with %j', (reply, status, error) => {
  wire.say('agreement:offer', OFFER);
  answerOffer(table, 'decline');
  expect(sent('decline')[0].payload).toEqual({ gameId: 'g1', offerId: 'o1' });
  answerLast('decline', reply);
  expect(held().view?.status).toBe(status);
  expect(errorLine()).toBe(error);
});

test('an answer about another offer counts as none', () => {
  wire.say('agreement:offer', OFFER);
  answerOffer(table, 'accept');
  // The reply names o0 while o1 was accepted, so its ok: true must not remove the offer.
  answerLast('accept', { ok: true, offerId: 'o0' });
  expect(held()).toMatchObject({ view: OFFER, busy: false, error: 'Sem resposta. Tente de novo.' });
});

test('the end of the match leaves nothing, whatever is still under way', () => {
  wire.say('agreement:offer', OFFER);
  // The move sends a sync, so two requests, this and the accept, are unanswered when the result
  // comes in.
  moveOn();
  answerOffer(table, 'accept');
  useGameStore.setState({ gameResult: { gameId: 'g1' } });
  answerLast('accept', { ok: true, view: { ...OFFER, status: 'ACCEPTED' } });
  answerLast('sync', { view: OFFER, canPropose: true });
  wire.say('agreement:offer', OFFER);
  expect(held()).toEqual(NO_AGREEMENT);
});
