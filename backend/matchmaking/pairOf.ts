/** One key for two players, whoever comes first. */
export const pairOf = (...playerIds: [string, string]): string => playerIds.sort().join(' ');
