/** What floats over the table, lowest first. The dragged tile is above all. */
export const TABLE_LAYERS = { topBar: 1, roundResult: 2, messages: 3, connection: 4, tomatoes: 5 } as const;
