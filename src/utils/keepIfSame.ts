/** The record held before, when the server has only said it again: then nothing is drawn anew. */
export const keepIfSame = <Value>(before: Value, next: Value): Value =>
  JSON.stringify(before) === JSON.stringify(next) ? before : next;
