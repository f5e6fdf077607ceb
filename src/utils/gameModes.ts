export type GameMode = 'INDIVIDUAL_1V1' | 'DOUBLES_2V2' | 'FFA_4P' | 'DOUBLES_SOLO';

const MODE_IDS: ReadonlyMap<unknown, GameMode> = new Map<unknown, GameMode>([
  ['INDIVIDUAL_1V1', 'INDIVIDUAL_1V1'],
  ['ARENA_1V1', 'INDIVIDUAL_1V1'],
  ['CUP_1V1', 'INDIVIDUAL_1V1'],
  ['DOUBLES_2V2', 'DOUBLES_2V2'],
  ['TOURNAMENT_2V2', 'DOUBLES_2V2'],
  ['RECREATIONAL_2V2', 'DOUBLES_2V2'],
  ['FFA_4P', 'FFA_4P'],
  ['DOUBLES_SOLO', 'DOUBLES_SOLO'],
]);

const HISTORY_LABELS: Record<GameMode, string> = {
  INDIVIDUAL_1V1: 'Individual 2P',
  DOUBLES_2V2: 'Duplas 2x2',
  FFA_4P: 'Individual 4P',
  DOUBLES_SOLO: 'Duplas 1x1',
};

const LOBBY_LABELS: Partial<Record<string, string>> = {
  INDIVIDUAL_1V1: 'Solo 2P',
  FFA_4P: 'Solo 4P',
  DOUBLES_SOLO: 'Duplas 1x1',
};

export const normalizeGameMode = (value: unknown): GameMode | null => MODE_IDS.get(value) ?? null;

export const isDoublesMode = (value: unknown): boolean => normalizeGameMode(value) === 'DOUBLES_2V2';

export const isFfaMode = (value: unknown): boolean => normalizeGameMode(value) === 'FFA_4P';

export const isDoublesSoloMode = (value: unknown): boolean => normalizeGameMode(value) === 'DOUBLES_SOLO';

/** Four people at the table; two players with both hands of a pair are not. */
export const isFourSeatMode = (value: unknown): boolean => isDoublesMode(value) || isFfaMode(value);

export const modeHistoryLabel = (value: unknown): string =>
  HISTORY_LABELS[normalizeGameMode(value) ?? 'INDIVIDUAL_1V1'];

export const lobbyModeDisplayLabel = (mode: string | null | undefined): string =>
  LOBBY_LABELS[mode ?? ''] ?? 'Duplas 2x2';

export function chunkModeTabs<Tab>(tabs: readonly Tab[], rowSize = 3): Tab[][] {
  const rows: Tab[][] = [];
  for (let start = 0; start < tabs.length; start += rowSize) rows.push(tabs.slice(start, start + rowSize));
  return rows;
}
