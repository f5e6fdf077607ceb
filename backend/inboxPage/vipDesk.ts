import { reais } from '../money/reais';
import { formatBrl } from '../../src/utils/formatBrl';
import type { Service } from '../service';

const GIVEN_DAYS = 7;

const button = (value: string, label: string) => `<button name="vip" value="${value}">${label}</button>`;

/** What a bank, the club and its support would do for a member: a part of the inbox page. */
export function renderVipDesk({ vip, vipOrders, vipSupport }: Service, playerId: string): string {
  if (!vip.isOpen) return '';
  const order = vipOrders.pending(playerId);
  const payments = `<fieldset><legend>Pix do VIP, ${formatBrl(reais(order?.cents ?? 0))}</legend>
    ${button('pay', 'Pagar')}${button('thirdParty', 'Pagar da conta de outra pessoa')}</fieldset>`;
  const support = `<fieldset><legend>Mensagem ao suporte VIP</legend>
    <input name="vipReply" aria-label="Resposta" value="Já olhamos: está tudo certo.">
    ${button('answer', 'Responder')}${button('mail', 'Responder por e-mail')}</fieldset>`;
  return `${order ? payments : ''}${vipSupport.open(playerId) ? support : ''}
    <fieldset><legend>VIP</legend>${button('give', `Dar ${GIVEN_DAYS} dias`)}
    ${vip.periodAt(playerId) ? button('revoke', 'Tirar os dias atuais') : ''}</fieldset>`;
}

export function workAtVipDesk(
  { vip, vipOrders, vipSupport }: Service,
  playerId: string,
  pressed: Record<string, string>,
): void {
  switch (pressed.vip) {
    case 'pay':
      return vipOrders.pay(playerId);
    case 'thirdParty':
      return vipOrders.pay(playerId, 'thirdParty');
    case 'answer':
      return vipSupport.answer(playerId, pressed.vipReply);
    case 'mail':
      return vipSupport.answer(playerId, null);
    case 'give':
      return vip.grant(playerId, GIVEN_DAYS, 'ADMIN');
    case 'revoke':
      return vip.revoke(playerId);
  }
}
