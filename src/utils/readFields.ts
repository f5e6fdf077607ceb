/** Readers for records that come from outside, where any field may be missing or of another type. */

export const asRecord = (value: unknown): Partial<Record<string, unknown>> =>
  typeof value === 'object' && value !== null ? value : {};

export const asList = <Item>(value: unknown): Item[] => (Array.isArray(value) ? (value as Item[]) : []);

export const asText = (value: unknown): string | undefined => (typeof value === 'string' ? value : undefined);

export const asFinite = (value: unknown): number | undefined =>
  typeof value === 'number' && Number.isFinite(value) ? value : undefined;
