import { digitsOf } from './digitsOf';

const COUNTRY_CODE = '55';

export const LOCAL_PHONE_DIGITS = 11;
/** A number may be pasted with its country code and signs; the mask takes them away. */
export const TYPED_PHONE_MAX_LENGTH = 20;

/** The digits without what is put in front: the country code by address books and autofill, a zero by who dials 071. */
export function localPhoneDigits(text: string): string {
  const digits = digitsOf(text).replace(/^0+/, '');
  const hasCountryCode = digits.length >= 12 && digits.length <= 13 && digits.startsWith(COUNTRY_CODE);
  return hasCountryCode ? digits.slice(COUNTRY_CODE.length) : digits;
}

/** As a mobile number is written, as far as it is typed: (11) 99999-9999. */
export function formatPhone(text: string): string {
  const digits = localPhoneDigits(text).slice(0, LOCAL_PHONE_DIGITS);
  if (digits.length <= 2) return digits;
  const [area, start, end] = [digits.slice(0, 2), digits.slice(2, 7), digits.slice(7)];
  return `(${area}) ${start}${end && `-${end}`}`;
}

export const internationalPhone = (text: string): string => `+${COUNTRY_CODE}${localPhoneDigits(text)}`;
