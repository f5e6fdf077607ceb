import type { BlockedResolution, RevealedHand, RoundBanner } from '../rules/resultTypes';
import {
  batidaPointsHeadline,
  batidaTypeLabel,
  minPipHighlightIds,
  sortHandsForReveal,
  trancaVerdictHeadline,
} from './roundResultTexts';

const round = (parts: Partial<RoundBanner>) => parts as RoundBanner;
const hand = (userId: string, seat: number, pips: number) => ({ userId, seat, pips }) as RevealedHand;

const HANDS = [hand('bia', 3, 5), hand('rui', 0, 3), hand('ana', 2, 3), hand('leo', 1, 9)];

test('a win type that is not known counts as a plain one', () => {
  expect(['lelo', 'tranca', 'constructor'].map(batidaTypeLabel)).toEqual(['LÁ E LÔ', 'SIMPLES', 'SIMPLES']);
});

test.each([
  [{ points: 1 }, '+1 PONTO'],
  [{ points: 4 }, '+4 PONTOS'],
  [{ points: 0 }, null],
  [{ points: 1, blocked: true }, null],
])('the points of %j read %s', (parts, text) => {
  expect(batidaPointsHeadline(round(parts))).toBe(text);
});

test.each([
  [1, false, 'VOCÊ VENCE'],
  [2, false, 'ADVERSÁRIO VENCE'],
  [1, true, 'SEU TIME VENCE'],
  [2, true, 'ADVERSÁRIOS VENCEM'],
])('team %d wins a blocked round (two against two: %s): %s', (winnerTeam, is4Player, text) => {
  expect(trancaVerdictHeadline(round({ winnerTeam }), 1, is4Player)).toBe(text);
});

describe('the lowest hands', () => {
  const lowest = (parts: Partial<RoundBanner>) => [...minPipHighlightIds(round(parts))];

  test('are those that the server names', () => {
    const blockedResolution = { minPipUserIds: ['bia'] } as unknown as BlockedResolution;
    expect(lowest({ blockedResolution, playerHands: HANDS })).toEqual(['bia']);
  });

  test('are else all with the fewest pips', () => {
    expect(lowest({ playerHands: HANDS })).toEqual(['rui', 'ana']);
    expect(lowest({ playerPips: HANDS })).toEqual(['rui', 'ana']);
    expect(lowest({ playerHands: [], playerPips: HANDS })).toEqual([]);
    expect(lowest({})).toEqual([]);
  });
});

test('the own hands are laid open first, the others by seat', () => {
  const seats = (viewerId: string) => sortHandsForReveal(HANDS, viewerId).map(({ seat }) => seat);
  expect(seats('ana')).toEqual([2, 0, 1, 3]);
  expect(seats('')).toEqual([0, 1, 2, 3]);
});
