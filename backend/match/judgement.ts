import { canPlayTile } from '../../src/table/rules/legalPlays';
import type { BoardEntry, Tile } from '../../src/table/rules/types';
import { legalPlays, playTile, resultOf, teamOfSeat, type Round } from './round';

/** What speaks for a play beside the pips it gets rid of, and measured in them. */
const WORTH = {
  double: 15,
  /** Each way in which the same hand could go on. */
  followUp: 6,
  /** For certain; a chance counts in part. */
  stuckOpponent: 70,
  stuckPartner: -35,
  /** Each point that the last tile would score. */
  point: 15,
};

const PIPS = [0, 1, 2, 3, 4, 5, 6];
const ALL_TILES = PIPS.flatMap((high) => PIPS.slice(0, high + 1).map((low): Tile => [high, low]));

/** The same however the tile is held. */
const keyOf = (tile: Tile): number => 10 * Math.max(...tile) + Math.min(...tile);

/**
 * Plays like somebody who counts tiles but does not look ahead. Of hidden hands it may read only how many
 * tiles they hold, of the boneyard nothing.
 */
export function choosePlay(round: Round): BoardEntry | undefined {
  const plays = legalPlays(round);
  if (plays.length < 2) return plays[0];

  const { mode, turn, hands, board } = round;
  const isPartner = (seat: number): boolean => teamOfSeat(mode, seat) === teamOfSeat(mode, turn);
  const isOwn = (seat: number): boolean => seat === turn || (mode === 'DOUBLES_SOLO' && isPartner(seat));
  const open = [...hands.filter((_, seat) => isOwn(seat)).flat(), ...board.map(({ tile }) => tile)];
  const seen = new Set(open.map(keyOf));
  const unseen = ALL_TILES.filter((tile) => !seen.has(keyOf(tile)));

  function worthOf(play: BoardEntry): number {
    const after = { ...playTile(round, play), turn };
    const followUps = legalPlays(after);
    const unfit = unseen.filter((tile) => canPlayTile(tile, after).length === 0);
    const chanceStuck = (seat: number): number => {
      if (isOwn(seat)) return legalPlays({ ...after, turn: seat }).length === 0 ? 1 : 0;
      return (unfit.length / unseen.length) ** hands[seat].length;
    };

    const [a, b] = play.tile;
    let worth = a + b + (a === b ? WORTH.double : 0) + WORTH.followUp * followUps.length;
    hands.forEach((_, seat) => {
      if (seat !== turn)
        worth += chanceStuck(seat) * (isPartner(seat) ? WORTH.stuckPartner : WORTH.stuckOpponent);
    });
    if (after.hands[turn].length === 1 && followUps.length > 0)
      worth += WORTH.point * (resultOf(playTile(after, followUps[0]))?.points ?? 0);
    return worth;
  }

  const worths = plays.map(worthOf);
  return plays[worths.indexOf(Math.max(...worths))];
}
