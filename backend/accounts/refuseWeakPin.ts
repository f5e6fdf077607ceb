import { ApiError } from '../http/errors';

/** 111111, 123456 or 654321: each digit is as far from the one before. */
function isRun(pin: string): boolean {
  const steps = new Set([...pin].slice(1).map((digit, at) => Number(digit) - Number(pin[at])));
  return steps.size === 1 && [-1, 0, 1].some((step) => steps.has(step));
}

/** What a new withdrawal PIN must be, typed twice. */
export function refuseWeakPin(pin: string, confirmation: string): void {
  if (!/^\d{6}$/.test(pin)) throw new ApiError(400, 'PIN_INCOMPLETE', 'O PIN deve ter 6 dígitos.');
  if (pin !== confirmation) throw new ApiError(400, 'PIN_MISMATCH', 'Os PINs não coincidem.');
  if (isRun(pin))
    throw new ApiError(
      400,
      'PIN_TOO_SIMPLE',
      'Este PIN é fácil de adivinhar. Evite repetições e sequências.',
    );
}
