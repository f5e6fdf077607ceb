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
  /** How much of the felt lies between the seats. An upright one measures its seats instead. */
  feltShare?: { fourSeats: Share; twoSeats: Share };
}

const UPRIGHT: BoardLayoutProfile = {
  hPerRowMin: 4,
  hPerRowMax: 9,
  preferVerticalSerpentine: true,
  spinnerRowParity: 1,
};

const LYING: BoardLayoutProfile = {
  hPerRowMin: 6,
  hPerRowMax: 14,
  preferVerticalSerpentine: false,
  spinnerRowParity: 0,
  feltShare: { fourSeats: { width: 0.74, height: 0.74 }, twoSeats: { width: 0.88, height: 0.84 } },
};

export const resolveBoardLayoutProfile = (width: number, height: number): BoardLayoutProfile =>
  height > width ? UPRIGHT : LYING;

export const buildSnakeHPerRowCandidates = ({ hPerRowMin, hPerRowMax }: BoardLayoutProfile): number[] =>
  Array.from({ length: hPerRowMax - hPerRowMin + 1 }, (_, index) => hPerRowMin + index);
