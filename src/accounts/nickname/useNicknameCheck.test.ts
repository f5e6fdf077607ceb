import { act, renderHook } from '@testing-library/react-native';
import { api } from '../../services/api';
import { useNicknameCheck } from './useNicknameCheck';

jest.mock('../../services/api', () => ({ api: { get: jest.fn() } }));
const mockGet = api.get as jest.Mock;

interface Typed {
  text: string;
}

beforeEach(() => {
  jest.useFakeTimers();
  mockGet.mockReset();
});

const type = (text: string, own?: { nickname: string; status: 'idle' | 'ok' }) =>
  renderHook(({ text: typed }: Typed) => useNicknameCheck(typed, own), { initialProps: { text } });
const rest = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test('asks for the last name alone once it has rested, in lower case', async () => {
  mockGet.mockResolvedValue({ data: { available: true } });
  const { result, rerender } = type('Ana');
  await rest(399);
  rerender({ text: 'AnaÇ' });
  expect(result.current.status).toBe('checking');
  await rest(400);
  expect(mockGet.mock.calls).toEqual([['/auth/nickname/available?q=ana%C3%A7']]);
  expect(result.current.status).toBe('ok');
});

test('an answer that comes late says nothing about the next name', async () => {
  let answer: (reply: object) => void = () => undefined;
  mockGet.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const { result, rerender } = type('ana');
  await rest(400);
  rerender({ text: 'ana_b' });
  await act(async () => answer({ data: { available: true } }));
  expect(result.current.status).toBe('checking');
});

test.each([
  ['', 'idle'],
  ['ab', 'invalid'],
  [' ANA ', 'ok'],
])('asks nothing about %j', async (text, status) => {
  const { result } = type(text, { nickname: 'Ana', status: 'ok' });
  await rest(1000);
  expect(result.current.status).toBe(status);
  expect(mockGet).not.toHaveBeenCalled();
});

test('a name refused at the end stays blocked until it is changed', async () => {
  mockGet.mockResolvedValue({ data: { available: true } });
  const { result, rerender } = type('ana');
  await rest(400);
  act(() => result.current.blockNickname('Nome reservado.'));
  expect(result.current).toMatchObject({ status: 'blocked', blockedMessage: 'Nome reservado.' });
  rerender({ text: 'anab' });
  expect(result.current).toMatchObject({ status: 'checking', blockedMessage: '' });
});
