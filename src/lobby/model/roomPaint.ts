import type { LobbySection } from './sections';

export interface RoomAccent {
  border: string;
  /** From light to dark. */
  paint: readonly [string, string, string];
}

const ROOM_PAINT = {
  green: { border: '#13BB74', paint: ['#16402D', '#0F2B20', '#0B1D17'] },
  blue: { border: '#3B82F6', paint: ['#16304F', '#0F2138', '#0B1726'] },
  purple: { border: '#9B58EE', paint: ['#33204F', '#241738', '#181026'] },
  amber: { border: '#D5A724', paint: ['#44360F', '#2E250C', '#1E190A'] },
} as const satisfies Record<string, RoomAccent>;

const ACCENTS: Record<LobbySection, RoomAccent> = {
  '1v1': ROOM_PAINT.green,
  ffa: ROOM_PAINT.blue,
  '2v2': ROOM_PAINT.purple,
  duo: ROOM_PAINT.amber,
};

/** The colour tells the mode, wherever a room is shown. */
export const accentForLobbySection = (section: LobbySection): RoomAccent => ACCENTS[section];
