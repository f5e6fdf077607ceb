import { rmSync } from 'node:fs';
import type { Match } from '../../backend/match/match';
import type { NewMatch } from '../../backend/match/seating';
import { seededRandom } from '../../backend/seededRandom';
import { startBackend, type Backend } from '../../backend/startBackend';
import { buildClient } from './buildClient';
import { startClient, type Client } from './startClient';

export interface Hall {
  backend: Backend;
  /** Two clients who play against each other, match after match. */
  seatPair: () => Promise<Client[]>;
  /** The same seed deals the same tiles, whatever else is played meanwhile. */
  startMatch: (seed: number, wanted: NewMatch) => Match;
  close: () => Promise<void>;
}

/** The backend without pauses, and all that it takes to let the app play there. */
export async function openHall(): Promise<Hall> {
  let deal = Math.random;
  const backend = await startBackend({ port: 0, random: () => deal(), pauses: 0 });
  const program = await buildClient();
  const clients: Client[] = [];
  return {
    backend,
    seatPair: async () => {
      const pair = await Promise.all([startClient(backend, program), startClient(backend, program)]);
      clients.push(...pair);
      return pair;
    },
    startMatch: (seed, wanted) => {
      deal = seededRandom(seed);
      return backend.service.matches.start(wanted);
    },
    close: async () => {
      clients.forEach(({ quit }) => quit());
      await backend.close();
      rmSync(program);
    },
  };
}
