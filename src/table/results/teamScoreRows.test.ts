import type { GameResult } from '../rules/resultTypes';
import type { GamePlayer } from '../rules/types';
import { teamScoreRows } from './teamScoreRows';

const NAMES: Record<string, string> = { ana: 'Ana', bia: 'Bia', leo: 'Leo', rui: 'Rui' };
const player = (userId: string, team: number) => ({ userId, team }) as GamePlayer;
const PLAYERS = [player('ana', 1), player('bia', 2), player('leo', 1), player('rui', 2)];

const rows = (result: GameResult, viewerId = 'rui', fallback: GamePlayer[] = []) =>
  teamScoreRows(result, fallback, (userId) => NAMES[userId], viewerId);

test('the viewer and the viewer’s team stand in front', () => {
  expect(rows({ matchScores: { 1: 6, 2: 4 }, players: PLAYERS, winnerTeam: 1 })).toEqual([
    { team: 2, label: 'Você & Bia', score: 4, winner: false, mine: true },
    { team: 1, label: 'Ana & Leo', score: 6, winner: true, mine: false },
  ]);
});

test('without a winning team the winner’s side has won; a missing score is none', () => {
  const result = { matchScores: { 1: 6 }, players: [], matchWinnerId: 'ana', winnerId: 'bia' };
  expect(rows(result, '', PLAYERS)).toMatchObject([
    { team: 1, winner: true, mine: false },
    { team: 2, winner: false, mine: false, score: 0 },
  ]);
});

test('there is nothing to compare without scores or with one team only', () => {
  expect(rows({ players: PLAYERS })).toEqual([]);
  expect(rows({ matchScores: { 1: 6 }, players: [PLAYERS[0], PLAYERS[2]] })).toEqual([]);
});
