import type { Clock } from '../../backend/clock';
import { startBackend } from '../../backend/startBackend';

export const TEST_PASSWORD = 'pedra-na-mesa';

// The tests wind the app's clock; the service keeps real time.
const { setTimeout: setTimer, clearTimeout: clearTimer } = globalThis;
const realClock: Clock = {
  now: Date.now,
  setTimer,
  clearTimer: (timer) => clearTimer(timer as ReturnType<typeof setTimer>),
};

/** The local backend on a free port, with two players. */
export async function startTestBackend() {
  const backend = await startBackend({ port: 0, clock: realClock });
  const addPlayer = (name: string) =>
    backend.addPlayer({ name, email: `${name.toLowerCase()}@jogo.example`, password: TEST_PASSWORD });
  const [ana, bia] = await Promise.all([addPlayer('Ana'), addPlayer('Bia')]);
  return { ...backend, ana, bia };
}

export type TestBackend = Awaited<ReturnType<typeof startTestBackend>>;
