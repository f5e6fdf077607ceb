import {
  clampNicknameInput,
  classifyNicknameFailure,
  classifyNicknameReply,
  isNicknameFormatValid,
  nicknameFormatMessage,
} from './nickname';

test.each([
  ['João_7', undefined],
  [' ab ', 'O apelido precisa ter pelo menos 3 caracteres.'],
  ['a-b-c', 'Use apenas letras, números ou _ no apelido.'],
  ['-'.repeat(21), 'O apelido pode ter no máximo 20 caracteres.'],
])('%s: %s', (nickname, message) => {
  expect(nicknameFormatMessage(nickname)).toBe(message);
  expect(isNicknameFormatValid(nickname)).toBe(message === undefined);
});

test('an empty nickname breaks no rule and is none', () => {
  expect(nicknameFormatMessage('  ')).toBeUndefined();
  expect(isNicknameFormatValid('  ')).toBe(false);
});

test('a field keeps no blanks and 20 characters', () => {
  expect(clampNicknameInput(' Dona  Ana ')).toEqual({ value: 'DonaAna', error: '' });
  expect(clampNicknameInput('a'.repeat(25))).toEqual({
    value: 'a'.repeat(20),
    error: 'O apelido pode ter no máximo 20 caracteres.',
  });
});

test.each([
  [{ available: true }, 'ok', ''],
  [
    { available: false, code: 'NICKNAME_NOT_ALLOWED', error: 'Nome reservado.' },
    'blocked',
    'Nome reservado.',
  ],
  [
    { available: false, code: 'NICKNAME_NOT_ALLOWED' },
    'blocked',
    'Esse apelido não é permitido. Escolha outro.',
  ],
  [{ available: false, error: 'Apelido Inválido' }, 'invalid', ''],
  [{ available: false }, 'taken', ''],
  [null, 'taken', ''],
])('the reply %j means "%s"', (reply, status, blockedMessage) => {
  expect(classifyNicknameReply(reply)).toEqual({ status, blockedMessage });
});

test.each([
  [{ code: 'NICKNAME_NOT_ALLOWED', error: 'Nome reservado.' }, 'blocked', 'Nome reservado.'],
  [{ code: 'OTHER' }, 'unavailable', ''],
])('a check refused with %j means "%s"', (data, status, blockedMessage) => {
  expect(classifyNicknameFailure({ response: { status: 400, data } })).toEqual({ status, blockedMessage });
});
