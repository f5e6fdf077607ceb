import { readKycStatus } from '../kycStatus';
import { wayPlaces } from './wayPlaces';

const VERIFIED = { cpf_verified: true, phone_verified: true };

test.each([
  ['a newcomer', { needs_cpf: true }, 'now later later'],
  ['a CPF that nobody asks for', {}, 'done now later'],
  ['documents under review', { ...VERIFIED, kyc_document_status: 'PENDING' }, 'done inReview done'],
  ['a review, with the phone to come', { kyc_document_status: 'PENDING' }, 'done inReview later'],
  ['a refusal', { ...VERIFIED, kyc_document_status: 'REJECTED' }, 'done rejected done'],
  ['approval without a phone', { kyc_document_status: 'APPROVED' }, 'done done now'],
  [
    'approval without a CPF',
    { needs_cpf: true, phone_verified: true, kyc_document_status: 'APPROVED' },
    'now done done',
  ],
])('%s', (_, reply, states) => {
  expect(
    wayPlaces(readKycStatus(reply))
      .map(({ state }) => state)
      .join(' '),
  ).toBe(states);
});
