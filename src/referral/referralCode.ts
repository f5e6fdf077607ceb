import { resolveAppLink } from './resolveAppLink';

/** Without the digits and letters that are mistaken for each other: 0, 1, I, L and O. */
const REFERRAL_CODE = /^[2-9A-HJKMNP-Z]{1,16}$/;
const MAX_LENGTH = 16;

/** What a field shows of the typed code, right or wrong. */
export const clampReferralCodeInput = (text: string): string =>
  text.replace(/\s/g, '').toUpperCase().slice(0, MAX_LENGTH);

export function normalizeReferralCode(value: string | null | undefined): string | null {
  const code = value?.replace(/\s/g, '').toUpperCase() ?? '';
  return REFERRAL_CODE.test(code) ? code : null;
}

export const parseReferralCodeFromHref = (href: string | null | undefined): string | null =>
  href ? normalizeReferralCode(resolveAppLink(href)?.searchParams.get('ref')) : null;
