import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { api } from '../../../services/api';
import { useGameStore } from '../../../store/game.store';
import { useTournamentStore } from '../../../store/tournament.store';
import { navigateToTournamentResult } from '../../../tournaments/tournamentResult';
import { followChampion } from './followChampion';

jest.mock('../../../services/api', () => ({
  api: { get: jest.fn() },
  apiPathSegment: (id: string) => id,
}));
jest.mock('../../../tournaments/tournamentResult', () => ({
  ...jest.requireActual('../../../tournaments/tournamentResult'),
  navigateToTournamentResult: jest.fn(),
}));
const get = jest.mocked(api.get);
const openResult = jest.mocked(navigateToTournamentResult);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const CHAMPION = { champion: true, status: 'FINISHED', prizeWon: 36, totalPlayers: 8 };
const CUP = { tournamentId: 'cup', tournamentName: 'Copa', startsAt: '2027-01-01T12:00:00Z', entryFee: 5 };

/** The match ends; the answers come in order, the last one again and again, and null is a lost request. */
async function end(winnerId: string, answers: readonly (object | null)[], staysMs = Infinity) {
  const endedAt = Date.now();
  const askedAt: number[] = [];
  get.mockImplementation(async () => {
    const data = answers[Math.min(askedAt.length, answers.length - 1)];
    askedAt.push(Date.now() - endedAt);
    if (!data) throw new Error();
    return { data } as never;
  });
  await useTournamentStore.getState().setActiveTournament(CUP);
  const table = tableOnTurn([]);
  openResult.mockClear();
  const stop = followChampion(table);
  useGameStore.setState({ gameResult: { tournamentId: 'cup', winnerId } });
  table.state.setState({ resultOpen: true });
  await jest.advanceTimersByTimeAsync(Math.min(staysMs, 20_000));
  stop();
  await jest.advanceTimersByTimeAsync(20_000);
  return { askedAt, result: openResult.mock.lastCall?.[0] };
}

test('the winner of the final comes to the champion’s screen as soon as the tournament is closed', async () => {
  const { askedAt, result } = await end('me', [null, { champion: false }, CHAMPION]);
  expect(askedAt).toEqual([800, 2300, 3800]);
  expect(result).toMatchObject({
    tournamentId: 'cup',
    outcome: { won: true, prize: 36, finalPosition: 1 },
  });
  expect(useTournamentStore.getState().activeTournament).toBeNull();
});

test.each<[string, string, number, number]>([
  ['has won another match', 'me', Infinity, 6],
  ['has lost', 'other', Infinity, 0],
  ['has left the table', 'me', 2000, 1],
])('who %s stays where they are', async (_, winnerId, staysMs, questions) => {
  const { askedAt, result } = await end(winnerId, [{ champion: false }], staysMs);
  expect(askedAt).toHaveLength(questions);
  expect(result).toBeUndefined();
  expect(useTournamentStore.getState().activeTournament).toEqual(CUP);
});
