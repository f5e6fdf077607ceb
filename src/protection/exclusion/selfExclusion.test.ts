import { canSubmitPermanentSelfExclusionConfirm } from './selfExclusion';

test.each([
  [true, ' confirmar ', true],
  [false, 'CONFIRMAR', false],
  [true, 'CONFIRMAR.', false],
  [true, 'CONFIR MAR', false],
  [true, 'CONFIRMÁR', false],
])('with a tick (%p) and %j exclusion for good can be sent: %p', (isTicked, typed, canSend) => {
  expect(canSubmitPermanentSelfExclusionConfirm(isTicked, typed)).toBe(canSend);
});
