import { manualClock } from '../testing/manualClock';
import { HousePlayers } from './housePlayers';

test('the house has something to say at most every other time, and nothing where nobody pauses', () => {
  const clock = manualClock();
  const say = jest.fn();
  const talkative = new HousePlayers(clock, () => 0, 1);
  const hurried = new HousePlayers(clock, () => 0, 0);
  const said = ([1, 2, 3] as const).map(() => {
    talkative.react('marlene', 'hit', say);
    hurried.react('marlene', 'hit', say);
    clock.advance(5000);
    return say.mock.calls.length;
  });
  expect(said).toEqual([1, 1, 2]);
});
