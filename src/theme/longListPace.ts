/** For a `FlatList` of many rows. Each time that rows come, the page paints all anew: better seldom, and many at once. */
export const longListPace = {
  windowSize: 5,
  maxToRenderPerBatch: 10,
  updateCellsBatchingPeriod: 150,
} as const;

const GROUP_SIZE = 5;

/** The list measures and looks after each of its items: where a row is a whole card, some of them are one item. */
export const inGroups = <Row>(rows: readonly Row[]): Row[][] =>
  Array.from({ length: Math.ceil(rows.length / GROUP_SIZE) }, (_, group) =>
    rows.slice(group * GROUP_SIZE, (group + 1) * GROUP_SIZE),
  );

/** A group keeps its place when a row before it goes, and so do most of its rows. */
export const groupedListPace = {
  ...longListPace,
  initialNumToRender: 1,
  maxToRenderPerBatch: 2,
  keyExtractor: (_group: unknown, place: number) => String(place),
} as const;
