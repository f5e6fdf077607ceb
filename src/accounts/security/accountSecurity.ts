import type { UserRecord } from '../../store/userRecord';
import { digitsOf } from '../../utils/digitsOf';

export type SecurityPanel = 'hub' | 'phone' | 'email' | 'pinReset' | 'closure';

export interface ClosureStatus {
  hasWithdrawPin?: boolean;
  /** Reais; has to be withdrawn first. */
  realBalance: number;
  /** Reais; gets lost. */
  bonusBalance: number;
  /** What holds the closure back. */
  blockers: { message: string }[];
  /** ISO time. Until then the rest can be withdrawn and the closure completed. */
  closureAuthorizedUntil?: string;
  canClose: boolean;
}

/** None when the balances are missing: a wrong amount would be worse than no amount. */
export function readClosureStatus(reply: unknown): ClosureStatus | null {
  const status = (reply ?? {}) as Partial<Record<keyof ClosureStatus, unknown>>;
  const { hasWithdrawPin, realBalance, bonusBalance, blockers, closureAuthorizedUntil } = status;
  if (typeof realBalance !== 'number' || typeof bonusBalance !== 'number') return null;
  return {
    hasWithdrawPin: typeof hasWithdrawPin === 'boolean' ? hasWithdrawPin : undefined,
    realBalance,
    bonusBalance,
    blockers: Array.isArray(blockers)
      ? blockers.filter((blocker) => typeof blocker?.message === 'string')
      : [],
    closureAuthorizedUntil:
      typeof closureAuthorizedUntil === 'string' && Date.parse(closureAuthorizedUntil)
        ? closureAuthorizedUntil
        : undefined,
    canClose: status.canClose === true,
  };
}

export function accountSecurityFlags(user: UserRecord | null, status: ClosureStatus | null) {
  const hasPin = status?.hasWithdrawPin ?? user?.has_withdraw_pin === true;
  const isPhoneMissing = !(user?.phone_verified && (user.phone || user.phone === undefined));
  return {
    hasPin,
    isPhoneMissing,
    /** Changing a phone takes a proof that an account with neither phone nor PIN cannot give. */
    isRegisteringPhone: isPhoneMissing && !hasPin,
    isEmailVerified: user?.email_verified === true,
  };
}

export function securityPanelTitle(panel: SecurityPanel, isRegisteringPhone: boolean): string {
  const titles: Record<SecurityPanel, string> = {
    hub: 'Conta e segurança',
    phone: isRegisteringPhone ? 'Cadastrar telefone' : 'Alterar telefone',
    email: 'E-mail da conta',
    pinReset: 'Redefinir PIN de saque',
    closure: 'Encerrar conta',
  };
  return titles[panel];
}

/** Enough for its owner to know the number, and too little for anybody else. */
export function formatMaskedPhone(phone: string | null | undefined): string {
  if (!phone) return 'Não informado';
  const digits = digitsOf(phone).replace(/^55/, '');
  if (digits.length < 10) return phone;
  const [area, number] = [digits.slice(0, 2), digits.slice(2)];
  const start = number.length >= 9 ? number[0] : '';
  return `(${area}) ${start}${'*'.repeat(Math.min(number.length - 4, 5))}-${number.slice(-4)}`;
}

/** What the server says about its work, or else the app's own words. */
export const textOr = (value: unknown, fallback: string): string =>
  typeof value === 'string' && value ? value : fallback;
