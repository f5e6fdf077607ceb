/*
 * Pins down when a hand counts as newly dealt and when a hand that came up short is asked for
 * again. Small table states are built from a few fields and passed through `normalizeGameState`;
 * sequences of them go to `bringsNewDeal` in pairs, while `shouldRequestHandStateSync` gets plain
 * values that differ from one base case.
 */
import { normalizeGameState } from '../../rules/normalizeGameState';
import type { GameState } from '../../rules/types';
import { bringsNewDeal, shouldRequestHandStateSync } from './openingDeal';

const table = (change: object): GameState =>
  normalizeGameState({ id: 'g1', status: 'playing', turnCount: 0, firstPlayMade: false, ...change }, null);

const waiting = table({ roundNumber: 1, status: 'waiting' });
const deal = (roundNumber: number) => table({ roundNumber });
const play = (roundNumber: number) =>
  table({
    roundNumber,
    turnCount: 3,
    firstPlayMade: true,
    board: [{ tile: [6, 6], side: 'left', flipped: false }],
  });

test.each<[string, GameState[], boolean[]]>([
  ['each deal once', [deal(1), deal(1), play(1), deal(2), deal(2)], [true, false, false, true, false]],
  ['the next deal after a join in the middle', [play(1), deal(2)], [false, true]],
  ['the deal that a table waited for', [waiting, deal(1)], [false, true]],
  ['the deal after a round that was missed', [deal(1), deal(2)], [true, true]],
])('shows %s', (_, states, shown) => {
  // Each state is judged against the one before it, and the first against null, as for a viewer
  // who has just joined. Six tiles is the lowest count that passes as a fresh hand.
  expect(states.map((state, index) => bringsNewDeal(states[index - 1] ?? null, state, 6))).toEqual(shown);
});

test('a hand that is not complete was not just dealt', () => {
  expect(bringsNewDeal(null, deal(1), 5)).toBe(false);
});

/**
 * Meets every condition for a request, so a row below fails only through what it changes. The wait
 * of 2500 - 0 is exactly the spacing and still passes; 2499 does not.
 */
const SHORT_HAND = {
  serverHandCount: 7,
  renderedTileCount: 5,
  seatReady: true,
  openingDeal: true,
  dealRevealComplete: true,
  lastSyncRequestAtMs: 0,
  nowMs: 2500,
};

test.each([
  ['lacks tiles', {}, true],
  ['was asked for a moment ago', { nowMs: 2499 }, false],
  ['is complete', { renderedTileCount: 7 }, false],
  ['is still being shown', { dealRevealComplete: false }, false],
  ['never began to show', { dealRevealComplete: false, renderedTileCount: 0 }, true],
  ['has been played from', { openingDeal: false }, false],
  ['is held by another', { seatReady: false }, false],
  ['was never a whole one', { serverHandCount: 5, renderedTileCount: 0 }, false],
])('a hand that %s', (_, change, isAsked) => {
  expect(shouldRequestHandStateSync({ ...SHORT_HAND, ...change })).toBe(isAsked);
});
