import type { UserWallet } from '../../store/userRecord';

/** Real and bonus money together, as short as it can be written: "R$ 12,5". */
export function walletBalanceText({ real_balance, bonus_balance }: UserWallet): string {
  const total = Number(real_balance ?? 0) + Number(bonus_balance ?? 0);
  return `R$ ${(total || 0).toLocaleString('pt-BR')}`;
}
