import type { GameMode } from './gameModes';

/** What the client tells the server about itself, on every request and in the socket handshake. */
export const CLIENT_SUPPORTED_MODES: readonly GameMode[] = ['INDIVIDUAL_1V1', 'FFA_4P', 'DOUBLES_SOLO'];
export const CLIENT_MODES_HEADER = 'X-PV-Modes';

export const CLIENT_WIN_ANIMATION_CAPABILITY = 'win-animation-lottie';
export const CLIENT_CAPABILITIES: readonly string[] = [
  'tilePlacementFx',
  CLIENT_WIN_ANIMATION_CAPABILITY,
  'tomatoV1',
];
export const CLIENT_CAPABILITIES_HEADER = 'X-PV-Capabilities';

export const CLIENT_LEAGUE_SCHEMA = 2;
export const LEAGUE_SCHEMA_HEADER = 'X-PV-League-Schema';
