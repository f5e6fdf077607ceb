import type { GamePlayer } from './types';

/** Every seat is held once, by a player of its own team. */
export function validFfaRoster(
  players: readonly Pick<GamePlayer, 'userId' | 'seat' | 'team'>[],
  rosterSize = 4,
): boolean {
  const seats = new Set(players.map(({ seat }) => seat));
  return (
    players.length === rosterSize &&
    new Set(players.map(({ userId }) => userId)).size === rosterSize &&
    Array.from({ length: rosterSize }, (_, seat) => seat).every((seat) => seats.has(seat)) &&
    players.every(({ seat, team }) => team === seat + 1)
  );
}

interface SeatedOpponents {
  top?: GamePlayer;
  left?: GamePlayer;
  right?: GamePlayer;
}

/** The turn goes round to the viewer's right. With three players one place stays empty. */
export function ffaLayoutOpponents(
  players: readonly GamePlayer[],
  ownUserId: string,
  ownSeat: number,
): SeatedOpponents {
  const others = players.filter(({ userId }) => userId !== ownUserId);
  if (players.length <= 2) return { top: others[0] };
  const after = (places: number) => others.find(({ seat }) => seat === (ownSeat + places) % 4);
  return { right: after(1), top: after(2), left: after(3) };
}
