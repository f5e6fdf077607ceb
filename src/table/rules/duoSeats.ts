import type { GamePlayer } from './types';

/** Player indices of a duo table as its viewer sees them; -1 where nobody sits. */
export interface DuoTableLayout {
  /** The seat of the viewer's first hand. */
  anchorSeat: number;
  mao1Index: number;
  mao2Index: number;
  topIndex: number;
  leftIndex: number;
  rightIndex: number;
}

type DuoHand = Partial<Pick<GamePlayer, 'handSlot' | 'seat'>>;

const handSlot = ({ handSlot: slot, seat = 0 }: DuoHand): 1 | 2 => slot ?? (seat < 2 ? 1 : 2);

export const duoHandLabel = (hand: DuoHand): string => `Mão ${handSlot(hand)}`;

/** The viewer's seats, first hand first. */
export function duoOwnSeatIndices(players: readonly GamePlayer[], ownUserId: string): number[] {
  if (!ownUserId) return [];
  return players
    .flatMap(({ userId }, index) => (userId === ownUserId ? index : []))
    .sort((a, b) => handSlot(players[a]) - handSlot(players[b]));
}

/** The viewer's seat on turn, else the next one to come; -1 for who has none. */
export function ownSeatIndexForTurn(
  players: readonly GamePlayer[],
  currentPlayerIndex: number,
  ownUserId: string,
): number {
  const own = duoOwnSeatIndices(players, ownUserId);
  const turnOrder = players.map((_, turn) => (Math.max(0, currentPlayerIndex) + turn) % players.length);
  return turnOrder.find((index) => own.includes(index)) ?? -1;
}

export function duoTableLayoutForViewer(
  players: readonly GamePlayer[],
  ownUserId: string,
): DuoTableLayout | null {
  const own = duoOwnSeatIndices(players, ownUserId);
  if (own.length < 2 || players.length < 4) return null;
  const [mao1Index, mao2Index] = own;
  const anchorSeat = players[mao1Index].seat;
  const after = (places: number) => players.findIndex(({ seat }) => seat === (anchorSeat + places) % 4);
  return { anchorSeat, mao1Index, mao2Index, rightIndex: after(1), topIndex: after(2), leftIndex: after(3) };
}
