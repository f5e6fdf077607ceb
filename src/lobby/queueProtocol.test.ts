import { FakeSocket } from '../../tests/helpers/fakeSocket';
import { emitQueueJoinOnce } from './queueProtocol';

test('a search enters the queue once, however often the line returns; only the player repeats it', () => {
  const line = new FakeSocket();
  const received: unknown[] = [];
  line.on('queue:join', (payload) => received.push(payload));
  const payload = { mode: 'INDIVIDUAL_1V1', betAmount: 5 } as const;
  const emittedAttempt = { current: null };
  const join = (attempt: number, source: 'auto' | 'retry' = 'auto', allowed = true) =>
    emitQueueJoinOnce({ socket: line.asSocket(), payload, attempt, emittedAttempt, source, allowed });

  expect(join(1)).toBe(false);
  line.open();
  expect(join(1, 'auto', false)).toBe(false);
  expect(join(1)).toBe(true);
  expect(join(1)).toBe(false);
  expect(join(1, 'retry')).toBe(true);
  expect(join(2)).toBe(true);
  line.drop('transport close');
  expect(join(2, 'retry')).toBe(false);
  expect(received).toEqual([payload, payload, payload]);
});
