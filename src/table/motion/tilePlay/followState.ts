/*
 * For each server state, first stops tiles that no longer belong where they are heading, then
 * settles the viewer's own play, and last lets a newly added tile fly if the round is the same.
 */
import { roundTileKey } from '../../board/tileKeys';
import { reconcileLocalPlay } from './localTilePlay';
import { flyNewTile } from './remoteTilePlays';
import { stopTile, type TilePlays } from './tilePlays';
import type { AuthoritativeStateInput } from './types';

/** Brings what is shown into line with what the server has. */
export function followState(plays: TilePlays, input: AuthoritativeStateInput): void {
  const { waiting, flights, local } = plays;
  const { prev, next } = input;
  const isSameRound = prev?.id === next.id && prev.roundNumber === next.roundNumber;
  const boardKeys = new Set(next.board.map(({ tile }) => roundTileKey(next.id, next.roundNumber, tile)));
  for (const key of [...waiting.keys(), ...flights.keys()]) {
    const isReturning = flights.get(key)?.kind === 'return';
    // A tile on its way back is wrong once the board holds it or the round has changed. The tile
    // of the open local play is left to `reconcileLocalPlay`.
    const isRight = isReturning ? isSameRound && !boardKeys.has(key) : boardKeys.has(key);
    if (!isRight && key !== local?.key) stopTile(plays, key);
  }

  reconcileLocalPlay(plays, input, boardKeys);
  if (isSameRound) flyNewTile(plays, input);
}
