import type { TurnClockPhase } from '../../rules/types';
import { tableInterval } from '../tableGuards';

const DEFAULT_TURN_MS = 30_000;

export interface TableClock {
  /** From the server's configuration. */
  turnMs: number;
  turnKey: string;
  phase: TurnClockPhase;
  /** The server's time minus the device's. */
  skewMs: number | null;
  tick: ReturnType<typeof tableInterval> | undefined;
}

export const createTableClock = (): TableClock => ({
  turnMs: DEFAULT_TURN_MS,
  turnKey: '',
  phase: 'turn',
  skewMs: null,
  tick: undefined,
});
