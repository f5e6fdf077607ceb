import { timerStyleForSeconds } from './timerStyleForSeconds';

test.each([
  [11, '#22c55e', '#1CBB3D'],
  [10, '#f59e0b', '#b45309'],
  [6, '#f59e0b', '#b45309'],
  [5, '#991b1b', '#991b1b'],
  [0, '#991b1b', '#991b1b'],
])('%i seconds', (seconds, opponent, own) => {
  expect(timerStyleForSeconds(seconds, false).borderColor).toBe(opponent);
  expect(timerStyleForSeconds(seconds, true).borderColor).toBe(own);
});
