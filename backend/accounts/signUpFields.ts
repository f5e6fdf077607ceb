import { ApiError } from '../http/errors';
import { calendarDateOf, isOfAge } from './birthDate';
import { isBrazilState } from './brazilStates';
import { isValidCpf } from '../../src/utils/cpf';
import { isEmailAddress, normalizeEmail } from '../../src/utils/emailRules';
import { normalizeNickname } from './nicknames';
import { refuseWrongPhone } from './refuseWrongPhone';

/** As the form sends it. */
export interface SignUpBody {
  name: string;
  nickname: string;
  email: string;
  password: string;
  /** The instant of the device's midnight on that day. */
  date_of_birth: string;
  state_uf: string;
  phone?: string;
  cpf?: string;
  referralCode?: string;
}

const PASSWORD_MIN_LENGTH = 6;

function refuseIf(isWrong: boolean, code: string, message: string): void {
  if (isWrong) throw new ApiError(400, code, message);
}

export const refuseShortPassword = (password: string): void =>
  refuseIf(
    password.length < PASSWORD_MIN_LENGTH,
    'PASSWORD_TOO_SHORT',
    'A senha deve ter ao menos 6 caracteres.',
  );

export const refuseWrongState = (uf: string): void =>
  refuseIf(!isBrazilState(uf), 'STATE_INVALID', 'Selecione seu estado (UF)');

export const refuseWrongEmail = (email: string): void =>
  refuseIf(!isEmailAddress(email), 'EMAIL_INVALID', 'E-mail inválido. Confira e digite de novo.');

export const refuseWrongCpf = (cpf: string): void =>
  refuseIf(!isValidCpf(cpf), 'CPF_INVALID', 'CPF inválido. Confira e digite de novo.');

export function refuseWrongBirthDate(date: string, now: number): void {
  refuseIf(!date, 'BIRTH_DATE_INVALID', 'Data de nascimento inválida. Use DD/MM/AAAA.');
  refuseIf(!isOfAge(date, now), 'UNDERAGE', 'Você precisa ter ao menos 18 anos para se cadastrar.');
}

/** Without the signs that are mistaken for each other. */
export const refuseWrongReferral = (code: string | undefined): void =>
  refuseIf(
    code !== undefined && !/^[2-9A-HJKMNP-Z]{1,16}$/.test(code),
    'REFERRAL_CODE_INVALID',
    'Código de indicação inválido. Confira ou deixe o campo vazio.',
  );

/** What the new account will hold, or the refusal of the first field that is wrong. */
export function signUpFields(body: SignUpBody, now: number, withPhone: boolean) {
  const name = body.name.trim().replace(/\s+/g, ' ');
  const email = normalizeEmail(body.email);
  const dateOfBirth = calendarDateOf(body.date_of_birth) ?? '';
  const phone = withPhone ? (body.phone ?? '') : '';
  const cpf = body.cpf ?? '';

  refuseIf(name.length < 3, 'NAME_INVALID', 'O nome deve ter ao menos 3 caracteres.');
  if (withPhone) refuseWrongPhone(phone);
  refuseWrongEmail(email);
  if (cpf) refuseWrongCpf(cpf);
  refuseWrongBirthDate(dateOfBirth, now);
  refuseWrongState(body.state_uf);
  refuseWrongReferral(body.referralCode);
  refuseShortPassword(body.password);
  return {
    name,
    nickname: normalizeNickname(body.nickname),
    email,
    phone,
    cpf,
    dateOfBirth,
    stateUf: body.state_uf,
  };
}
