import { systemClock } from '../../backend/clock';
import { startBackend, type Backend } from '../../backend/startBackend';
import { launchPlayer, windUntil } from '../helpers/launchPlayer';

let backend: Backend;
beforeAll(async () => {
  // The service ages with the app.
  const clock = { ...systemClock, now: () => Date.now() };
  backend = await startBackend({ port: 0, clock, pauses: 0 });
});
afterAll(() => backend.close());

let quit = () => undefined as void;
afterEach(() => quit());

async function sitDown(player?: Parameters<typeof launchPlayer>[1]) {
  const rival = await backend.addPlayer({ name: 'Bia', realCents: 1000 });
  const ana = await launchPlayer(backend, player);
  const players = [ana.id, rival.id];
  const match = backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', betAmount: 5, players });
  const { table, close } = ana.comeToTable(match.id);
  quit = () => {
    close();
    ana.quit();
  };
  const state = table.state.getState;
  const game = () => ana.gameStore.getState().currentGame;
  await windUntil(() => state().entryWaitEndsAt !== null);
  return { ...ana, rivalId: rival.id, match, state, game };
}

test('a wait that the line interrupts ends with the match', async () => {
  const { id, rivalId, match, game, state } = await sitDown();
  const line = backend.service.line(id);
  line.cut(3000);
  await windUntil(() => state().awaitingState);
  match.enter(rivalId);
  expect(match.stage).toBe('waiting');
  await windUntil(() => game()?.status === 'playing');
  expect(state()).toMatchObject({ entryWaitEndsAt: null, cancelNotice: null, error: null });
});

test.each([
  ['at the table', 0],
  ['cut off meanwhile', 25_000],
])('nobody else comes: a player who was %s has the entry back, and is told so', async (_, cutMs) => {
  const { id, game, state, balance } = await sitDown();
  expect(await balance()).toBe(5);
  backend.service.line(id).cut(cutMs);
  await windUntil(() => state().cancelNotice?.includes('estornada'));
  expect(state()).toMatchObject({ entryWaitEndsAt: null, awaitingState: false });
  expect(game()).toBeNull();
  expect(await balance()).toBe(10);
});

test('a member of the club who wins is told what came back, and has it', async () => {
  const member = { paidMatches: 64, kycStatus: 'APPROVED' } as const;
  const { rivalId, match, state, balance, toasts } = await sitDown(member);
  match.enter(rivalId);
  match.leave(rivalId);
  await windUntil(() => state().rebateNotice);
  expect(state().rebateNotice).toBe(
    'Você recebeu R$\u00a00,20 de desconto na taxa de serviço (nível Craque).',
  );
  expect(await balance()).toBeCloseTo(14.2);
  expect(toasts).toEqual([]);
});
