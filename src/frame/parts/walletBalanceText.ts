import { walletTotal, type UserWallet } from '../../store/userRecord';

/** As short as it can be written: "R$ 12,5". */
export const walletBalanceText = (wallet: UserWallet): string =>
  `R$ ${walletTotal(wallet).toLocaleString('pt-BR')}`;
