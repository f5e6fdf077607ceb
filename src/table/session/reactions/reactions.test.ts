/*
 * Plays reactions and tomatoes through a table bound to a simulated socket, and checks what
 * reaches the reaction store and what goes out. Each test acts either as the player, by calling
 * pickReaction or throwTomato, or as the server, by saying an event or answering a sent one. The
 * setup opens the table, binds the events and loads the cosmetics first, so a test begins with two
 * tomatoes and no cooldown. Time is faked, so cooldowns and timeouts pass only when a test moves
 * the clock.
 */
import type { View } from 'react-native';
import { openWire } from '../../../../tests/helpers/openWire';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { api } from '../../../services/api';
import type { GameTable } from '../gameTable';
import { bindTableEvents } from '../join/bindTableEvents';
import { loadOwnReactions } from './loadOwnReactions';
import { TOMATO_ID, pickReaction } from './reactions';
import { throwTomato } from './tomatoes';

// Jest lifts this call above the imports, so the modules under test already get the empty audio
// module when they load.
jest.mock('../../../platform/audio', () => ({}));

let wire: ReturnType<typeof openWire>;
let table: GameTable;
/**
 * Read anew at each request: a test that assigns another object changes what the next
 * loadOwnReactions finds.
 */
let own: object;

beforeEach(async () => {
  jest.useFakeTimers({ now: Date.parse('2027-01-01T12:00:00Z') });
  own = { tomatoQuantity: 2 };
  jest.spyOn(api, 'get').mockImplementation(async () => ({ data: own }) as never);
  wire = openWire();
  table = tableOnTurn([[1, 1]]);
  // After the server's answer throwTomato stops at a table that is not open, and would leave the
  // count and the cooldown as they were.
  table.isOpen = true;
  table.link.socket = wire.socket;
  bindTableEvents(table, wire.socket);
  await loadOwnReactions(table);
});

afterEach(() => jest.useRealTimers());

const shown = () => table.reactions.state.getState();
const sent = (name: string) => wire.sent.filter((event) => event.name === name);

test('says one thing every two seconds, and drops the rest', async () => {
  // The waits add up to 0, 1999 and 2000 ms after the first reaction. At 1999 the cooldown still
  // runs and "nice" is dropped; at 2000 it has just ended, since pickReaction only refuses a time
  // before cooldownUntil.
  for (const waitMs of [0, 1999, 1]) {
    jest.advanceTimersByTime(waitMs);
    await pickReaction(table, waitMs === 1999 ? 'nice' : 'poop');
  }
  expect(sent('game:emoji').map(({ payload }) => payload)).toEqual([
    { gameId: 'g1', emoji: 'poop' },
    { gameId: 'g1', emoji: 'poop' },
  ]);
  // The bubble comes from the player's own side: pickReaction shows it before the event goes out,
  // and no event from the server is needed.
  expect(shown().bubbles.me?.label).toBe('💩');
});

test('what is equipped can be said, what is broken is left out', async () => {
  const inventory = [
    { id: 1, reactionKey: 'fogo', iconText: '🔥', name: 'Pegando fogo' },
    { id: 2, reactionKey: 'palmas', name: 'Palmas' },
    { id: 3, name: 'Sem chave' },
    null,
  ];
  // The loadout names 2 before 1, and so does the result. Item 3 has no key and item 4 is not in
  // the inventory, so both drop out; a quantity that is no number counts as 0.
  own = { tomatoQuantity: 'dois', inventory, loadout: { reactionIds: [2, 1, 3, 4] } };
  await loadOwnReactions(table);
  expect(shown()).toMatchObject({
    tomatoCount: 0,
    ownReactions: [
      { id: 'palmas', label: 'Palmas' },
      { id: 'fogo', label: '🔥' },
    ],
  });
});

// An undefined label stands for no bubble at all. The player's own event is passed over because
// pickReaction has shown that reaction already.
test.each([
  ['the label that comes with it', { userId: 'other', emoji: 'fogo', label: '🔥' }, '🔥'],
  ['a known reaction without a label', { userId: 'other', emoji: 'poop', label: { a: 1 } }, '💩'],
  ['no more than anybody reads', { userId: 'other', emoji: 'x', label: 'a'.repeat(100_000) }, 'a'.repeat(80)],
  ['nothing that is no text', { userId: 'other', emoji: { id: 'poop' }, label: '💩' }, undefined],
  ['nobody who is not at the table', { userId: 'stranger', emoji: 'poop', label: '💩' }, undefined],
  ['no echo', { userId: 'me', emoji: 'poop', label: '💩' }, undefined],
])('shows %s', (_, event, label) => {
  wire.say('game:emoji', event);
  const bubbles = Object.values(shown().bubbles);
  expect(bubbles.map((bubble) => bubble?.label)).toEqual(label === undefined ? [] : [label]);
});

