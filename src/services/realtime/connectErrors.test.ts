import { SessionRequiredError } from '../sessionErrors';
import { classifySocketConnectError, diagnosticReasonForConnectError } from './connectErrors';

const refusal = (code?: string, message = 'Refused') => Object.assign(new Error(message), { data: { code } });

test.each([
  [new SessionRequiredError(), 'missing', 'connect_error_invalid'],
  ['Sessão ausente', 'missing', 'connect_error_invalid'],
  [refusal('TOKEN_EXPIRED'), 'access_rejected', 'connect_error_expired'],
  [refusal('TOKEN_REVOKED'), 'access_rejected', 'connect_error_revoked'],
  [refusal('INVALID_TOKEN'), 'access_rejected', 'connect_error_invalid'],
  [refusal('MISSING_TOKEN'), 'access_rejected', 'connect_error_invalid'],
  [refusal('TEMPORARILY_UNAVAILABLE'), 'unavailable', 'connect_error_unavailable'],
  [refusal('BANNED'), 'banned', 'connect_error_revoked'],
  [refusal('ACCOUNT_CLOSED'), 'banned', 'connect_error_revoked'],
  [refusal('ACCOUNT_SUSPENDED'), 'banned', 'connect_error_revoked'],
  [refusal('SELF_EXCLUSION_RESTRICTED'), 'self_excluded', 'connect_error_revoked'],
  [refusal('CREDENTIAL_SETUP'), 'credential_setup', 'connect_error_invalid'],
  [refusal('AUTH_7', 'TOKEN EXPIRED'), 'access_rejected', 'connect_error_expired'],
  [refusal(undefined, 'Cadastre e-mail e senha para jogar'), 'credential_setup', 'connect_error_invalid'],
  [refusal('', 'Serviço temporariamente indisponível'), 'unavailable', 'connect_error_unavailable'],
  [new Error('401 Unauthorized'), 'access_rejected', 'connect_error_invalid'],
  [new Error('unauthorized_client'), 'transport', 'connect_error_transport'],
  [new Error('websocket error'), 'transport', 'connect_error_transport'],
  [{ data: 'no record' }, 'transport', 'connect_error_transport'],
  [undefined, 'transport', 'connect_error_transport'],
])('%p is of the kind %s and reported as %s', (error, kind, reason) => {
  expect(classifySocketConnectError(error)).toBe(kind);
  expect(diagnosticReasonForConnectError(error)).toBe(reason);
});
