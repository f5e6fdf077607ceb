import { api } from '../services/api';
import { useMomentsStore } from './moments.store';

jest.mock('../services/api', () => ({ api: { get: jest.fn() } }));
const get = api.get as jest.Mock;

beforeEach(() => void jest.useFakeTimers());

test('a server that does not answer is left alone for five minutes, and what is known stays', async () => {
  const { ensureStatus } = useMomentsStore.getState();
  const isEnabled = () => useMomentsStore.getState().status?.enabled;
  get.mockRejectedValueOnce(new Error('Network Error')).mockResolvedValueOnce({ data: { enabled: true } });
  await ensureStatus();
  jest.advanceTimersByTime(299_999);
  await ensureStatus();
  expect([get.mock.calls.length, isEnabled()]).toEqual([1, undefined]);
  jest.advanceTimersByTime(1);
  await ensureStatus();
  expect(isEnabled()).toBe(true);
  get.mockRejectedValueOnce(new Error('Network Error'));
  jest.advanceTimersByTime(300_000);
  await ensureStatus();
  expect([get.mock.calls.length, isEnabled()]).toEqual([3, true]);
});

test('news goes by itself, but never takes newer news with it', () => {
  const { flash } = useMomentsStore.getState();
  const text = () => useMomentsStore.getState().feedback?.text;
  flash('Momento salvo', 'ok');
  jest.advanceTimersByTime(2_000);
  flash('Salvando momento…', 'busy');
  jest.advanceTimersByTime(60_000);
  expect(text()).toBe('Salvando momento…');
  flash('Não foi possível salvar o momento.', 'error');
  jest.advanceTimersByTime(3_999);
  expect(text()).toBeDefined();
  jest.advanceTimersByTime(1);
  expect(text()).toBeUndefined();
});
