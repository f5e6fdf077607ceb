/*
 * Plays proposals from their arrival to their end, with the real stores and handlers between a
 * faked line and a faked active-game request. A test speaks as the server through `hear`, acts as
 * the player through `accept` and `decline`, and reads the outcome as one string from `dialog`.
 * `active` is what the server answers when asked, so it has to be set before the event or the
 * stretch of time that makes the code ask.
 */
import { openWire } from '../../../tests/helpers/openWire';
import { openRoute } from '../../navigation/navigationRef';
import { api } from '../../services/api';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import { useAuthStore } from '../../store/auth.store';
import { useGameStore } from '../../store/game.store';
import { answerProposal } from './answerProposal';
import { followProposals } from './followProposals';
import { useProposalStore } from './proposal.store';
import { hasAccepted } from './proposalTexts';

jest.mock('../../services/api', () => ({ api: { get: jest.fn() } }));
jest.mock('../../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));
jest.mock('../../navigation/navigationRef', () => ({
  navigationRef: { isReady: () => true },
  // Any route but 'ChallengeInvite' will do: on that one `cancelProposal` would leave out the
  // notice for an accepted private invite.
  currentRouteName: () => 'Main',
  routeExists: () => true,
  openRoute: jest.fn(() => true),
}));

const ANSWER_MS = 30_000;

let wire: ReturnType<typeof openWire>;
let stop: () => void;
let games = 0;
let gameId: string;

/** What GET "/game/active" tells; undefined while it cannot be reached. */
let active: object | null | undefined;

beforeEach(() => {
  // `settle` waits for a real setImmediate. Were it faked, the awaits in these tests would hang
  // until somebody moved the clock.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  jest.mocked(api.get).mockImplementation(async () => {
    // A failed request makes `syncProposal` leave the dialog as it is, whereas an answer of null
    // ends the proposal.
    if (active === undefined) throw new Error('Network Error');
    return { data: { game: active } } as never;
  });
  // A new id for every test, because a proposal that has ended is not shown again under the same
  // id.
  games += 1;
  gameId = `game-${games}`;
  active = null;
  wire = openWire();
  assignSocket(wire.socket);
  useAuthStore.setState({ user: { id: 'ana' } });
  stop = followProposals();
});

afterEach(() => {
  stop();
  disconnectSocket();
  useGameStore.getState().clearGame();
});

/**
 * Promise callbacks, and those that they queue in turn, run before setImmediate fires, so one turn
 * carries a whole chain of awaits to its end.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));
const pass = async (ms: number) => {
  await jest.advanceTimersByTimeAsync(ms);
  await settle();
};
/**
 * A `gameId` in the payload takes the place of the current one, for news about another game.
 */
const hear = async (event: string, payload: object = {}) => {
  wire.say(event, { gameId, ...payload });
  await settle();
};
const answers = () => wire.sent.filter(({ name }) => name.startsWith('match:')).map(({ name }) => name);

/** What the player has before them. */
function dialog() {
  const { matchProposal } = useGameStore.getState();
  const { answering, error, notice } = useProposalStore.getState();
  if (!matchProposal) return notice || null;
  // A counted acceptance outranks an answer on its way, so a decline after it still reads
  // 'accepted'. A refused answer adds its error, as in 'game-7 proposed Espere.'
  const state = hasAccepted(matchProposal, 'ana') ? 'accepted' : (answering?.kind ?? 'proposed');
  return [matchProposal.gameId, state, error].filter(Boolean).join(' ');
}

/**
 * The server's own form of a game that waits for answers. Its names differ from those of the
 * event: `id` for `gameId`, `acceptDeadlineAt` for `deadlineAt`.
 */
const pending = (acceptedUserIds: string[] = [], id = gameId) => ({
  id,
  status: 'PENDING_ACCEPT',
  mode: 'INDIVIDUAL_1V1',
  betAmount: 5,
  acceptDeadlineAt: new Date(Date.now() + ANSWER_MS).toISOString(),
  acceptedUserIds,
});

async function propose(id = gameId, payload: object = {}): Promise<void> {
  // Set before the event, since `onProposed` asks for the game at once when the news has no stake.
  active = pending([], id);
  const deadlineAt = new Date(Date.now() + ANSWER_MS).toISOString();
  await hear('match:proposed', { gameId: id, betAmount: 5, mode: 'INDIVIDUAL_1V1', deadlineAt, ...payload });
}

const accept = async () => {
  // Not awaited, because the answer stays open until the test lets the server reply or the time
  // run out.
  void answerProposal('accept');
  await settle();
};
const decline = async () => {
  void answerProposal('decline');
  await settle();
};

