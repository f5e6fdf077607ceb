const reaisOf = (value: unknown): number => {
  const amount = Number(value);
  return Number.isFinite(amount) ? amount : 0;
};

/** As the wallet and its history write money: no dots between thousands. */
export const fmtMoney = (value: unknown): string => `R$ ${reaisOf(value).toFixed(2).replace('.', ',')}`;

/** As the dialogs for deposits and withdrawals write it. */
export const fmtMoneyWithPoint = (value: unknown): string => `R$ ${reaisOf(value).toFixed(2)}`;
