/** For a `FlatList` of many rows: few at a time, or a frame waits for a whole batch of them. */
export const longListPace = { windowSize: 5, maxToRenderPerBatch: 1 } as const;
