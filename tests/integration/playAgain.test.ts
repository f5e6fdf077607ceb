import { seededRandom } from '../../backend/seededRandom';
import { startBackend, type Backend } from '../../backend/startBackend';
import { launchPlayer, windUntil } from '../helpers/launchPlayer';

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0, random: seededRandom(5), pauses: 0 });
});
afterAll(() => backend.close());

const VERIFIED = { phoneVerified: true, cpfVerified: true, kycStatus: 'APPROVED' } as const;

test.each([
  ['a good line', false],
  ['a line that drops as the game is found', true],
])(
  'over %s the player is at the next table after a match, and has paid for each once',
  async (_line, drops) => {
    const app = await launchPlayer(backend, { ...VERIFIED, realCents: 1265 });
    const { id } = app;
    // Of the same run of the app.
    const { playAgain } =
      require('../../src/table/session/playAgain/playAgain') as typeof import('../../src/table/session/playAgain/playAgain');
    const { sitAtTable } = require('../matches/sitAtTable') as typeof import('../matches/sitAtTable');
    const navigation =
      require('../../src/navigation/navigationRef') as typeof import('../../src/navigation/navigationRef');
    const openRoute = jest.spyOn(navigation, 'openRoute');
    const match = backend.service.matches.start({
      mode: 'INDIVIDUAL_1V1',
      betAmount: 5,
      targetScore: 1,
      players: [id],
      fill: 'house',
    });
    const gameId = match.id;
    const first = app.comeToTable(gameId);
    const standUp = sitAtTable(first.table, seededRandom(1), () => undefined);
    await windUntil(() => app.gameStore.getState().gameResult);
    standUp();
    const prize = match.winnerTeam === match.teamOf(id) ? 9 : 0;
    expect(await app.balance()).toBeCloseTo(7.65 + prize);

    backend.service.queue.sendHouse(false);
    openRoute.mockClear();
    await playAgain(first.table);
    await windUntil(() => app.gameStore.getState().queueStatus === 'queuing');
    const line = backend.service.line(id);
    if (drops) line.delay(1000);
    backend.service.queue.sendHouse(true);
    if (drops) {
      await jest.advanceTimersByTimeAsync(100);
      line.cut(1000);
      line.delay(0);
    }
    await windUntil(() => openRoute.mock.calls.length > 0);
    const [[route, params]] = openRoute.mock.calls;
    const next = String((params as { gameId: string }).gameId);
    expect([route, next === gameId]).toEqual(['Game', false]);

    first.close();
    const second = app.comeToTable(next);
    await windUntil(() => app.gameStore.getState().currentGame?.id === next);
    expect(app.gameStore.getState()).toMatchObject({ gameResult: null, queueStatus: 'idle' });
    expect(await app.balance()).toBeCloseTo(2.65 + prize);
    second.close();
    app.quit();
  },
);
