/** No state was applied yet, or the next one is to be taken whatever its number. */
export const GAME_STATE_SEQ_UNSET = -1;

/** The answer to a sync request repeats the number of the last state. One without a number is always taken. */
export const shouldAcceptAuthoritativeGameState = (cursor: number, seq: number, fullSync: boolean): boolean =>
  seq === GAME_STATE_SEQ_UNSET || seq > cursor || (fullSync && seq === cursor);

/** For an accepted state. */
export const advanceAuthoritativeGameStateSeqCursor = (cursor: number, seq: number): number =>
  Math.max(cursor, seq);