async function proposeAndAccept(): Promise<void> {
  await propose();
  await accept();
  active = pending(['ana']);
  await hear('match:accept:ack', { waiting: true });
  expect(dialog()).toBe(`${gameId} accepted`);
}

const expectAtTable = () => {
  expect(dialog()).toBeNull();
  expect(openRoute).toHaveBeenCalledWith('Game', { gameId });
  expect(useGameStore.getState().queueStatus).toBe('idle');
};

test('from the proposal to the table', async () => {
  await propose();
  expect([dialog(), useGameStore.getState().queueStatus]).toEqual([`${gameId} proposed`, 'found']);
  await hear('match:peer-accepted', { acceptedUserId: 'bia' });
  expect(useGameStore.getState().matchProposal?.acceptedUserIds).toEqual(['bia']);

  await accept();
  // This and the decline meet an answer that is still open. `answerProposal` returns before
  // sending, so a single 'match:accept' goes out.
  await accept();
  await decline();
  expect(dialog()).toBe(`${gameId} accept`);
  expect(answers()).toEqual(['match:accept']);
  await hear('match:accept:ack', { waiting: true });
  await hear('match:peer-accepted', { acceptedUserId: 'ana', acceptedUserIds: ['bia', 'ana'] });
  expect(dialog()).toBe(`${gameId} accepted`);
  await hear('game:found');
  expectAtTable();
});

test('a game that is found without a proposal is entered, also after the notice of another', async () => {
  await propose('other');
  await hear('match:cancelled', { gameId: 'other' });
  await hear('game:found');
  expectAtTable();
});

// Both rows send the acceptance again on the new line. They differ in what the server says when
// asked on connect: with [] the dialog still reads 'accept', with ['ana'] it reads 'accepted'
// before any receipt.
test.each([
  ['the acceptance', [], `accept`],
  ['its receipt', ['ana'], 'accepted'],
])('a line that drops with %s costs nothing', async (_, heardBefore, state) => {
  await propose();
  await accept();
  wire.drop();
  active = pending(heardBefore);
  wire.connect();
  await settle();
  expect(answers()).toEqual(['match:accept', 'match:accept']);
  expect(dialog()).toBe(`${gameId} ${state}`);
  await hear('match:accept:ack', { waiting: true });
  expect(dialog()).toBe(`${gameId} accepted`);
});

test('an acceptance that nobody confirms is looked up', async () => {
  await propose();
  await accept();
  active = pending(['ana']);
  await pass(15_000);
  expect(dialog()).toBe(`${gameId} accepted`);

  // The id is still held, so this adds no acceptance and takes none away: the dialog stays
  // 'accepted', and only `active` starts afresh.
  await propose();
  await decline();
  active = undefined;
  await pass(10_000);
  expect(dialog()).toBe(`${gameId} accepted Tempo esgotado ao cancelar. Tente novamente.`);
});

test.each([
  ['is over', null, null],
  ['has become a game', { status: 'PLAYING' }, 'table'],
  ['has made way for another', { id: 'next', status: 'PENDING_ACCEPT' }, 'next proposed'],
])('an accepted proposal that %s while the line was away ends with the next line', async (_, game, shown) => {
  await proposeAndAccept();
  wire.drop();
  // A row replaces what differs from the pending game. With the id 'next' the held proposal no
  // longer matches, so `syncProposal` ends it and hands the new game to the recovery.
  active = game && { ...pending(), ...game };
  wire.connect();
  await settle();
  if (shown === 'table') expectAtTable();
  else expect(dialog()).toBe(shown);
});

test('at its deadline an unanswered proposal goes for good, an accepted one when the server has dropped it', async () => {
  await propose();
  await pass(ANSWER_MS);
  expect(dialog()).toBeNull();
  // News with a fresh deadline, but under the id that has just run out, and so turned away.
  await propose();
  expect(dialog()).toBeNull();

  gameId += '-next';
  await proposeAndAccept();
  // The deadline passes at 30 s. As the player has accepted, `followDeadline` does not end the
  // proposal but asks the server at 35 and 40 s, and both times it is still pending. The check at
  // 45 s is the first to find no game.
  await pass(ANSWER_MS + 10_000);
  expect(dialog()).toBe(`${gameId} accepted`);
  active = null;
  await pass(5000);
  expect(dialog()).toBeNull();
});

test('an acceptance on its way at the deadline still counts', async () => {
  await propose();
  await pass(ANSWER_MS - 1000);
  // Sent at 29 s. At 30 s the deadline finds an 'accept' on its way and treats the proposal as
  // answered, so it is still held when the receipt comes at 31 s.
  await accept();
  await pass(2000);
  await hear('match:accept:ack', { waiting: true });
  expect(dialog()).toBe(`${gameId} accepted`);
});

