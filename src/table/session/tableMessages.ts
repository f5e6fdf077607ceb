import type { GameTable } from './gameTable';

export const ERROR_HOLD_MS = 2500;
export const ERROR_FADE_MS = 400;
const NOTICE_MS = 2200;

/** A text for the error line, which fades by itself. */
export function showTableError({ state, errorTimer }: GameTable, text: string | null | undefined): void {
  errorTimer.cancel();
  state.setState({ error: text ? { text, isPassing: true } : null });
  if (text) errorTimer.arm(() => state.setState({ error: null }), ERROR_HOLD_MS + ERROR_FADE_MS);
}

/** A text that stays until the table works again. */
export function keepTableError({ state, errorTimer }: GameTable, text: string): void {
  errorTimer.cancel();
  state.setState({ error: { text, isPassing: false } });
}

export function showTableNotice({ state, noticeTimer }: GameTable, notice: string): void {
  state.setState({ notice });
  noticeTimer.arm(() => state.setState({ notice: null }), NOTICE_MS);
}

export const errorMessage = (error: unknown, fallback: string): string =>
  (error instanceof Error && error.message) || fallback;
