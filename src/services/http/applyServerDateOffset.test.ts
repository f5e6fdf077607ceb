import type { AxiosResponse } from 'axios';
import { useGameStore } from '../../store/game.store';
import { applyServerDateOffset } from './applyServerDateOffset';

const NOON = Date.parse('2027-01-01T12:00:00Z');

/** What is held after a reply that the server wrote at `serverMs` past noon, between two times of the device. */
function offsetAfter(held: number, sentMs: number, receivedMs: number, serverMs: number): number {
  useGameStore.setState({ serverOffsetMs: held });
  jest.useFakeTimers({ now: NOON + receivedMs });
  const headers = { date: new Date(NOON + serverMs).toUTCString() };
  applyServerDateOffset({ config: { _sentAt: NOON + sentMs }, headers } as unknown as AxiosResponse);
  return useGameStore.getState().serverOffsetMs;
}

test.each([
  ['a clock that is right stays as it is', 0, [5100, 5200, 5150], 0],
  ['one that is fast is put back', 0, [45_000, 45_100, 5050], -39_000],
  ['one that is slow is put forward', 0, [2000, 2100, 5050], 2900],
  ['a slow line tells nothing against a clock', 0, [1000, 14_000, 13_900], 0],
  ['nor against what quicker replies have told', -39_500, [41_000, 54_000, 13_900], -39_500],
  ['what is off by less than anybody sees stays', -39_100, [45_000, 45_100, 5050], -39_100],
])('%s', (_, held, [sentMs, receivedMs, serverMs], offset) => {
  expect(offsetAfter(held, sentMs, receivedMs, serverMs)).toBe(offset);
});

test('a reply without a time changes nothing', () => {
  useGameStore.setState({ serverOffsetMs: 7 });
  applyServerDateOffset({ config: { _sentAt: NOON }, headers: {} } as unknown as AxiosResponse);
  expect(useGameStore.getState().serverOffsetMs).toBe(7);
});
