const coinFormat = new Intl.NumberFormat('pt-BR');

/** An amount of club coins: "1.500". */
export const formatCoins = (amount: number): string => coinFormat.format(amount);
