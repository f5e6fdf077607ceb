import type { UserRecord } from '../../../store/userRecord';
import type { GamePlayer } from '../../rules/types';
import type { TableNow } from '../TableNowProvider';
import { selfPortraitDisplayName } from './portraitSeatLabels';
import type { SeatPlace } from './seatPlacement';
import { isSeatPlaying, ownSeatRole, seatName, seatRole, seatScoreText, seatTileCount } from './seatTexts';

/** What a seat shows, whichever way the phone is held. */
export interface ShownSeat {
  player: GamePlayer;
  name: string;
  role: string;
  /** Points, or which of the two hands this is. */
  scoreText: string | null;
  isTurn: boolean;
  isOpponent: boolean;
}

export const readSeat = (
  now: TableNow,
  player: GamePlayer,
  place: SeatPlace,
  isPortrait: boolean,
): ShownSeat => ({
  player,
  name: seatName(now, player, isPortrait),
  role: seatRole(now, player, place),
  scoreText: seatScoreText(now, player, isPortrait),
  isTurn: isSeatPlaying(now.game, player),
  isOpponent: player.team !== now.ownTeam,
});

/** The viewer's profile knows the viewer better than the table does. */
export const readOwnSeat = (
  now: TableNow,
  player: GamePlayer,
  user: UserRecord | null,
  isPortrait: boolean,
): ShownSeat => ({
  player: {
    ...player,
    avatarUrl: user?.avatar || player.avatarUrl,
    is_verified_creator: user?.is_verified_creator === true || player.is_verified_creator,
  },
  name: selfPortraitDisplayName(player.name, user?.nickname),
  role: ownSeatRole(now, player),
  scoreText: seatScoreText(now, player, isPortrait),
  isTurn: now.own.isMyTurn && isSeatPlaying(now.game, player),
  isOpponent: false,
});

/** The brooches are buttons, which nobody would find inside of a picture. */
export const seatGroup = ({ player }: ShownSeat) => (player.podiumHonors.length > 0 ? 'group' : undefined);

/** A seat speaks as one: "Tião, adversário, 5 peças, na vez". */
export function spokenSeat({ player, name, role, scoreText, isTurn }: ShownSeat): string {
  const points = scoreText?.replace(/^(\d+)\/(\d+)$/, '$1 de $2 pontos');
  const facts = [name, role, points, seatTileCount(player), isTurn && 'na vez'].filter(Boolean);
  return [...new Set(facts)].join(', ');
}
