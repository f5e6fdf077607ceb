import { formatBrl } from '../../src/utils/formatBrl';
import type { Account } from '../accounts/accounts';
import type { Payment } from '../money/deposits';
import { reais } from '../money/reais';
import type { Service } from '../service';

const PAYMENTS: Readonly<Record<Payment, string>> = {
  own: 'Pagar',
  withCoupon: 'Pagar com cupom',
  thirdParty: 'Pagar da conta de outra pessoa',
};

const EXAMPLE_NOTE = 'A foto da frente ficou escura. Tire outra com mais luz.';

const button = (name: string, value: string, label: string) =>
  `<button name="${name}" value="${value}">${label}</button>`;

/** What a bank and a reviewer would do for the player: the part of the inbox page for open charges and documents. */
export function renderDesk({ deposits }: Service, { id, kycStatus }: Account): string {
  const charge = deposits.open(id);
  const payments = Object.entries(PAYMENTS).map(([value, label]) => button('pay', value, label));
  const pix = `<fieldset><legend>Pix de ${formatBrl(reais(charge?.cents ?? 0))}</legend>
    ${payments.join('')}${button('pay', 'never', 'Deixar expirar')}</fieldset>`;
  const review = `<fieldset><legend>Documentos em revisão</legend>
    ${button('review', 'approve', 'Aprovar')}
    <input name="note" aria-label="Motivo" value="${EXAMPLE_NOTE}">
    ${button('review', 'reject', 'Recusar')}</fieldset>`;
  return `${charge ? pix : ''}${kycStatus === 'PENDING' ? review : ''}`;
}

export function workAtDesk(
  { deposits, identity }: Service,
  account: Account,
  pressed: Record<string, string>,
): void {
  const { id, kycStatus } = account;
  if (pressed.pay === 'never') deposits.expire(id);
  else if (Object.hasOwn(PAYMENTS, pressed.pay ?? '')) deposits.pay(id, pressed.pay as Payment);
  if (kycStatus !== 'PENDING') return;
  if (pressed.review === 'approve') identity.approve(id);
  if (pressed.review === 'reject') identity.reject(id, pressed.note || EXAMPLE_NOTE);
}
