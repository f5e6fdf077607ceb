import type { Backend } from '../../backend/startBackend';
import type { GameTable } from '../../src/table/session/gameTable';
import { launchApp, newPhone } from './launchApp';
import { TEST_PASSWORD } from './startTestBackend';

const NOTHING = () => undefined;
const { setTimeout: setRealTimer } = globalThis;

const STEP_MS = 20;

/** Winds the clock of the app and of the service, and lets the wire keep pace. */
export async function wind(ms: number): Promise<void> {
  for (let passedMs = 0; passedMs < ms; passedMs += STEP_MS) {
    await jest.advanceTimersByTimeAsync(STEP_MS);
    await new Promise((resolve) => setRealTimer(resolve, 1));
  }
}

export async function windUntil(hasHappened: () => unknown): Promise<void> {
  for (let steps = 0; !hasHappened(); steps += 1) {
    if (steps > 3000) throw new Error(`Waited in vain: ${hasHappened}`);
    await wind(STEP_MS);
  }
}

/** The app of a player who can come to tables, as the route "Game" does it. */
export async function launchPlayer(
  backend: Backend,
  player: Partial<Parameters<Backend['addPlayer']>[0]> = {},
) {
  const email = `${Math.random()}@jogo.example`;
  const { id } = await backend.addPlayer({
    name: 'Ana',
    realCents: 1000,
    ...player,
    email,
    password: TEST_PASSWORD,
  });
  const phone = newPhone();
  phone.plain.set('@pedravox_consent_v1', 'given');
  const app = launchApp(backend, phone);
  const { createGameTable } =
    require('../../src/table/session/gameTable') as typeof import('../../src/table/session/gameTable');
  const { runTable } =
    require('../../src/table/session/join/runTable') as typeof import('../../src/table/session/join/runTable');
  const { useGameStore } =
    require('../../src/store/game.store') as typeof import('../../src/store/game.store');
  const { useSettingsStore } =
    require('../../src/store/settings.store') as typeof import('../../src/store/settings.store');
  const { disconnectSocket } =
    require('../../src/services/socket') as typeof import('../../src/services/socket');
  useSettingsStore.setState({ soundOn: false });
  await app.signIn({ email });

  const route = { onRetryTable: NOTHING, onStateRecovery: NOTHING, onStateApplied: NOTHING, leave: NOTHING };
  return {
    ...app,
    id,
    gameStore: useGameStore,
    comeToTable(gameId: string): { table: GameTable; close: () => void } {
      const table = createGameTable({ gameId, route });
      return { table, close: runTable(table) };
    },
    balance: async () => {
      await app.auth.getState().refreshUser();
      return Number(app.auth.getState().user?.wallet?.real_balance);
    },
    quit: disconnectSocket,
  };
}
