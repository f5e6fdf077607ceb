import type { BoardEntry, BoardSide, GameState, Hand, LegalPlay, Tile } from './types';

export interface OpenEnds {
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
  /** A tile lies on the board. */
  first: boolean;
}

/** What decides where a tile fits. */
export type PlayableTable = Pick<
  GameState,
  | 'board'
  | 'firstPlayMade'
  | 'requiredFirstTile'
  | 'leftOpen'
  | 'rightOpen'
  | 'topOpen'
  | 'bottomOpen'
  | 'variant'
>;

/** From the key of a tile to its plays, in hand order. */
export type LegalMoves = ReadonlyMap<string, readonly LegalPlay[]>;

const CROSS_VARIANT = 'CRUZADA';

/** In the order held, unlike the keys of the board. */
export const tileKey = ([a, b]: Tile): string => `${a}-${b}`;

export const orientedPips = ({ tile: [a, b], flipped }: Pick<BoardEntry, 'tile' | 'flipped'>): Tile =>
  flipped ? [b, a] : [a, b];

export function computeOpenEndsFromBoard(
  board: readonly BoardEntry[] | null | undefined,
  variant: string | undefined,
): OpenEnds {
  const [opening, ...later] = board ?? [];
  if (!opening) return { first: false };
  const [left, right] = orientedPips(opening);
  const ends: OpenEnds = { left, right, first: true };
  for (const entry of later) {
    const [firstPip, secondPip] = orientedPips(entry);
    if (entry.side === 'left') ends.left = firstPip;
    else if (entry.side === 'right') ends.right = secondPip;
    else if (variant === CROSS_VARIANT) ends[entry.side] = entry.side === 'top' ? firstPip : secondPip;
  }
  return ends;
}

const isOpening = ({ firstPlayMade, board }: PlayableTable): boolean => !firstPlayMade && !board?.length;

/** The counts to which a tile can be added now. */
export function openEnds(table: PlayableTable): ReadonlyMap<BoardSide, number> {
  const { leftOpen, rightOpen, topOpen, bottomOpen, board, variant } = table;
  const isUnknown = (leftOpen === -1 || rightOpen === -1) && board.length > 0;
  const computed = isUnknown ? computeOpenEndsFromBoard(board, variant) : null;
  const sides: [BoardSide, number | undefined][] = [
    ['left', computed?.left ?? leftOpen],
    ['right', computed?.right ?? rightOpen],
  ];
  if (variant === CROSS_VARIANT)
    sides.push(['top', computed?.top ?? topOpen], ['bottom', computed?.bottom ?? bottomOpen]);
  return new Map(sides.filter((end): end is [BoardSide, number] => end[1] !== undefined && end[1] !== -1));
}

/** The ways to place one held tile: at most one for each side. */
export function canPlayTile([a, b]: Tile, table: PlayableTable): LegalPlay[] {
  if (isOpening(table)) {
    const required = table.requiredFirstTile;
    const isAdmitted = !required || (required[0] === a && required[1] === b);
    return isAdmitted ? [{ side: 'left', flipped: false }] : [];
  }
  const plays: LegalPlay[] = [];
  for (const [side, end] of openEnds(table)) {
    const [inner, outer] = side === 'left' || side === 'top' ? [b, a] : [a, b];
    if (inner === end) plays.push({ side, flipped: false });
    else if (outer === end) plays.push({ side, flipped: true });
  }
  return plays;
}

export function getValidMovesForHand(hand: Hand, table: PlayableTable): LegalMoves {
  const moves = new Map<string, LegalPlay[]>();
  for (const tile of hand) {
    if (!tile) continue;
    const plays = canPlayTile(tile, table);
    if (plays.length > 0) moves.set(tileKey(tile), plays);
  }
  return moves;
}
