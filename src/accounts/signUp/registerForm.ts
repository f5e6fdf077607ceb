import type { UserRecord } from '../../store/userRecord';
import {
  hasRegistrationDob,
  hasRegistrationEmail,
  hasRegistrationName,
  hasRegistrationNickname,
  isIdentityEditLocked,
} from './profileFields';

/** As the fields show them. */
export interface RegisterFormValues {
  name: string;
  nickname: string;
  phone: string;
  email: string;
  emailConfirm: string;
  cpf: string;
  dob: string;
  state_uf: string;
  referralCode: string;
  password: string;
  confirm: string;
}

export type RegisterField = keyof RegisterFormValues;

/** Under each field its own text; the general one stands below them all. */
export type RegisterFieldErrors = Partial<Record<RegisterField | 'general', string>>;

/** From top to bottom. */
const FIELDS: readonly RegisterField[] = [
  'name',
  'nickname',
  'phone',
  'email',
  'emailConfirm',
  'cpf',
  'dob',
  'state_uf',
  'referralCode',
  'password',
  'confirm',
];

/** Who completes a profile is asked only for what it lacks. */
export function registerFieldsShown(
  isCompletion: boolean,
  user: UserRecord | null,
  asksPhone: boolean,
): RegisterField[] {
  if (!isCompletion) return FIELDS.filter((field) => field !== 'phone' || asksPhone);
  const lacksEmail = !hasRegistrationEmail(user?.email);
  const lacks: Partial<Record<RegisterField, boolean>> = {
    name: !hasRegistrationName(user?.name) && !isIdentityEditLocked(user),
    nickname: !hasRegistrationNickname(user?.nickname),
    email: lacksEmail,
    emailConfirm: lacksEmail,
    cpf: !/\d/.test(user?.cpf ?? ''),
    dob: !hasRegistrationDob(user?.date_of_birth),
  };
  return FIELDS.filter((field) => lacks[field]);
}

/** Nothing is left to fill in but the civil name, which only the support may still enter. */
export const needsCivilNameFromSupport = (
  user: UserRecord | null,
  shown: readonly RegisterField[],
): boolean =>
  isIdentityEditLocked(user) &&
  !hasRegistrationName(user?.name) &&
  shown.length === 0 &&
  Boolean(user?.phone);
