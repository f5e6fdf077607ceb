import { mayHaveActed, userFacingApiError } from './apiErrors';

const GENERIC = 'Não foi possível concluir. Tente novamente.';
const EXPIRED = 'Sessão expirada. Faça login novamente.';

test.each([
  ['Saldo insuficiente para esta mesa.', 400, 'Saldo insuficiente para esta mesa.'],
  ['Este token já foi usado', 400, 'Este token já foi usado'],
  ['Too many requests, please try again later', 429, 'Too many requests, please try again later'],
  ['Missing required field: amount', 400, GENERIC],
  ['Tokenized', 400, 'Tokenized'],
  ['  ', 403, GENERIC],
  [undefined, 400, GENERIC],
  ['Missing or INVALID authorization header', 400, EXPIRED],
  ['Qualquer texto', 401, EXPIRED],
])('shows the server text %j with status %i as %j', (text, status, shown) => {
  expect(userFacingApiError(text, status)).toBe(shown);
});

test.each([
  ['a line that broke', new Error('Network Error'), true],
  ['a service that broke', { response: { status: 502 } }, true],
  ['a refusal', { response: { status: 409 } }, false],
  ['a request that the client kept back', { wasNeverSent: true }, false],
])('after %s the service may have acted: %s', (_name, failure, expected) => {
  expect(mayHaveActed(failure)).toBe(expected);
});
