export function logNativePush(label: string, fields: object = {}): void {
  console.info(`[NativePush] ${label}`, ...(Object.keys(fields).length > 0 ? [fields] : []));
}

/** Whoever knows a whole token can send to the phone. */
export function redactPushToken(token: string | null | undefined): string {
  if (!token) return '(empty)';
  return token.length <= 12 ? `${token.slice(0, 4)}…` : `${token.slice(0, 10)}…${token.slice(-4)}`;
}