test('the notice of a cancelled proposal stays until the next one, which it never covers', async () => {
  await proposeAndAccept();
  await hear('match:cancelled', { gameId: 'another', reason: 'declined' });
  expect(dialog()).toBe(`${gameId} accepted`);
  await hear('match:cancelled', { reason: 'declined' });
  expect(dialog()).toBe('Oponente recusou a partida.');
  await propose('after-notice');
  expect(dialog()).toBe('after-notice proposed');
  // With this proposal gone nothing covers the notice any more, so null shows that it was wiped
  // and not merely hidden.
  await pass(ANSWER_MS);
  expect(dialog()).toBeNull();
});

test('the notice does not lie over a table that the player comes to in another way', async () => {
  await proposeAndAccept();
  await hear('match:cancelled');
  expect(dialog()).toBe('Oponente não respondeu a tempo.');
  // The subscription in `followDeadline` watches the id of the current game too, and empties the
  // proposal store when it changes.
  useGameStore.setState({ currentGame: { id: 'game' } as never });
  expect(dialog()).toBeNull();
});

test('a proposal that follows one whose end was not heard of takes its place', async () => {
  await propose();
  await propose('unheard');
  expect(dialog()).toBe('unheard proposed');
});

test('a free proposal shows the stake of the server, and does not show when it is cancelled meanwhile', async () => {
  // A stake of 0 is falsy, so `onProposed` asks the server and takes the 5 from `active`.
  await propose(gameId, { betAmount: 0 });
  expect(useGameStore.getState().matchProposal?.betAmount).toBe(5);
  await hear('match:cancelled');
  useProposalStore.setState({ notice: '' });

  gameId += '-next';
  // Both are said without settling in between, so the cancellation arrives while `onProposed`
  // still waits for the stake. Nothing is held yet, but `cancelProposal` marks the id as ended all
  // the same, and the proposal is turned away afterwards.
  wire.say('match:proposed', { gameId });
  wire.say('match:cancelled', { gameId });
  await settle();
  expect(dialog()).toBeNull();
});

test.each(['match:declined', 'match:cancelled'])(
  'a decline that is answered by %s is told as one',
  async (event) => {
    await proposeAndAccept();
    await decline();
    // The reason is there to mislead: the player's own open decline is looked at before any
    // reason.
    await hear(event, { reason: 'expired' });
    expect(dialog()).toBe('Você desistiu do desafio.');
  },
);

test('a refusal on another device, or by a pause, is not said to be the opponent’s', async () => {
  await proposeAndAccept();
  await hear('match:declined');
  // The proposal is no longer held by now, so this second event leaves the notice of the first one
  // standing.
  await hear('match:cancelled', { reason: 'declined' });
  expect(dialog()).toBe('Você saiu da partida antes do começo.');
});

test('a decline that meets the start of the game leads to the table', async () => {
  await propose();
  await decline();
  await hear('game:found');
  expectAtTable();
});

// `tellRefusal` sets the error and then asks the server, with no last word for a decline. A
// pending game or a failed request leaves the error standing; null ends the proposal silently.
test.each([
  ['the server still asks', () => pending(), 'Espere.'],
  ['the server cannot be asked', () => undefined, 'Espere.'],
  ['it is over', () => null, null],
])('a refused decline, when %s', async (_, game, error) => {
  await propose();
  await decline();
  active = game();
  await hear('match:decline:error', { message: 'Espere.' });
  expect(dialog()).toBe(error && `${gameId} proposed ${error}`);
});

test('why an acceptance was refused is told also when the table is called off for it', async () => {
  await propose();
  await accept();
  await hear('match:error', { message: 'Saldo insuficiente.' });
  expect(dialog()).toBe(`${gameId} proposed Saldo insuficiente.`);
  // The player has not accepted and the reason is not 'declined', so the notice repeats the error
  // kept from the refusal.
  await hear('match:cancelled', { reason: 'entry_charge_failed' });
  expect(dialog()).toBe('Saldo insuficiente.');
});

test('what one player did is nothing to the next one on the device', async () => {
  await propose();
  await accept();
  stop();
  useGameStore.getState().clearGame();
  useAuthStore.setState({ user: { id: 'bia' } });
  stop = followProposals();
  await propose();
  // This settles the acceptance of the former player. `stop` has set `answering` to null, so
  // `answerProposal` no longer finds its own object there and returns before it could note 'bia'
  // as accepted.
  await hear('match:accept:ack', { waiting: true });
  expect(dialog()).toBe(`${gameId} proposed`);
  expect(useGameStore.getState().matchProposal?.acceptedUserIds).toEqual([]);
});
