import type { UserRecord } from '../store/userRecord';
import { blocksFreeQueueForEmail, needsEmailVerification } from './freePlayConfirmation';

const player = (fields: Partial<UserRecord>): UserRecord => ({ id: '1', ...fields });

test.each<[Partial<UserRecord>, boolean]>([
  [{ email_verified: false, profile_complete: false }, false],
  [{ email_verified: false, canPlayFree: true }, false],
  [{ email_verified: true, phone_verified: false }, false],
  [{ email_verified: false, phone_verified: true }, false],
  [{ email_verified: false, phone_verified: false, kyc_document_status: 'APPROVED' }, false],
  [{ email_verified: false, kyc_document_status: 'PENDING', profile_complete: true }, true],
  [{ phone_verified: false }, true],
  [{ canPlayFree: false }, true],
  [{}, false],
])('%j is kept from the free matches: %s', (fields, blocked) => {
  expect(blocksFreeQueueForEmail(player(fields))).toBe(blocked);
});

test.each<[Partial<UserRecord>, boolean]>([
  [{ email: 'a@b.com', email_verified: false }, true],
  [{ email: 'a@b.com' }, false],
  [{ email: ' ', email_verified: false }, false],
])('%j has an e-mail to confirm: %s', (fields, needs) => {
  expect(needsEmailVerification(player(fields))).toBe(needs);
});

test('nobody is neither blocked nor asked', () => {
  expect(blocksFreeQueueForEmail(null)).toBe(false);
  expect(needsEmailVerification(undefined)).toBe(false);
});
