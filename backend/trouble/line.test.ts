import { seededRandom } from '../seededRandom';
import { manualClock } from '../testing/manualClock';
import { Line } from './line';

function newLine(seed = 7) {
  const clock = manualClock();
  const arrived: string[] = [];
  const lost: string[] = [];
  const line = new Line(clock, seededRandom(seed), () => lost.push('connections'));
  const send = (name: string) => line.deliver(() => arrived.push(name));
  const ask = (name: string) =>
    line.carry(
      () => arrived.push(name),
      () => lost.push(name),
    );
  return { clock, line, arrived, lost, send, ask };
}

test('a sound line delivers at once, a slow one later and in order', () => {
  const { clock, line, arrived, send } = newLine();
  send('a');
  expect(arrived).toEqual(['a']);

  line.delay(1000);
  send('b');
  clock.advance(600);
  line.delay(100);
  send('c');
  clock.advance(99);
  expect(arrived).toEqual(['a']);
  clock.advance(1);
  expect(arrived).toEqual(['a', 'b', 'c']);
});

test('a doubling line repeats events, never requests', () => {
  const { line, arrived, send, ask } = newLine();
  line.double(true);
  send('event');
  ask('request');
  expect(arrived).toEqual(['event', 'event', 'request']);
});

test('a reordering line loses nothing, and shuffles alike for the same seed', () => {
  const names = [...'abcdefgh'];
  const orders = [7, 7, 8].map((seed) => {
    const { clock, line, arrived, send } = newLine(seed);
    line.reorder(true);
    names.forEach(send);
    clock.advance(60);
    return arrived;
  });
  expect(orders[0]).not.toEqual(names);
  expect([...orders[0]].sort()).toEqual(names);
  expect(orders[1]).toEqual(orders[0]);
  expect(orders[2]).not.toEqual(orders[0]);
});

test('a cut loses what is under way and what is sent meanwhile, and ends by itself', () => {
  const { clock, line, arrived, lost, send, ask } = newLine();
  line.delay(50);
  ask('under way');
  line.cut(1000);
  ask('meanwhile');
  clock.advance(1000);
  send('after');
  clock.advance(50);
  expect(lost).toEqual(['under way', 'connections', 'meanwhile']);
  expect(arrived).toEqual(['after']);
});
