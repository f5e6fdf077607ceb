import type { UserRecord } from '../../store/userRecord';
import { twoDigits } from '../../utils/clockTexts';

const hasTwoLetters = (value: unknown): boolean => String(value ?? '').trim().length >= 2;

export const hasRegistrationName = hasTwoLetters;
export const hasRegistrationNickname = hasTwoLetters;

export const hasRegistrationEmail = (value: unknown): boolean => String(value ?? '').includes('@');

export const hasRegistrationDob = (value: string | null | undefined): boolean =>
  Boolean(value) && !Number.isNaN(Date.parse(value as string));

/** The date of the instant at UTC, as the field shows it. */
export function formatDobFromIso(value: string | null | undefined): string {
  if (!value || !hasRegistrationDob(value)) return '';
  const date = new Date(value);
  return [twoDigits(date.getUTCDate()), twoDigits(date.getUTCMonth() + 1), date.getUTCFullYear()].join('/');
}

export const PROFILE_ALMOST_COMPLETE = 'Falta pouco para continuar.';

export function completeProfileHint(missing: {
  dob: boolean;
  name: boolean;
  nickname: boolean;
  email: boolean;
}): string {
  const items = [
    missing.dob && 'data de nascimento',
    missing.name && 'nome',
    missing.nickname && 'apelido',
    missing.email && 'e-mail',
  ].filter(Boolean);
  if (items.length === 0) return PROFILE_ALMOST_COMPLETE;
  if (items.length === 1 && missing.dob) return 'Informe sua data de nascimento para continuar.';
  return `Informe: ${items.join(', ')}.`;
}

/** Once documents were checked, or are being checked, the player types no civil name any more. */
export const isIdentityEditLocked = (user: UserRecord | null | undefined): boolean =>
  user?.kyc_document_status === 'APPROVED' ||
  user?.kyc_document_status === 'PENDING' ||
  user?.cpf_verified === true;
