import { playTile } from '../../backend/match/round';
import { tableView } from '../../backend/match/tableView';
import type { Backend } from '../../backend/startBackend';
import type { BoardEntry, Tile } from '../../src/table/rules/types';
import { randomBoard } from './randomBoard';

const ALL_TILES = 28;
const SEED = 5;

export interface FullTable {
  /** In turn order; the first player begins. */
  plays: readonly BoardEntry[];
  /** Plays on until so many tiles lie on the board, and shows the table once. */
  playTo: (count: number) => void;
  /** The first player gives up. */
  end: () => void;
}

/** A match in which every tile of both hands gets onto the board. The second player has the last one. */
export function openFullTable(
  backend: Backend,
  players: readonly [string, string],
  tileCount = ALL_TILES,
): FullTable {
  const plays = randomBoard(tileCount, SEED);
  const match = backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', players });
  const handOf = (seat: number): Tile[] =>
    plays.filter((_, turn) => turn % 2 === seat).map(({ tile }) => tile);
  match.round = { ...match.round, hands: [handOf(0), handOf(1)], turn: 0, requiredFirstTile: undefined };
  return {
    plays,
    playTo(count) {
      for (const play of plays.slice(match.round.board.length, count))
        match.round = playTile(match.round, play);
      match.seq += 1;
      for (const id of players) backend.service.players.send(id, 'game:state', tableView(match, id));
    },
    end: () => match.leave(players[0]),
  };
}
