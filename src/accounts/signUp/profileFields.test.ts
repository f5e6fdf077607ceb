import { completeProfileHint, formatDobFromIso, isIdentityEditLocked } from './profileFields';

test.each([
  ['2000-01-31T03:00:00.000Z', '31/01/2000'],
  ['1990-05-04', '04/05/1990'],
  ['31/01/2000x', ''],
  ['', ''],
  [undefined, ''],
])('shows the birth date %j as %j', (stored, shown) => {
  expect(formatDobFromIso(stored)).toBe(shown);
});

const NOTHING = { dob: false, name: false, nickname: false, email: false };

test.each([
  [{}, 'Falta pouco para continuar.'],
  [{ dob: true }, 'Informe sua data de nascimento para continuar.'],
  [{ dob: true, nickname: true }, 'Informe: data de nascimento, apelido.'],
  [{ name: true }, 'Informe: nome.'],
])('asks for %j', (missing, hint) => {
  expect(completeProfileHint({ ...NOTHING, ...missing })).toBe(hint);
});

test.each([
  [{ kyc_document_status: 'PENDING', cpf_verified: false }, true],
  [{ kyc_document_status: 'APPROVED' }, true],
  [{ kyc_document_status: 'REJECTED', cpf_verified: false }, false],
  [{ cpf_verified: true }, true],
  [{}, false],
])('%j locks the identity: %s', (user, isLocked) => {
  expect(isIdentityEditLocked({ id: 'lia', ...user })).toBe(isLocked);
});
