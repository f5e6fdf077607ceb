// Android 7 and 8 leave out the space after the sign of a currency, so only the digits are formatted there.
const amountFormat = new Intl.NumberFormat('pt-BR', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** An amount in reais; decimal texts of the server, with a dot, are read too. */
export function formatBrl(value: unknown): string {
  const amount = Number(value);
  if (!Number.isFinite(amount)) return 'R$ 0,00';
  return `${amount < 0 ? '-' : ''}R$\u00a0${amountFormat.format(Math.abs(amount))}`;
}

/** What something costs, in reais. */
export const formatPrice = (reais: number): string => (reais > 0 ? formatBrl(reais) : 'Grátis');

type TypedMoney = { kind: 'blank' } | { kind: 'amount'; value: number } | { kind: 'refused' };

const THOUSANDS = /^[1-9]\d{0,2}(?:\.\d{3})+(?:,\d*)?(?![\d.,])/;
const DECIMAL = /^[+-]?(?:\d+[.,]?\d*|[.,]\d+)(?:e[+-]?\d+)?(?![\d.,])/i;

/** Reads what a player typed, to the cent: in "1.500" the dot groups thousands, in "12.5" it is the decimal mark. */
export function parseTypedMoney(text: string, { whole = false } = {}): TypedMoney {
  const typed = text.trim();
  if (typed === '') return { kind: 'blank' };

  const grouped = THOUSANDS.exec(typed)?.[0];
  const number = grouped ?? DECIMAL.exec(typed)?.[0];
  if (number === undefined || (whole && number !== typed)) return { kind: 'refused' };

  const reais = Number((grouped ? number.replaceAll('.', '') : number).replace(',', '.'));
  const value = Math.round(reais * 100) / 100;
  return Number.isFinite(value) && value >= 0 ? { kind: 'amount', value } : { kind: 'refused' };
}
