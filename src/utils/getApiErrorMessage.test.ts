import { getApiErrorMessage, isServiceUnavailableError } from './getApiErrorMessage';

const refused = (data: unknown, status = 400) => ({
  isAxiosError: true,
  message: 'x',
  response: { status, data },
});
const issues = [{ message: 'a' }, { message: '' }, { message: 'b' }];

test.each([
  ['a list of issues', refused({ error: issues }), 'a\nb'],
  ['issues in a record', refused({ error: { issues } }), 'a\nb'],
  ['issues as JSON text', refused({ error: JSON.stringify({ issues }) }), 'a\nb'],
  ['a message as JSON text', refused({ error: '{"message":"KYC"}' }), 'KYC'],
  ['broken JSON', refused({ error: '{ops' }), '{ops'],
  ['a list without messages', refused({ error: ['a'] }), 'Ops'],
  ['a record that says nothing', refused({ error: { code: 1 } }), 'Ops'],
  ['an empty error beside a message', refused({ error: '', message: 'b' }), 'Ops'],
  ['a known English text', refused({ message: ' Invalid credentials ' }), 'E-mail ou senha incorretos.'],
  [
    'a text with a known part',
    refused({ error: 'JWT: invalid refresh token' }),
    'Sessão expirada. Faça login novamente.',
  ],
  ['trade words', refused({ error: 'Faça o KYC (KYC). KYCX' }), 'Faça o verificação de identidade. KYCX'],
  ['a reply without a body', refused(undefined), 'Ops'],
  ['the page of a gateway', refused('<html>502 Bad Gateway</html>', 502), 'Ops'],
  ['an error of the app', new Error('User not found'), 'Usuário não encontrado.'],
  ['nothing', undefined, 'Ops'],
  ['a silent error', new Error(), 'Ops'],
  [
    'no answer',
    { request: {}, message: 'Network Error' },
    'Sem conexão com o servidor. Verifique sua internet e tente novamente.',
  ],
  [
    'no answer in time',
    { isAxiosError: true, code: 'ECONNABORTED' },
    'A conexão está lenta e o servidor não respondeu a tempo. Verifique sua internet e tente novamente.',
  ],
])('%s', (_, error, text) => {
  expect(getApiErrorMessage(error, 'Ops')).toBe(text);
});

test.each([
  [{ message: 'Network Error' }, true],
  [refused({}, 503), true],
  [refused({ error: 'Serviço de mensagens ocupado' }), true],
  [refused({ error: 'Código incorreto.' }), false],
])('%j is trouble of the service: %s', (error, expected) => {
  expect(isServiceUnavailableError(error)).toBe(expected);
});
