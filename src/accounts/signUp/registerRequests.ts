import { normalizeReferralCode } from '../../referral/referralCode';
import { createIdempotencyKey, keyForContent, type ContentKey } from '../../services/idempotencyKeys';
import type { AuthSession } from '../../store/userRecord';
import { getStoredAcquisition } from '../../utils/acquisition';
import { digitsOf } from '../../utils/digitsOf';
import { normalizeEmail } from '../../utils/emailRules';
import { internationalPhone } from '../../utils/phone';
import { normalizeNickname } from '../nickname/nickname';
import { birthDateInstant, parseBirthDate } from './birthDate';
import type { RegisterField, RegisterFormValues } from './registerForm';

interface FilledForm {
  values: RegisterFormValues;
  isCpfConfirmed: boolean;
}

/** The account waits for the code that was sent to its phone. */
interface PendingSignUp {
  phone: string;
  phoneMasked: string;
  pendingToken: string;
}

export type RegisterReply = AuthSession | PendingSignUp;

/** Confirmed is only a CPF that is one. */
const confirmedCpf = ({ values, isCpfConfirmed }: FilledForm): string | undefined =>
  isCpfConfirmed ? digitsOf(values.cpf) : undefined;

const dateOfBirth = ({ dob }: RegisterFormValues): string | undefined => {
  const date = parseBirthDate(dob);
  return date ? birthDateInstant(date) : undefined;
};

export function buildRegisterRequest(form: FilledForm, asksPhone: boolean) {
  const { values } = form;
  return {
    name: values.name.trim(),
    nickname: normalizeNickname(values.nickname),
    email: normalizeEmail(values.email),
    password: values.password,
    phone: asksPhone ? internationalPhone(values.phone) : undefined,
    date_of_birth: dateOfBirth(values),
    cpf: confirmedCpf(form),
    state_uf: values.state_uf,
    acquisition: getStoredAcquisition(),
    referralCode: normalizeReferralCode(values.referralCode) ?? undefined,
  };
}

/** What the account has already goes with it as it was. */
export function buildProfileCompletionRequest(form: FilledForm, shown: readonly RegisterField[]) {
  const { values } = form;
  return {
    name: shown.includes('name') ? values.name.trim() : undefined,
    nickname: shown.includes('nickname') ? normalizeNickname(values.nickname) : undefined,
    email: normalizeEmail(values.email),
    date_of_birth: dateOfBirth(values),
    cpf: confirmedCpf(form),
    state_uf: values.state_uf || undefined,
  };
}

const newRegisterIdempotencyKey = (): string => createIdempotencyKey('reg');

/**
 * The same content keeps its key until it has got through, so that a lost reply and a second try make one account.
 * The captcha's token is no part of it: each try has its own.
 */
export function createRegisterKeyHolder() {
  let held: ContentKey | null = null;
  return {
    keyFor(request: ReturnType<typeof buildRegisterRequest>): string {
      held = keyForContent(held, JSON.stringify(request), newRegisterIdempotencyKey);
      return held.key;
    },
    drop(): void {
      held = null;
    },
  };
}
