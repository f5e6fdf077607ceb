import type { PollTimes } from '../../services/startPoll';

/** How often the screens ask, each time a little later than the last, so that a whole field does not ask at once. */
export const WAITING_BRACKET_POLL: PollTimes = { everyMs: 20_000, jitterMs: 8000 };
export const BRACKET_SCREEN_POLL: PollTimes = { everyMs: 18_000, jitterMs: 6000 };
export const LIVE_POLL: PollTimes = { everyMs: 8000, jitterMs: 4000 };
/** For who watches a table: the others' scores stand below it. */
export const SPECTATE_LIVE_POLL: PollTimes = { everyMs: 6000, jitterMs: 4000 };
