import { seededRandom } from '../../backend/seededRandom';
import { startBackend, type Backend } from '../../backend/startBackend';
import type { GameTable } from '../../src/table/session/gameTable';
import { launchApp, newPhone } from '../helpers/launchApp';
import { TEST_PASSWORD } from '../helpers/startService';

const { setTimeout: setRealTimer } = globalThis;

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0, random: seededRandom(5), pauses: 0 });
});
afterAll(() => backend.close());

let quit = () => undefined as void;
afterEach(() => quit());

/** Winds the clock of the app and of the service, and lets the wire keep pace. */
async function until(hasHappened: () => unknown): Promise<void> {
  for (let steps = 0; !hasHappened(); steps += 1) {
    if (steps > 3000) throw new Error(`Waited in vain: ${hasHappened}`);
    await jest.advanceTimersByTimeAsync(20);
    await new Promise((resolve) => setRealTimer(resolve, 1));
  }
}

async function launchSignedIn(email: string) {
  const phone = newPhone();
  phone.plain.set('@pedravox_consent_v1', '{}');
  const app = launchApp(backend, phone);
  const session = {
    ...(require('../../src/table/session/gameTable') as typeof import('../../src/table/session/gameTable')),
    ...(require('../../src/table/session/join/openTable') as typeof import('../../src/table/session/join/openTable')),
    ...(require('../../src/table/session/playAgain/playAgain') as typeof import('../../src/table/session/playAgain/playAgain')),
    ...(require('../matches/sitAtTable') as typeof import('../matches/sitAtTable')),
  };
  const { useGameStore } =
    require('../../src/store/game.store') as typeof import('../../src/store/game.store');
  const { useSettingsStore } =
    require('../../src/store/settings.store') as typeof import('../../src/store/settings.store');
  const { disconnectSocket } =
    require('../../src/services/socket') as typeof import('../../src/services/socket');
  const navigation =
    require('../../src/navigation/navigationRef') as typeof import('../../src/navigation/navigationRef');
  quit = disconnectSocket;
  useSettingsStore.setState({ soundOn: false });
  await app.signIn({ email });

  const nothing = () => undefined;
  const route = { onRetryTable: nothing, onStateRecovery: nothing, onStateApplied: nothing, leave: nothing };
  return {
    ...app,
    ...session,
    gameStore: useGameStore,
    openRoute: jest.spyOn(navigation, 'openRoute'),
    /** What the route "Game" does, without its screen. */
    comeToTable: (gameId: string): { table: GameTable; close: () => void } => {
      const table = session.createGameTable({ gameId, route });
      return { table, close: session.openTable(table) };
    },
    balanceCents: async () => {
      await app.auth.getState().refreshUser();
      return Math.round(Number(app.auth.getState().user?.wallet?.real_balance) * 100);
    },
  };
}

test.each([
  ['a good line', false],
  ['a line that drops as the game is found', true],
])(
  'over %s the player is at the next table after a match, and has paid for each once',
  async (_line, drops) => {
    const { id, email } = await backend.addPlayer({
      name: 'Ana',
      email: `ana.${drops}@jogo.example`,
      password: TEST_PASSWORD,
      phoneVerified: true,
      cpfVerified: true,
      kycStatus: 'APPROVED',
      realCents: 1265,
    });
    const app = await launchSignedIn(email);
    const { gameId, match } = backend.startMatch({
      mode: 'INDIVIDUAL_1V1',
      betAmount: 5,
      targetScore: 1,
      players: [id],
      fill: 'house',
    });
    const first = app.comeToTable(gameId);
    const standUp = app.sitAtTable(first.table, seededRandom(1), () => undefined);
    await until(() => app.gameStore.getState().gameResult);
    standUp();
    const prize = match.winnerTeam === match.teamOf(id) ? 900 : 0;
    expect(await app.balanceCents()).toBe(765 + prize);

    backend.sendHouse(false);
    app.openRoute.mockClear();
    await app.playAgain(first.table);
    await until(() => app.gameStore.getState().queueStatus === 'queuing');
    const line = backend.line(id);
    if (drops) line.delay(1000);
    backend.sendHouse(true);
    if (drops) {
      await jest.advanceTimersByTimeAsync(100);
      line.cut(1000);
      line.delay(0);
    }
    await until(() => app.openRoute.mock.calls.length > 0);
    const [[route, params]] = app.openRoute.mock.calls;
    const next = String((params as { gameId: string }).gameId);
    expect([route, next === gameId]).toEqual(['Game', false]);

    first.close();
    const second = app.comeToTable(next);
    await until(() => app.gameStore.getState().currentGame?.id === next);
    expect(app.gameStore.getState()).toMatchObject({ gameResult: null, queueStatus: 'idle' });
    expect(await app.balanceCents()).toBe(265 + prize);
    second.close();
  },
);
