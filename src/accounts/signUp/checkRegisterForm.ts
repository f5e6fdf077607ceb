import {
  isEmailAddress,
  normalizeEmail,
  REGISTER_EMAIL_MISMATCH,
  registerEmailsMatch,
} from '../../utils/emailRules';
import { LOCAL_PHONE_DIGITS, localPhoneDigits } from '../../utils/phone';
import { NICKNAME_CHECKING, nicknameRefusal, type NicknameCheck } from '../nickname/nickname';
import { MIN_PASSWORD_LENGTH } from '../password/newPassword';
import { calendarAge, parseBirthDate } from './birthDate';
import type { RegisterField, RegisterFieldErrors, RegisterFormValues } from './registerForm';

const ADULT_YEARS = 18;

interface CheckedForm {
  values: RegisterFormValues;
  nicknameCheck: NicknameCheck;
  isCompletion: boolean;
}

function birthDateError(text: string): string {
  if (text.length < 'DD/MM/AAAA'.length) return 'Data de nascimento obrigatória';
  const date = parseBirthDate(text);
  if (!date) return 'Data inválida';
  return calendarAge(date) < ADULT_YEARS ? 'Você precisa ter ao menos 18 anos para se cadastrar' : '';
}

/** Sign-in must be able to take it later. */
const isEmailUsable = (email: string) => isEmailAddress(normalizeEmail(email));

const RULES: { [Field in RegisterField]?: (form: CheckedForm) => string | false } = {
  name: ({ values, isCompletion }) => {
    const shortest = isCompletion ? 2 : 3;
    return values.name.trim().length < shortest && `Nome deve ter ao menos ${shortest} caracteres`;
  },
  nickname: ({ values: { nickname }, nicknameCheck }) =>
    nicknameCheck.status === 'checking' ? NICKNAME_CHECKING : nicknameRefusal(nicknameCheck, nickname),
  phone: ({ values }) => localPhoneDigits(values.phone).length < LOCAL_PHONE_DIGITS && 'Telefone inválido',
  email: ({ values }) => !isEmailUsable(values.email) && 'Email inválido',
  emailConfirm: ({ values: { email, emailConfirm } }) =>
    isEmailUsable(email) && !registerEmailsMatch(email, emailConfirm) && REGISTER_EMAIL_MISMATCH,
  dob: ({ values }) => birthDateError(values.dob),
  state_uf: ({ values }) => !values.state_uf && 'Selecione seu estado (UF)',
  password: ({ values }) => values.password.length < MIN_PASSWORD_LENGTH && 'Senha mínima de 6 caracteres',
  confirm: ({ values }) => values.password !== values.confirm && 'As senhas não coincidem',
};

/** What is wrong with the shown fields; an empty record when all may be sent. */
export function checkRegisterForm(form: CheckedForm, shown: readonly RegisterField[]): RegisterFieldErrors {
  const found = shown.map((field) => [field, RULES[field]?.(form)] as const);
  return Object.fromEntries(found.filter(([, error]) => error));
}
