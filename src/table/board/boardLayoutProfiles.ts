import type { RowParity } from './boardTile';

interface Share {
  width: number;
  height: number;
}

export interface BoardLayoutProfile {
  hPerRowMin: number;
  hPerRowMax: number;
  /** Among equal scales: few tiles in a row for an upright felt, many for a wide one. */
  preferVerticalSerpentine: boolean;
  spinnerRowParity: RowParity;
  /** How much of the felt lies between the seats. An upright phone measures its seats instead. */
  feltShare?: { fourSeats: Share; twoSeats: Share };
}

const MOBILE_PORTRAIT: BoardLayoutProfile = {
  hPerRowMin: 4,
  hPerRowMax: 9,
  preferVerticalSerpentine: true,
  spinnerRowParity: 1,
};

const TABLET: BoardLayoutProfile = {
  hPerRowMin: 5,
  hPerRowMax: 11,
  preferVerticalSerpentine: false,
  spinnerRowParity: 1,
  feltShare: { fourSeats: { width: 0.68, height: 0.68 }, twoSeats: { width: 0.82, height: 0.72 } },
};

const DESKTOP: BoardLayoutProfile = {
  hPerRowMin: 6,
  hPerRowMax: 14,
  preferVerticalSerpentine: false,
  spinnerRowParity: 0,
  feltShare: { fourSeats: { width: 0.74, height: 0.74 }, twoSeats: { width: 0.88, height: 0.84 } },
};

const TABLET_FROM_WIDTH = 520;

export function resolveBoardLayoutProfile(width: number, height: number): BoardLayoutProfile {
  if (height <= width) return DESKTOP;
  return width < TABLET_FROM_WIDTH ? MOBILE_PORTRAIT : TABLET;
}

export const buildSnakeHPerRowCandidates = ({ hPerRowMin, hPerRowMax }: BoardLayoutProfile): number[] =>
  Array.from({ length: hPerRowMax - hPerRowMin + 1 }, (_, index) => hPerRowMin + index);
