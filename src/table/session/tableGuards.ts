import { recordTableEvent } from '../../services/diagnostics/tableTelemetry';

type TableCallbackSource = 'animation' | 'socket' | 'sound' | 'timer';

/** A callback of the table whose failure is recorded and ends nothing but itself. */
export function guardTableCallback<Args extends unknown[], Result>(
  source: TableCallbackSource,
  fn: (...args: Args) => Result,
  gameId?: string,
  onFailure?: () => void,
): (...args: Args) => Result | undefined {
  return (...args) => {
    try {
      return fn(...args);
    } catch {
      void recordTableEvent('table_callback_error', { gameId, source });
      onFailure?.();
      return undefined;
    }
  };
}

/** The body of an effect, and what cleans up after it. */
export function guardTableAnimation(
  body: () => (() => void) | void,
  gameId?: string,
  onFailure?: () => void,
): (() => void) | undefined {
  const cleanUp = guardTableCallback('animation', body, gameId, onFailure)();
  return cleanUp ? guardTableCallback('animation', cleanUp, gameId) : undefined;
}

export const tableTimeout = (fn: () => void, delayMs: number) =>
  setTimeout(guardTableCallback('timer', fn), delayMs);

export const tableInterval = (fn: () => void, delayMs: number) =>
  setInterval(guardTableCallback('timer', fn), delayMs);
