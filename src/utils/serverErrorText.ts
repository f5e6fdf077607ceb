interface Refusal {
  response?: { data?: { error?: unknown } | null };
}

/** The server's own words when it has any that can be shown, else the caller's. */
export function serverErrorText(error: unknown, fallback: string): string {
  const text = (error as Refusal | null | undefined)?.response?.data?.error;
  return typeof text === 'string' && text.trim() ? text : fallback;
}
