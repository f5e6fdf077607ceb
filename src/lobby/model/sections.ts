import { normalizeGameMode, type GameMode } from '../../utils/gameModes';

/** The part of the lobby's home that shows the rooms of one mode. */
export type LobbySection = '1v1' | 'ffa' | '2v2' | 'duo';

const SECTION_OF: Record<GameMode, LobbySection> = {
  INDIVIDUAL_1V1: '1v1',
  FFA_4P: 'ffa',
  DOUBLES_2V2: '2v2',
  DOUBLES_SOLO: 'duo',
};

const MODE_OF: Record<LobbySection, GameMode> = {
  '1v1': 'INDIVIDUAL_1V1',
  ffa: 'FFA_4P',
  '2v2': 'DOUBLES_2V2',
  duo: 'DOUBLES_SOLO',
};

export const sectionForMode = (mode: unknown): LobbySection =>
  SECTION_OF[normalizeGameMode(mode) ?? 'INDIVIDUAL_1V1'];

export const lobbySectionMode = (section: LobbySection): GameMode => MODE_OF[section];

/** Both solo modes are always there. */
export function sectionsForEnabledModes(modes: readonly unknown[]): LobbySection[] {
  const enabled = modes.map(normalizeGameMode);
  return [
    '1v1',
    'ffa',
    ...(enabled.includes('DOUBLES_2V2') ? (['2v2'] as const) : []),
    ...(enabled.includes('DOUBLES_SOLO') ? (['duo'] as const) : []),
  ];
}

/** The wanted section, or the first one where it is not there. */
export const sectionAmong = (modes: readonly unknown[], wanted: LobbySection): LobbySection =>
  sectionsForEnabledModes(modes).includes(wanted) ? wanted : '1v1';
