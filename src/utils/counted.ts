/** "1 partida", "2 partidas"; nothing is many, too: "0 partidas". */
export const counted = (count: number, one: string, several: string): string =>
  `${count} ${count === 1 ? one : several}`;
