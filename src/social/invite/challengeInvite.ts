import { isAxiosError } from 'axios';
import { ROOMS_LOCKED_CODE, ROOMS_LOCKED_NOTICE } from '../../lobby/roomsLock.store';
import { getApiErrorCode, httpStatus } from '../../services/apiErrors';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';

export const CHALLENGES_UNAVAILABLE_TEXT = 'Desafios estão temporariamente indisponíveis.';
export const EXPIRED_TEXT = 'Este convite expirou.';
const INVALID_TEXT = 'Este convite não existe ou é inválido.';
const CANCELLED_TEXT = 'Este convite foi cancelado.';

const TEXTS = new Map([
  ['INVALID', INVALID_TEXT],
  ['EXPIRED', EXPIRED_TEXT],
  ['CANCELLED', CANCELLED_TEXT],
  ['OCCUPIED', 'Este convite já foi aceito por outra pessoa.'],
  ['SELF', 'Você não pode aceitar o próprio convite.'],
  ['ALREADY_BUSY', 'Você já está em uma fila ou partida.'],
  ['ACCOUNT_BLOCKED', 'Conta indisponível.'],
  ['IDENTITY', 'Complete seu perfil e verifique o telefone para jogar.'],
  ['CHALLENGES_UNAVAILABLE', CHALLENGES_UNAVAILABLE_TEXT],
  [ROOMS_LOCKED_CODE, ROOMS_LOCKED_NOTICE],
]);

export interface InviteError {
  text: string;
  /** The server has not spoken about the invite. */
  canRetry: boolean;
}

export function inviteErrorOf(failure: unknown, fallback: string): InviteError {
  const code = getApiErrorCode(failure);
  const canRetry = !code && isAxiosError(failure) && (httpStatus(failure) ?? 500) >= 500;
  const text = canRetry ? undefined : code ? TEXTS.get(code) : INVALID_TEXT;
  return { text: text ?? getApiErrorMessage(failure, fallback), canRetry };
}

export function inviteCancelText(reason: unknown, isWithdrawing: boolean): string {
  if (isWithdrawing) return 'Você desistiu do desafio.';
  if (reason === 'declined') return 'Seu amigo recusou a partida.';
  return reason === 'expired' ? 'O tempo para confirmar a partida acabou.' : CANCELLED_TEXT;
}
