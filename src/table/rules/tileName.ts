import type { Tile } from './types';

/** As it is spoken. */
export const tileName = ([a, b]: Tile): string => (a === b ? `Carroça de ${a}` : `Peça ${a} e ${b}`);
