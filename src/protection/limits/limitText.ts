/** What stands in a field for a number of the server: with three decimals it would read as thousands. */
export const limitText = (reais: number | null): string =>
  reais === null ? '' : String(Math.round(reais * 100) / 100);
