import { systemClock } from '../../backend/clock';
import { seededRandom } from '../../backend/seededRandom';
import { startBackend, type Backend } from '../../backend/startBackend';
import { launchPlayer, wind, windUntil } from '../helpers/launchPlayer';

const VERIFIED = { phoneVerified: true, cpfVerified: true, kycStatus: 'APPROVED' } as const;
const PAID = { mode: 'INDIVIDUAL_1V1', betAmount: 5, allowPieceDraw: false } as const;
const FREE = { mode: 'INDIVIDUAL_1V1', betAmount: 0 } as const;

let backend: Backend;
beforeAll(async () => {
  // The service ages with the app.
  const clock = { ...systemClock, now: () => Date.now() };
  backend = await startBackend({ port: 0, clock, random: seededRandom(7) });
});
afterAll(() => backend.close());

/** The app of a player in the lobby, without its screens. */
async function launchSeeker() {
  const app = await launchPlayer(backend, { ...VERIFIED, realCents: 100_000 });
  // Of the same run of the app.
  const load = <Module>(path: string) => require(`../../src/${path}`) as Module;
  const { followQueue } = load<typeof import('../../src/lobby/queue/queueEvents')>('lobby/queue/queueEvents');
  const { followProposals } = load<typeof import('../../src/lobby/proposal/followProposals')>(
    'lobby/proposal/followProposals',
  );
  const { answerProposal } = load<typeof import('../../src/lobby/proposal/answerProposal')>(
    'lobby/proposal/answerProposal',
  );
  const { subscribeActiveGamePoll } =
    load<typeof import('../../src/services/activeGamePoll')>('services/activeGamePoll');
  const { applyActiveGameRecovery } = load<typeof import('../../src/services/activeGameNavigation')>(
    'services/activeGameNavigation',
  );
  const { handleJoinRoom, retryJoin } =
    load<typeof import('../../src/lobby/queue/joinQueue')>('lobby/queue/joinQueue');
  const { cancelQueueSearch, currentSearch } =
    load<typeof import('../../src/lobby/searchControl')>('lobby/searchControl');
  const { syncSearch } = load<typeof import('../../src/lobby/queue/syncSearch')>('lobby/queue/syncSearch');
  const { getSocket } = load<typeof import('../../src/services/socket')>('services/socket');
  const stops = [
    followQueue(),
    followProposals(),
    subscribeActiveGamePoll(({ game }) => applyActiveGameRecovery(game)),
  ];

  const accepted = new Set<string>();
  const ask = async <Reply>(path: string) => (await app.api.get(path)).data as Reply;
  return {
    ...app,
    handleJoinRoom,
    retryJoin,
    cancelQueueSearch,
    syncSearch,
    answerProposal,
    /** The games that the player has said yes to. */
    accepted,
    accept: () => {
      const { matchProposal } = app.gameStore.getState();
      if (matchProposal) accepted.add(matchProposal.gameId);
      void answerProposal('accept');
    },
    search: currentSearch,
    /** What the player sees. */
    shown: () => {
      if (app.screen.route === 'Game') return 'table';
      if (app.gameStore.getState().matchProposal) return 'proposal';
      const search = currentSearch();
      // One that the server refused says so.
      return search && !search.error ? 'search' : 'lobby';
    },
    /** What the server has the player in. */
    held: async () => {
      const { queue } = await ask<{ queue: object | null }>('/game/queue/me');
      const { game } = await ask<{ game: { status: string } | null }>('/game/active');
      if (game) return game.status === 'PENDING_ACCEPT' ? 'proposal' : 'table';
      return queue ? 'search' : 'lobby';
    },
    /** The table's own screen does so. */
    sitDown: () => {
      if (app.screen.route === 'Game') getSocket()?.emit('game:join', app.screen.params);
    },
    leaveTable: () => {
      getSocket()?.emit('game:leave', app.screen.params);
      app.gameStore.getState().clearGame();
      app.screen.route = 'Main';
    },
    leave: () => {
      stops.forEach((stop) => stop());
      app.quit();
    },
  };
}

type Seeker = Awaited<ReturnType<typeof launchSeeker>>;

/** Everything that a player and a line can do on the way to a table. */
const STEPS: Record<string, (seeker: Seeker) => unknown> = {
  search: ({ handleJoinRoom }) => void handleJoinRoom(PAID),
  'search twice': ({ handleJoinRoom }) => [1, 2].forEach(() => void handleJoinRoom(PAID)),
  'search for nothing': ({ handleJoinRoom }) => void handleJoinRoom(FREE),
  cancel: ({ cancelQueueSearch, search }) => search() && cancelQueueSearch(),
  'cancel and search': ({ cancelQueueSearch, handleJoinRoom, search }) => {
    if (!search()) return;
    cancelQueueSearch();
    void handleJoinRoom(PAID);
  },
  accept: ({ accept }) => accept(),
  decline: ({ answerProposal }) => void answerProposal('decline'),
  'drop the line': ({ id }) => backend.service.line(id).cut(1500),
  'lose the line': ({ id }) => backend.service.line(id).cut(8000),
  'slow the line': ({ id }) => backend.service.line(id).delay(700),
  'mend the line': ({ id }) => backend.service.line(id).delay(0),
  'come back': ({ syncSearch }) => void syncSearch(),
  'leave the table': ({ leaveTable, shown }) => (shown() === 'table' ? leaveTable() : undefined),
};

test.each([1, 2, 3, 4])(
  'whatever happens on the way to a table, the player sees where they are, and pays for what they play (%d)',
  async (seed) => {
    const random = seededRandom(seed);
    const seeker = await launchSeeker();
    const steps = Object.keys(STEPS);
    const taken: string[] = [];
    for (let round = 0; round < 8; round += 1) {
      for (let step = 0; step < 6; step += 1) {
        const name = steps[Math.floor(random() * steps.length)];
        taken.push(name);
        void STEPS[name](seeker);
        seeker.sitDown();
        await wind(random() * 2500);
      }
      backend.service.line(seeker.id).delay(0);
      // Within the time in which the line is back and every question has its answer.
      let held = '';
      for (let seconds = 0; seconds < 30 && held !== seeker.shown(); seconds += 1) {
        // From a table that the server has given up, the table's own notice leads back.
        if (held && seeker.shown() === 'table') seeker.leaveTable();
        await wind(1000);
        held = '';
        void seeker.held().then(
          (place) => (held = place),
          () => (held = 'no line'),
        );
        await windUntil(() => held);
      }
      expect([taken.join(', '), seeker.shown()]).toEqual([taken.join(', '), held]);
    }
    const entriesPaid = (1000 - (await seeker.balance())) / 5;
    expect(entriesPaid).toBeLessThanOrEqual(seeker.accepted.size);
    seeker.leave();
  },
);
