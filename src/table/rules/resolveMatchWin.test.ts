import { normalizePlayer } from './normalizePlayer';
import { resolveMatchWin } from './resolveMatchWin';
import type { GameResult } from './resultTypes';

const players = [normalizePlayer({ userId: 'ana', team: 1 }, 0)];

test.each<[string, GameResult | null, string, boolean | null]>([
  ['a partner won', { winnerTeam: 1, winnerId: 'bia' }, 'ana', true],
  ['the team of the result holds', { winnerTeam: 1, players: [{ userId: 'ana', team: 2 }] }, 'ana', false],
  ['no team is known', { winnerId: 'rui', winnerTeam: 2 }, 'rui', true],
  ['nobody looks on', { winnerId: 'rui' }, '', false],
  ['a free-for-all knows no teams', { mode: 'FFA_4P', winnerTeam: 1, matchWinnerId: 'rui' }, 'ana', false],
  ['nobody won', { status: 'CANCELLED', winnerId: null }, 'ana', null],
  ['there is no result', null, 'ana', null],
])('%s', (_, result, viewer, won) => {
  expect(resolveMatchWin(result, viewer, players)).toBe(won);
});
