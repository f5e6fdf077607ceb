/** For a `FlatList` of many rows. Each time that rows come, the page paints all anew: better seldom, and many at once. */
export const longListPace = {
  windowSize: 5,
  maxToRenderPerBatch: 10,
  updateCellsBatchingPeriod: 150,
} as const;
