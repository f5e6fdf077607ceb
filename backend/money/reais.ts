/** The service counts whole cents; the app is told and tells reais. */
export function reais(cents: number): number;
export function reais(cents: number | null): number | null;
export function reais(cents: number | null): number | null {
  return cents === null ? null : cents / 100;
}

export const toCents = (amount: number): number => Math.round(amount * 100);
