/** Minutes and seconds left until a deadline on the device's clock. */
export function fmtCountdown(deadlineMs: number): string {
  const seconds = Math.max(0, Math.ceil((deadlineMs - Date.now()) / 1_000));
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}
