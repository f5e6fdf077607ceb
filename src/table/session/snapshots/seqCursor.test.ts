/*
 * Runs the two cursor functions in the order they depend on: a state is first accepted or refused,
 * and only an accepted one moves the cursor.
 */
import {
  GAME_STATE_SEQ_UNSET,
  advanceAuthoritativeGameStateSeqCursor,
  shouldAcceptAuthoritativeGameState,
} from './seqCursor';

test.each([
  ['a newer state', 12, 13, false, 13],
  ['the last state once more', 12, 12, false, null],
  ['the last state as the answer to a request', 12, 12, true, 12],
  ['an older state', 12, 11, false, null],
  ['an older answer', 12, 11, true, null],
  ['a state without a number', 12, GAME_STATE_SEQ_UNSET, false, 12],
  ['any state when none is known', GAME_STATE_SEQ_UNSET, 0, false, 0],
])('%s', (_, cursor, seq, fullSync, next) => {
  const isAccepted = shouldAcceptAuthoritativeGameState(cursor, seq, fullSync);
  // Null stands for a refusal. An unnumbered state leaves the cursor at max(12, -1) = 12.
  expect(isAccepted ? advanceAuthoritativeGameStateSeqCursor(cursor, seq) : null).toBe(next);
});
