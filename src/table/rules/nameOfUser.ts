import { tablePlayerName } from './botPersonas';
import type { GamePlayer } from './types';

/** For events and results, which only name the user's id. */
export const nameOfUser = (players: readonly GamePlayer[], userId: string, nameless: string): string =>
  tablePlayerName(
    players.find((player) => player.userId === userId),
    nameless,
  );
