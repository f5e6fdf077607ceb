import { systemClock } from '../../backend/clock';
import { startBackend, type Backend } from '../../backend/startBackend';
import { launchPlayer, windUntil } from '../helpers/launchPlayer';

let backend: Backend;
beforeAll(async () => {
  // The service ages with the apps.
  const clock = { ...systemClock, now: () => Date.now() };
  backend = await startBackend({ port: 0, clock, pauses: 0 });
  backend.service.queue.sendHouse(false);
});
afterAll(() => backend.close());

const VERIFIED = { phoneVerified: true, cpfVerified: true, kycStatus: 'APPROVED' } as const;

async function launchSeeker(name: string) {
  const app = await launchPlayer(backend, { ...VERIFIED, name, realCents: 1000 });
  // Of the same run of the app.
  const { followProposals } =
    require('../../src/lobby/proposal/followProposals') as typeof import('../../src/lobby/proposal/followProposals');
  const { answerProposal } =
    require('../../src/lobby/proposal/answerProposal') as typeof import('../../src/lobby/proposal/answerProposal');
  const { connectSocket } =
    require('../../src/services/socket') as typeof import('../../src/services/socket');
  return {
    ...app,
    followProposals,
    accept: () => void answerProposal('accept'),
    proposal: () => app.gameStore.getState().matchProposal,
    search: async () => {
      const socket = await connectSocket();
      socket.emit('queue:join', { mode: 'INDIVIDUAL_1V1', betAmount: 5, background: false });
    },
  };
}

test.each([
  ['the acceptance', 500],
  ['its receipt', 1500],
])('two players meet at a paid table, though a line drops with %s', async (_, cutAfterMs) => {
  const ana = await launchSeeker('Ana');
  const bia = await launchSeeker('Bia');
  const players = [ana, bia];
  const stops = players.map(({ followProposals }) => followProposals());
  players.forEach(({ search }) => void search());
  await windUntil(() => ana.proposal() && bia.proposal());
  const gameId = ana.proposal()?.gameId;

  const line = backend.service.line(ana.id);
  line.delay(1000);
  ana.accept();
  await jest.advanceTimersByTimeAsync(cutAfterMs);
  line.cut(1000);
  line.delay(0);
  await windUntil(() => ana.proposal()?.acceptedUserIds?.includes(ana.id));
  bia.accept();
  await windUntil(() => players.every(({ screen }) => screen.route === 'Game'));
  expect(players.map(({ screen }) => screen.params)).toEqual([{ gameId }, { gameId }]);
  expect(players.map(({ proposal }) => proposal())).toEqual([null, null]);

  const visits = players.map(({ comeToTable }) => comeToTable(String(gameId)));
  await windUntil(() =>
    players.every(({ gameStore }) => gameStore.getState().currentGame?.status === 'playing'),
  );
  expect(await Promise.all(players.map(({ balance }) => balance()))).toEqual([5, 5]);
  visits.forEach(({ close }) => close());
  stops.forEach((stop) => stop());
  players.forEach(({ quit }) => quit());
});
