import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../../tests/helpers/openScreen';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import type { UserRecord } from '../../store/userRecord';
import { useChallengesStore } from './challenges.store';
import { ChallengeOutgoingBanner } from './ChallengeOutgoingBanner';

jest.mock('../../services/api', () => ({
  ...jest.requireActual<object>('../../services/api'),
  api: { get: jest.fn(), post: jest.fn() },
}));

let outgoing: { id: string; status: string; remainingMs?: number } | null;

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const shown = () => screen.queryByText(/./)?.props.children ?? null;

async function serverSays(id: string, status: string, remainingMs?: number) {
  outgoing = { id, status, remainingMs };
  await act(() => useChallengesStore.getState().refresh());
}

beforeEach(async () => {
  jest.useFakeTimers();
  jest.mocked(api.get).mockImplementation(
    async (path) =>
      ({
        data: path.endsWith('/config')
          ? { enabled: true }
          : { outgoing: { to: { name: 'Tião' }, ...outgoing } },
      }) as never,
  );
  useAuthStore.setState({ user: { id: `${Math.random()}` } as UserRecord });
  await openScreen('Main', ChallengeOutgoingBanner);
});
afterEach(() => jest.useRealTimers());

test('one without an answer in time stays until the server says so, and 20 s more', async () => {
  await serverSays('a', 'PENDING', 8500);
  expect(screen.getByText('Desafio para Tião · 1x1 · Grátis · 0:09')).toBeTruthy();
  await pass(60_000);
  expect(shown()).toBe('Tião não respondeu a tempo.');
  await serverSays('a', 'EXPIRED');
  await pass(19_000);
  expect(shown()).toBe('Tião não respondeu a tempo.');
  await pass(1000);
  expect(shown()).toBeNull();
});

test('what the player has seen the end of does not come back, and the next one does', async () => {
  await serverSays('a', 'CANCELLED');
  expect(shown()).toBe('Você cancelou o desafio.');
  await pass(20_000);
  await serverSays('a', 'CANCELLED');
  expect(shown()).toBeNull();
  await serverSays('b', 'ACCEPTED');
  await pass(20_000);
  await serverSays('b', 'FAILED');
  expect(shown()).toBe('O desafio não pôde começar. Nenhum valor foi cobrado.');
});

test('a challenge that cannot be cancelled says why, and goes on', async () => {
  await serverSays('a', 'PENDING', 60_000);
  jest.mocked(api.post).mockRejectedValueOnce(new Error('Lost'));
  fireEvent.press(screen.getByRole('button', { name: 'Cancelar desafio' }));
  await pass(0);
  expect(screen.getByText('Não foi possível cancelar.')).toBeTruthy();
  expect(screen.getByText(/^Desafio para Tião/)).toBeTruthy();
});
