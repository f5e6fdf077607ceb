import type { QueueParams } from '../../../store/game.store';
import type { GameResult } from '../../rules/resultTypes';
import type { TableRules } from '../../rules/types';
import { canOfferCasualPaidPlayAgain, playAgainParamsFromResult } from './playAgainRules';

const PEOPLE = [{ userId: 'ana' }, { userId: 'leo', isBot: false }];
const PAID: GameResult = { mode: 'INDIVIDUAL_1V1', betAmount: 5, players: PEOPLE };

test.each<[string, GameResult | null, boolean]>([
  ['a paid match between people', PAID, true],
  ['a stake that came as text', { ...PAID, betAmount: '5' as never }, true],
  ['no result', null, false],
  ['a free match', { ...PAID, betAmount: 0 }, false],
  ['a tournament match', { ...PAID, tournamentId: 't1' }, false],
  ['a match between friends', { ...PAID, isPrivate: true }, false],
  ['a challenge of the chat', { ...PAID, socialChallenge: true }, false],
  ['one person against a bot', { ...PAID, players: [PEOPLE[0], { userId: 'b', isBot: true }] }, false],
  ['a match that the player gave up', { ...PAID, players: undefined }, false],
])('play again after %s', (_match, result, isOffered) => {
  expect(canOfferCasualPaidPlayAgain(result)).toBe(isOffered);
});

const drawing = (canDraw: boolean, mode = 'INDIVIDUAL_1V1'): TableRules => ({ mode, canDraw });
const queue = (allowPieceDraw: boolean): QueueParams => ({
  mode: 'INDIVIDUAL_1V1',
  betAmount: 2,
  allowPieceDraw,
});

test.each<[boolean, TableRules | undefined, TableRules | undefined, QueueParams | null]>([
  [true, drawing(true), drawing(false), queue(false)],
  [false, drawing(false), drawing(true), queue(true)],
  [true, drawing(false, 'FFA_4P'), drawing(true), queue(false)],
  [true, undefined, undefined, queue(true)],
  [false, undefined, undefined, null],
])(
  'drawing is %s by the table, else the result, else the last queue',
  (allowPieceDraw, table, rules, last) => {
    const wanted = playAgainParamsFromResult({ ...PAID, rules }, last, table);
    expect(wanted).toEqual({ mode: 'INDIVIDUAL_1V1', betAmount: 5, allowPieceDraw });
  },
);

test('takes mode and stake of the match, and says nothing of drawing where there is none', () => {
  const duo = { ...PAID, mode: 'DOUBLES_SOLO', betAmount: '2.5' as never };
  expect(playAgainParamsFromResult(duo, queue(true), drawing(true))).toEqual({
    mode: 'DOUBLES_SOLO',
    betAmount: 2.5,
  });
  expect(playAgainParamsFromResult({ ...PAID, mode: undefined }, null, undefined)).toBeNull();
});
