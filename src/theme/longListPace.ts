/**
 * For a `FlatList` of many rows: near ones only, for a page paints all of them anew with each that comes, and several at a
 * time, for each time costs.
 */
export const longListPace = { windowSize: 3, maxToRenderPerBatch: 3 } as const;
