import { dateAndTime } from '../../utils/clockTexts';
import { formatBrl, parseTypedMoney } from '../../utils/formatBrl';
import { digitsOf } from '../../utils/digitsOf';
import { LEAST_WITHDRAWAL_BRL } from '../../utils/sharedLimits';
import { PHONE_NEEDED, type WalletNotice } from '../parts/notifyUser';

export const LEAST_WITHDRAWAL = formatBrl(LEAST_WITHDRAWAL_BRL);

export const WITHDRAW_INFO_ITEMS = [
  { icon: 'clock', text: 'Processado em instantes após a solicitação' },
  { icon: 'key', text: 'O valor é enviado para a chave Pix informada' },
  { icon: 'coin', text: `Saque mínimo de ${LEAST_WITHDRAWAL}` },
  {
    icon: 'refresh',
    text: 'Requisito para liberar o bônus bloqueia apenas o saque do bônus — o saldo real (depósitos) pode ser sacado normalmente',
  },
  { icon: 'shield', text: 'Apenas saques via Pix são aceitos no momento' },
] as const;

export const WITHDRAWAL_PSP_REFUSED_CODE = 'WITHDRAWAL_PSP_REFUSED';

/** The server names it too, in the history: no other notice of its is shown there. */
export const WITHDRAWAL_PSP_REFUSED_PLAYER_MESSAGE =
  'Não foi possível concluir seu saque agora. Seu saldo está seguro. Tente novamente mais tarde. Se não conseguir em até 24h, fale com o suporte';

export function withdrawAttemptsRemainingLabel(count: unknown): string | null {
  if (typeof count !== 'number' || !Number.isFinite(count)) return null;
  const left = Math.max(0, Math.floor(count));
  if (left === 0) return 'Nenhum saque restante nesta hora.';
  return left === 1 ? 'Resta 1 saque nesta hora.' : `Restam ${left} saques nesta hora.`;
}

interface RefusedWithdrawal {
  type: string;
  status: string;
  withdrawalNotice: string;
}

export const withdrawalRefusalNotice = ({
  type,
  status,
  withdrawalNotice,
}: RefusedWithdrawal): string | null =>
  type === 'WITHDRAWAL' &&
  status === 'FAILED' &&
  withdrawalNotice.trim() === WITHDRAWAL_PSP_REFUSED_PLAYER_MESSAGE
    ? WITHDRAWAL_PSP_REFUSED_PLAYER_MESSAGE
    : null;

interface WithdrawalDraft {
  amountText: string;
  pixKey: string;
  pin: string;
  /** Reais. */
  balance: number;
  isPhoneMissing: boolean;
  /** Epoch ms. */
  blockedUntil: number | null;
}

export const withdrawalAmount = (typed: string): number => {
  const money = parseTypedMoney(typed);
  return money.kind === 'amount' ? money.value : 0;
};

/** Why it cannot be sent as it stands, the first reason first. */
export function withdrawalFormProblem(draft: WithdrawalDraft, now = Date.now()): WalletNotice | null {
  const { amountText, pixKey, pin, balance, isPhoneMissing, blockedUntil } = draft;
  const amount = withdrawalAmount(amountText);
  if (amount < LEAST_WITHDRAWAL_BRL)
    return { title: 'Valor inválido', message: `O saque mínimo é ${LEAST_WITHDRAWAL}` };
  if (amount > balance) return { title: 'Saldo insuficiente', message: `Seu saldo é ${formatBrl(balance)}` };
  if (digitsOf(pixKey).length !== 11)
    return { title: 'CPF obrigatório', message: 'O saque só pode ir para o CPF da sua conta' };
  if (!/^\d{6}$/.test(pin)) return { title: 'PIN obrigatório', message: 'Informe seu PIN de 6 dígitos' };
  if (isPhoneMissing) return PHONE_NEEDED;
  if (blockedUntil !== null && blockedUntil > now)
    return { title: 'Saque bloqueado', message: `Saques bloqueados até ${dateAndTime(blockedUntil)}` };
  return null;
}
