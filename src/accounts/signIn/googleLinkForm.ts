import { LOCAL_PHONE_DIGITS, localPhoneDigits } from '../../utils/phone';
import { NICKNAME_CHECKING, nicknameRefusal, type NicknameCheck } from '../nickname/nickname';

export interface GoogleLinkForm {
  nickname: string;
  nicknameCheck: NicknameCheck;
  phone: string;
  /** The account is completed without a phone. */
  skipPhone: boolean;
  stateUf: string;
}

/** Each stands at its field; what belongs to none of them stands above the button. */
export interface GoogleLinkErrors {
  nickname?: string;
  phone?: string;
  general?: string;
}

/** The first thing that keeps the form from being sent; an empty record when nothing does. */
export function checkGoogleLinkForm(form: GoogleLinkForm): GoogleLinkErrors {
  const { nickname, nicknameCheck, phone, skipPhone, stateUf } = form;
  if (!skipPhone && localPhoneDigits(phone).length < LOCAL_PHONE_DIGITS)
    return { phone: 'Digite um número de celular válido' };
  if (nicknameCheck.status === 'checking') return { nickname: NICKNAME_CHECKING };
  const refusal = nicknameRefusal(nicknameCheck, nickname);
  if (refusal) return { nickname: refusal };
  return stateUf ? {} : { general: 'Selecione seu estado (UF)' };
}
