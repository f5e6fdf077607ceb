import type { Face } from './EdgedFace';

/** Of buttons that lead to a table. */
export const PLAY_FACE: Face = {
  colors: ['#1A8747', '#0E6A33'],
  edge: '#05391B',
  edgeBelow: 2,
  topLight: 'rgba(255,255,255,0.35)',
};
