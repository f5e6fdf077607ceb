import { getApiErrorCode, httpStatus } from '../../services/apiErrors';
import { getApiErrorMessage, isServiceUnavailableError } from '../../utils/getApiErrorMessage';
import { serverErrorText } from '../../utils/serverErrorText';

const TEXTS = new Map<string | undefined, string>([
  ['EMAIL_ALREADY_REGISTERED', 'Este e-mail já está cadastrado. Use Fazer login ou recupere sua senha.'],
  ['PHONE_ALREADY_REGISTERED', 'Este telefone já está cadastrado. Entre com sua conta ou use outro número.'],
  [
    'REGISTER_IN_PROGRESS',
    'Seu cadastro ainda está sendo processado. Aguarde alguns segundos e não envie de novo.',
  ],
]);

const RATE_LIMIT_CODES: readonly (string | undefined)[] = [
  'AUTH_REGISTER_RATE_LIMIT',
  'AUTH_OTP_SEND_RATE_LIMIT',
  'AUTH_PASSWORD_RECOVERY_RATE_LIMIT',
];
const RATE_LIMITED = 'Muitas tentativas de cadastro. Aguarde 15 minutos e tente novamente.';
const SERVICE_IN_TROUBLE = 'Serviço temporariamente indisponível. Tente novamente em instantes.';

export function getRegisterErrorMessage(error: unknown, fallback = 'Erro ao criar conta'): string {
  const code = getApiErrorCode(error);
  const known = TEXTS.get(code);
  if (known) return known;
  if (RATE_LIMIT_CODES.includes(code) || httpStatus(error) === 429)
    return serverErrorText(error, RATE_LIMITED).trim();
  return getApiErrorMessage(error, isServiceUnavailableError(error) ? SERVICE_IN_TROUBLE : fallback);
}
