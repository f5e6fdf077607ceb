import { agreementCents } from './agreementCents';
import type { MatchRules } from './matchSetup';

test.each([
  // Cents of the entry, then points and cents of both sides. The house keeps a tenth.
  [500, [0, 0], [450, 450]],
  [500, [5, 5], [450, 450]],
  [500, [5, 0], [771, 128]],
  [500, [2, 4], [300, 600]],
  [1, [0, 0], [0, 0]],
  [0, [3, 1], [0, 0]],
])('for %d cents at %j the players receive %j', (betCents, [one, other], cents) => {
  const rules = { betCents, targetScore: 6 } as MatchRules;
  expect([agreementCents(rules, one, other), agreementCents(rules, other, one)]).toEqual(cents);
});
