import { classifyMonthlyLossBudgetChange, parseMonthlyLossBudgetDraft } from './monthlyLossBudget';

test.each([
  ['1.234,56', 1234.56],
  ['0', 0],
  ['-5', null],
  ['abc', null],
  [' ', null],
])('%j is a budget of %p', (typed, limit) => {
  expect(parseMonthlyLossBudgetDraft(typed)).toBe(limit);
});

test.each([
  [null, 0, 'first'],
  [undefined, 100, 'first'],
  [0, 100, 'increase'],
  [100, 100, 'unchanged'],
  [100, 50, 'reduce'],
  [100, null, 'remove'],
  [null, null, 'remove'],
])('from %p to %p the change is "%s"', (active, next, kind) => {
  expect(classifyMonthlyLossBudgetChange(active, next)).toBe(kind);
});
