import { chooseKycView, kycSubtitle, readKycStatus } from './kycStatus';

const VERIFIED = { cpf_verified: true, phone_verified: true };

test.each([
  ['a newcomer without a CPF', { needs_cpf: true }, 'cpf'],
  ['a newcomer whose CPF is known', {}, 'documents'],
  ['a newcomer who goes to the partner', { didit_flow_primary: true }, 'vendor'],
  ['a newcomer of the partner, before the CPF', { didit_flow_primary: true, needs_cpf: true }, 'cpf'],
  ['a status that is not known here', { kyc_document_status: 'LATER', needs_cpf: true }, 'documents'],
  ['documents under review', { kyc_document_status: 'PENDING', needs_cpf: true }, 'review'],
  [
    'a review that the partner can go on with',
    { kyc_document_status: 'PENDING', didit: { can_open: true } },
    'vendor',
  ],
  [
    'a review after a check that ran out',
    { kyc_document_status: 'PENDING', didit: { status: ' Expired ' } },
    'vendor',
  ],
  ['a review after a running check', { kyc_document_status: 'PENDING', didit: { status: 'ok' } }, 'review'],
  [
    'approval without a phone',
    { kyc_document_status: 'APPROVED', needs_cpf: true, didit: { can_open: true } },
    'phone',
  ],
  ['approval', { kyc_document_status: 'APPROVED', ...VERIFIED }, 'approved'],
  ['a refusal', { kyc_document_status: 'REJECTED', didit_flow_primary: true }, 'rejected'],
])('%s', (_, reply, view) => {
  expect(chooseKycView(readKycStatus(reply), false)).toBe(view);
});

test.each([
  ['a refusal', 'REJECTED', {}, 'documents'],
  ['a refusal by the partner', 'REJECTED', { didit: { can_open: true } }, 'vendor'],
  ['what was approved meanwhile', 'APPROVED', VERIFIED, 'approved'],
  ['what is under review meanwhile', 'PENDING', {}, 'review'],
])('new documents after %s', (_, documents, reply, view) => {
  expect(chooseKycView(readKycStatus({ ...reply, kyc_document_status: documents }), true)).toBe(view);
});

test('a reason that nobody knows gives no subtitle', () => {
  expect(kycSubtitle('deposit')).toContain('PIX');
  expect(kycSubtitle()).toContain('saques');
  expect(kycSubtitle('toString')).toBe('');
});
