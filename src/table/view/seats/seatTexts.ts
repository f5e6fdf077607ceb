import { resolveBotDisplayName, tablePlayerName } from '../../rules/botPersonas';
import { DUO_OWN_TOP_SEAT_TITLE, duoOpponentSeatRole } from '../../rules/duoHands';
import { duoHandLabel } from '../../rules/duoSeats';
import { ffaSeatLeft, ffaSeatScoreText } from '../../rules/ffaStandings';
import { isDuoTable } from '../../rules/tableMode';
import type { GamePlayer, GameState } from '../../rules/types';
import type { TableNow } from '../TableNowProvider';
import { counted } from '../../../utils/counted';
import { SELF_PORTRAIT_ROLE } from './portraitSeatLabels';
import type { SeatPlace } from './seatPlacement';

const LEFT = 'Saiu';

/** Who has left keeps the seat, but has no turn. */
export const isSeatPlaying = (
  { status, players, currentPlayerIndex }: GameState,
  player: GamePlayer,
): boolean =>
  status === 'playing' && players[currentPlayerIndex] === player && !ffaSeatLeft(player.controller);

export function seatName({ ownTeam }: TableNow, player: GamePlayer, isPortrait: boolean): string {
  const side = player.team === ownTeam ? 'Parceiro' : 'Adversário';
  return tablePlayerName(player, isPortrait ? side : `P${player.seat + 1}`);
}

export function seatRole({ game, ownTeam }: TableNow, player: GamePlayer, place: SeatPlace): string {
  if (ffaSeatLeft(player.controller)) return LEFT;
  if (!isDuoTable(game)) return player.team === ownTeam ? 'seu parceiro' : 'adversário';
  return place === 'top'
    ? duoOpponentSeatRole(player, resolveBotDisplayName(player) ?? 'Adversário')
    : duoHandLabel(player);
}

export function ownSeatRole({ dockPlayer }: TableNow, player: GamePlayer): string {
  if (ffaSeatLeft(player.controller)) return LEFT;
  return player === dockPlayer ? SELF_PORTRAIT_ROLE : DUO_OWN_TOP_SEAT_TITLE;
}

/** An upright seat already says in its role which hand it is. */
export function seatScoreText(
  { game, isFfa }: TableNow,
  player: GamePlayer,
  isPortrait: boolean,
): string | null {
  if (isDuoTable(game)) return isPortrait ? null : duoHandLabel(player);
  const score = game.matchScores[player.team] ?? 0;
  return isFfa ? ffaSeatScoreText(score, game.targetScore, ffaSeatLeft(player.controller)) : null;
}

export const seatTileCount = ({ hand }: GamePlayer): string => counted(hand.length, 'peça', 'peças');
