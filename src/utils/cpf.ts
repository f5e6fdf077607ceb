import { digitsOf } from './digitsOf';

const CPF_DIGITS = 11;

/** One of the two last digits, which follow from those before them. */
function checkDigit(digits: string, length: number): number {
  const sum = [...digits.slice(0, length)].reduce(
    (total, digit, at) => total + Number(digit) * (length + 1 - at),
    0,
  );
  return ((sum * 10) % 11) % 10;
}

/** Takes the digits alone. */
export function isValidCpf(digits: string): boolean {
  if (!/^\d{11}$/.test(digits) || new Set(digits).size === 1) return false;
  return [9, 10].every((length) => checkDigit(digits, length) === Number(digits[length]));
}

/** As far as it is typed: 529.982.247-25. */
export function formatCpfMask(text: string): string {
  const digits = digitsOf(text).slice(0, CPF_DIGITS);
  const number = [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6, 9)].filter(Boolean).join('.');
  return digits.length > 9 ? `${number}-${digits.slice(9)}` : number;
}
