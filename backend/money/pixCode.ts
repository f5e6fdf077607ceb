import { reais } from './reais';
import { settings } from '../settings';

/** Each part names itself and tells how long it is. */
const part = (id: string, value: string): string => `${id}${String(value.length).padStart(2, '0')}${value}`;

/** CRC-16 with the polynomial 0x1021, from 0xFFFF. */
export function checkSum(text: string): string {
  let sum = 0xffff;
  for (const byte of Buffer.from(text)) {
    sum ^= byte << 8;
    for (let bit = 0; bit < 8; bit += 1) sum = ((sum << 1) ^ (sum & 0x8000 ? 0x1021 : 0)) & 0xffff;
  }
  return sum.toString(16).toUpperCase().padStart(4, '0');
}

interface PixPayment {
  /** Who is paid. */
  key: string;
  name: string;
  city: string;
  cents: number;
  /** Up to 25 letters and digits, by which the payment is known again. */
  reference: string;
}

/** What a bank's app reads, from a picture or from the clipboard, to pay a charge. */
export function pixCode({ key, name, city, cents, reference }: PixPayment): string {
  const parts = [
    part('00', '01'),
    part('26', part('00', 'br.gov.bcb.pix') + part('01', key)),
    part('52', '0000'),
    // Reais.
    part('53', '986'),
    part('54', reais(cents).toFixed(2)),
    part('58', 'BR'),
    part('59', name),
    part('60', city),
    part('62', part('05', reference)),
    '6304',
  ].join('');
  return parts + checkSum(parts);
}

/** Pays the service; the payment is known again by the id of what it is for. */
export const chargeCode = (id: string, cents: number): string =>
  pixCode({ ...settings.pixReceiver, cents, reference: id.replaceAll('-', '').slice(0, 25) });
