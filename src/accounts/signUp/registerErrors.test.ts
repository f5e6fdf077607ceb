import { getRegisterErrorMessage } from './registerErrors';

const refusal = (status: number, code: string, error?: unknown) => ({
  response: { status, data: { code, error } },
});
const WAIT = 'Muitas tentativas de cadastro. Aguarde 15 minutos e tente novamente.';

test.each([
  [refusal(409, 'EMAIL_ALREADY_REGISTERED', 'x'), /^Este e-mail já está cadastrado/],
  [refusal(429, 'REGISTER_IN_PROGRESS', 'x'), /^Seu cadastro ainda está sendo processado/],
  [refusal(429, 'AUTH_REGISTER_RATE_LIMIT', '  '), WAIT],
  [refusal(400, 'AUTH_OTP_SEND_RATE_LIMIT', ['x']), WAIT],
  [refusal(429, 'ANY', ' Espere uma hora. '), 'Espere uma hora.'],
  [refusal(503, 'ANY'), 'Serviço temporariamente indisponível. Tente novamente em instantes.'],
  [refusal(400, 'ANY'), 'Erro ao criar conta'],
  [refusal(400, 'ANY', 'Nome inválido.'), 'Nome inválido.'],
  [{ isAxiosError: true, request: {}, message: 'Network Error' }, /^Sem conexão com o servidor/],
])('%#: says what went wrong', (failure, text) => {
  expect(getRegisterErrorMessage(failure)).toMatch(text);
});
