import { getApiErrorCode } from '../../services/apiErrors';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';

const TEXTS: Partial<Record<string, string>> = {
  TOURNAMENT_ACCESS_CODE_INVALID: 'Código inválido',
  TOURNAMENT_FULL: 'Vagas esgotadas',
  CPF_ALREADY_ENROLLED: 'Este CPF já está inscrito neste torneio',
  TOURNAMENT_ACCESS_CODE_RATE_LIMIT: 'Muitas tentativas. Aguarde 30 minutos e tente novamente.',
};

/** What the player reads when a code does not open the tournament; null where another screen has opened by itself. */
export function codeRefusalText(failure: unknown): string | null {
  const code = getApiErrorCode(failure);
  if (code === 'NICKNAME_CHANGE_REQUIRED') return null;
  const message = getApiErrorMessage(failure);
  if (/código inválido/i.test(message)) return 'Código inválido';
  return TEXTS[code ?? ''] ?? message;
}
