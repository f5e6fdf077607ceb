import { toast, useToastStore } from './toast.store';

const shown = () => useToastStore.getState().toasts.map(({ message }) => message);

beforeEach(() => jest.useFakeTimers());

test('a keyed toast takes the place of the one before, and gets its whole time', () => {
  toast.showKeyed('line', 'Reconectando…', 'info', 4000);
  toast.error('Mesa cheia');
  jest.advanceTimersByTime(3000);
  toast.showKeyed('line', 'Sem conexão', 'warning', 4000);
  expect(shown()).toEqual(['Mesa cheia', 'Sem conexão']);
  jest.advanceTimersByTime(3999);
  expect(shown()).toEqual(['Sem conexão']);

  toast.dismiss('line');
  toast.showKeyed('line', 'Reconectando…', 'info', 4000);
  jest.advanceTimersByTime(3999);
  expect(shown()).toEqual(['Reconectando…']);
  jest.advanceTimersByTime(1);
  expect(shown()).toEqual([]);
});

test('what is said twice is one toast, which stands as long as the last', () => {
  toast.error('Mesa cheia');
  jest.advanceTimersByTime(3000);
  toast.error('Mesa cheia');
  jest.advanceTimersByTime(3000);
  expect(shown()).toEqual(['Mesa cheia']);
  jest.advanceTimersByTime(500);
  expect(shown()).toEqual([]);
});

test('the same words are news once more, but not when two tell of one thing', () => {
  const saidAt = () => useToastStore.getState().toasts.at(-1)?.saidAt;
  toast.error('Informe o limite em reais.');
  const first = saidAt();
  jest.advanceTimersByTime(100);
  toast.error('Informe o limite em reais.');
  expect(saidAt()).toBe(first);
  jest.advanceTimersByTime(1000);
  toast.error('Informe o limite em reais.');
  expect(saidAt()).not.toBe(first);
});
