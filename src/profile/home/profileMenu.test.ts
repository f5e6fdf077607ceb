import { readKycStatus } from '../../identity/kycStatus';
import { memberSince } from './memberSince';
import { verificationNote } from './profileMenu';

test.each([
  [{ withdraw_ready: true, kyc_document_status: 'REJECTED', needs_cpf: true }, 'Verificado'],
  [{ kyc_document_status: 'APPROVED', needs_cpf: true, withdraw_pin_required: true }, 'Falta CPF'],
  [{ kyc_document_status: 'APPROVED', withdraw_pin_required: true }, 'Falta PIN'],
  [{ kyc_document_status: 'PENDING', needs_cpf: true }, 'Em análise'],
  [{ kyc_document_status: 'REJECTED' }, 'Rejeitado'],
  [{ kyc_document_status: 'APPROVED' }, 'Não verificado'],
  [{ kyc_document_status: '' }, 'Não verificado'],
])('a status of %j reads "%s"', (reply, badge) =>
  expect(verificationNote(readKycStatus(reply)).badge?.text).toBe(badge),
);

test('without a status the row says that it loads', () =>
  expect(verificationNote(null)).toEqual({ subtitle: 'Carregando…' }));

test.each([
  [{ created_at: '2025-03-10T12:00:00Z', createdAt: '2020-01-10T12:00:00Z' }, 'Mar 2025'],
  [{ createdAt: '2020-01-10T12:00:00Z' }, 'Jan 2020'],
  [{ created_at: 'ontem' }, '—'],
  [{}, '—'],
])('an account of %j is from %s', (user, date) => expect(memberSince(user)).toBe(date));
