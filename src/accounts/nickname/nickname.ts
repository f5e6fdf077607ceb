import { getApiErrorCode } from '../../services/apiErrors';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { asRecord, asText } from '../../utils/readFields';

const NICKNAME_MIN_LENGTH = 3;
const NICKNAME_MAX_LENGTH = 20;

const TOO_SHORT_MESSAGE = 'O apelido precisa ter pelo menos 3 caracteres.';
const TOO_LONG_MESSAGE = 'O apelido pode ter no máximo 20 caracteres.';
const CHARSET_MESSAGE = 'Use apenas letras, números ou _ no apelido.';
/** For what the rules here let through and the server does not, and for an empty field. */
const NICKNAME_INVALID_MESSAGE = 'Escolha um apelido com letras, números ou _.';
export const NICKNAME_NOT_ALLOWED_MESSAGE = 'Esse apelido não é permitido. Escolha outro.';
/** Holds only until the answer is there. */
export const NICKNAME_CHECKING = 'Verificando apelido…';
export const NICKNAME_NOT_ALLOWED_CODE = 'NICKNAME_NOT_ALLOWED';

export type NicknameCheckStatus =
  | 'idle'
  | 'checking'
  | 'ok'
  | 'taken'
  | 'invalid'
  /** Refused by the server's rules for names. */
  | 'blocked'
  /** The check failed; the player may go on, and the server decides at the end. */
  | 'unavailable';

/** What is known of the typed nickname. */
export interface NicknameCheck {
  status: NicknameCheckStatus;
  /** Why it is blocked. */
  blockedMessage: string;
}

export const normalizeNickname = (nickname: unknown): string =>
  String(nickname ?? '')
    .trim()
    .toLowerCase();

/** The first rule that the nickname breaks; none for an empty one. */
export function nicknameFormatMessage(nickname: string): string | undefined {
  const name = normalizeNickname(nickname);
  if (!name) return undefined;
  if (name.length > NICKNAME_MAX_LENGTH) return TOO_LONG_MESSAGE;
  if (name.length < NICKNAME_MIN_LENGTH) return TOO_SHORT_MESSAGE;
  return /^[\w\u00C0-\u024F]+$/.test(name) ? undefined : CHARSET_MESSAGE;
}

export const isNicknameFormatValid = (nickname: string): boolean =>
  normalizeNickname(nickname) !== '' && nicknameFormatMessage(nickname) === undefined;

export function clampNicknameInput(text: string): { value: string; error: string } {
  const value = text.replace(/\s/g, '');
  const isTooLong = value.length > NICKNAME_MAX_LENGTH;
  return { value: value.slice(0, NICKNAME_MAX_LENGTH), error: isTooLong ? TOO_LONG_MESSAGE : '' };
}

const formatError = (nickname: string): string => nicknameFormatMessage(nickname) ?? NICKNAME_INVALID_MESSAGE;

/** What the field says of the nickname while it is typed; `unavailable` when the check failed. */
export function nicknameCheckText(check: NicknameCheck, nickname: string, unavailable = ''): string {
  if (check.status === 'taken') return 'Apelido já em uso';
  if (check.status === 'invalid') return formatError(nickname);
  if (check.status === 'blocked') return check.blockedMessage || NICKNAME_NOT_ALLOWED_MESSAGE;
  return check.status === 'unavailable' ? unavailable : '';
}

/** Why the nickname cannot even be sent; empty for one that may be free. */
export function nicknameRefusal(check: NicknameCheck, nickname: string): string {
  if (!isNicknameFormatValid(nickname)) return formatError(nickname);
  return check.status === 'taken' ? 'Este apelido já está em uso' : nicknameCheckText(check, nickname);
}

export function classifyNicknameReply(reply: unknown): NicknameCheck {
  const { available, code, error } = asRecord(reply);
  const text = asText(error) ?? '';
  if (available === true) return { status: 'ok', blockedMessage: '' };
  if (code === NICKNAME_NOT_ALLOWED_CODE)
    return { status: 'blocked', blockedMessage: text || NICKNAME_NOT_ALLOWED_MESSAGE };
  return { status: /inválido|invalid/i.test(text) ? 'invalid' : 'taken', blockedMessage: '' };
}

export const classifyNicknameFailure = (failure: unknown): NicknameCheck =>
  getApiErrorCode(failure) === NICKNAME_NOT_ALLOWED_CODE
    ? { status: 'blocked', blockedMessage: getApiErrorMessage(failure, NICKNAME_NOT_ALLOWED_MESSAGE) }
    : { status: 'unavailable', blockedMessage: '' };