test('a tomato that has reached the table leaves the player quiet for five seconds', async () => {
  // Picking the tomato only starts the aiming. It returns before the cooldown is set, and nothing
  // is sent until a target is chosen.
  await pickReaction(table, TOMATO_ID);
  expect(shown().isAiming).toBe(true);
  const thrown = throwTomato(table, 'other');
  // The first call has run up to its await and set isThrowing, so this second one returns at once
  // and a double tap costs one tomato.
  void throwTomato(table, 'other');
  expect(shown().isAiming).toBe(false);
  expect(sent('game:tomato')).toHaveLength(1);
  sent('game:tomato')[0].answer({ ok: true, quantity: 1 });
  await thrown;
  expect(shown()).toMatchObject({ tomatoCount: 1, cooldownUntil: Date.now() + 5000 });
});

test.each([
  ['refused', { ok: false, message: 'Você não tem mais tomates.' }, 'Você não tem mais tomates.'],
  ['refused without a word', { message: 7 }, 'Não foi possível confirmar o lançamento.'],
  ['never answered', null, 'Não foi possível confirmar o lançamento.'],
])('a tomato that is %s has the stock counted again', async (_, reply, error) => {
  // The setup loaded 2, so a count of 5 at the end can only come from the second load after the
  // failed throw.
  own = { tomatoQuantity: 5 };
  const thrown = throwTomato(table, 'other');
  if (reply) sent('game:tomato')[0].answer(reply);
  else jest.advanceTimersByTime(5000);
  await thrown;
  expect(table.state.getState().error?.text).toBe(error);
  expect(shown()).toMatchObject({ tomatoCount: 5, cooldownUntil: 0 });
  // A second event going out proves that isThrowing was released after the failure.
  void throwTomato(table, 'other');
  expect(sent('game:tomato')).toHaveLength(2);
});

test('without a connection no tomato is thrown', async () => {
  wire.drop();
  await throwTomato(table, 'other');
  expect(table.state.getState().error?.text).toBe('Conecte-se para lançar o tomate.');
  expect(shown().tomatoCount).toBe(2);
});

test('a tomato flies between the portraits on screen', () => {
  /** As platforms give it: a copy has none of its fields. */
  const viewAt = (left: number, top: number, side: number) => {
    const rect = Object.create({ x: left, y: top, width: side, height: side }) as DOMRect;
    return { getBoundingClientRect: () => rect } as unknown as View;
  };
  // The layer's corner at (10, 20) is taken off each portrait's centre: (170, 80) becomes (160,
  // 60) for the thrower, and (50, 620) becomes (40, 600) for the target.
  table.reactions.tomatoLayer.current = viewAt(10, 20, 300);
  table.views.avatars.refOf('me')(viewAt(30, 600, 40));
  table.views.avatars.refOf('other')(viewAt(150, 60, 40));
  const fly = (event: object) => wire.say('game:tomato', { gameId: 'g1', userId: 'other', ...event });
  fly({ targetId: 'me' });
  // No portrait is registered for this target, so no flight starts; the next event belongs to
  // another game. Only the first of the three leaves a tomato.
  fly({ targetId: 'stranger' });
  fly({ targetId: 'me', gameId: 'g2' });
  expect(shown().tomatoes).toMatchObject([{ from: { x: 160, y: 60 }, to: { x: 40, y: 600 } }]);
});

test('only who has drawn a tile gets a mark', () => {
  let seq = 0;
  const show = (roundNumber: number, boneyard: number, tiles: number) =>
    wire.say('game:state', {
      gameId: 'g1',
      id: 'g1',
      seq: (seq += 1),
      roundNumber,
      players: [
        { userId: 'me', seat: 0, hand: [[1, 1]] },
        { userId: 'other', seat: 1, hand: Array(tiles).fill(null) },
      ],
      boneyard: Array(boneyard).fill(null),
    });
  show(1, 10, 3);
  show(1, 10, 2);
  // The hand grows from 2 to 3 and the boneyard shrinks from 10 to 9, but across two rounds: that
  // is a new deal and not a draw.
  show(2, 9, 3);
  expect(shown().drawMarkers).toEqual({});
  // Within round 2 the boneyard goes from 9 to 8 and the other hand from 3 to 4, which is a draw.
  show(2, 8, 4);
  expect(Object.keys(shown().drawMarkers)).toEqual(['other']);
});
