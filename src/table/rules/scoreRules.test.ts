/*
 * Checks the points for each kind of win under both rule lists, including a blocked round and one
 * without a win type.
 */
import { DOMINO_FFA_SCORE_RULES, scoreRuleByWinType } from './scoreRules';

test.each([
  ['lelo', false, 3, 2],
  ['lelo', true, 1, 1],
  ['cruzada', false, 4, 2],
  ['batida', false, 1, 1],
  [undefined, false, 1, 1],
])('%p, blocked: %p, gives %d points, and %d in a free-for-all', (winType, blocked, points, ffaPoints) => {
  expect(scoreRuleByWinType(winType, blocked).points).toBe(points);
  expect(scoreRuleByWinType(winType, blocked, DOMINO_FFA_SCORE_RULES).points).toBe(ffaPoints);
});
