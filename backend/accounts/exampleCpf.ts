import { randomInt } from 'node:crypto';
import { isValidCpf } from '../../src/utils/cpf';

/** A number that passes every check, for players who are tried out on one machine. */
export function exampleCpf(): string {
  const digits = String(randomInt(1, 1_000_000_000)).padStart(9, '0');
  const endings = Array.from({ length: 100 }, (_, ending) => String(ending).padStart(2, '0'));
  const ending = endings.find((last) => isValidCpf(digits + last));
  return ending ? digits + ending : exampleCpf();
}
