import { teamScoreRows } from '../../results/teamScoreRows';
import { batidaTypeLabel } from '../../results/roundResultTexts';
import { tablePlayerName } from '../../rules/botPersonas';
import { duoHandLabel } from '../../rules/duoSeats';
import { getValidMovesForHand, openEnds } from '../../rules/legalPlays';
import { nameOfUser } from '../../rules/nameOfUser';
import type { RoundBanner } from '../../rules/resultTypes';
import { isDrawingOff, isDuoTable } from '../../rules/tableMode';
import type { GamePlayer, GameState, Tile } from '../../rules/types';
import { seatThatDrew } from '../snapshots/snapshotFollowUps';
import { counted } from '../../../utils/counted';
import { isSameRound, turnsBetween, type TableTurn } from './turnsBetween';

const NAMELESS = 'Adversário';

const spokenTile = ([a, b]: Tile): string => (a === b ? `a carroça de ${a}` : `${a} e ${b}`);

const joined = (sentences: readonly string[]): string => sentences.filter(Boolean).join(' ');

/** Which of the two hands of a duo player. */
const spokenHand = (game: GameState, player: GamePlayer, link: string): string =>
  isDuoTable(game) ? `${link}${duoHandLabel(player).toLowerCase()}` : '';

function tellTurn({ player, played }: TableTurn, before: GameState, ownUserId: string): string {
  const isOwn = player.userId === ownUserId;
  const name = isOwn ? 'Você' : tablePlayerName(player, NAMELESS);
  const hand = spokenHand(before, player, ' com a ');
  if (played) return `${name} jogou ${spokenTile(played)}${hand}.`;
  // The time can run out on a hand that had a play.
  const wasStuck = isOwn && getValidMovesForHand(player.hand, before).size === 0;
  return wasStuck ? `Sem jogada, você passou${hand}.` : `${name} passou${hand}.`;
}

function tellDraw(before: GameState, after: GameState, ownUserId: string): string {
  const player = seatThatDrew(before, after);
  if (!player) return '';
  const drawn = player.hand.at(-1);
  return player.userId === ownUserId && drawn
    ? `Você comprou ${spokenTile(drawn)}.`
    : `${tablePlayerName(player, NAMELESS)} comprou.`;
}

function tellEnds(game: GameState): string {
  const ends = [...openEnds(game).values()];
  return game.board.length > 0 ? `Pontas ${ends.slice(0, -1).join(', ')} e ${ends.at(-1)}.` : '';
}

/** Says nothing of a turn that only passes. */
function tellOwnTurn(game: GameState, ownUserId: string): string {
  const player = game.players[game.currentPlayerIndex];
  if (player?.userId !== ownUserId || game.status !== 'playing') return '';
  const isStuck = isDrawingOff(game) && getValidMovesForHand(player.hand, game).size === 0;
  return isStuck ? '' : `Sua vez${spokenHand(game, player, ', ')}.`;
}

function tellStart(game: GameState, ownUserId: string): string[] {
  const opener = game.board.length === 0 ? game.players[game.currentPlayerIndex] : undefined;
  const isOther = opener && opener.userId !== ownUserId;
  return [`Rodada ${game.roundNumber}.`, isOther ? `${tablePlayerName(opener, NAMELESS)} começa.` : ''];
}

/** What has happened from one state of the table to the next, for who cannot see it. Empty when nothing has. */
export function tableNews(before: GameState | null, after: GameState, ownUserId: string): string {
  const goesOn = isSameRound(before, after);
  if (goesOn && before.turnCount === after.turnCount) return tellDraw(before, after, ownUserId);
  const turns = goesOn
    ? turnsBetween(before, after).map((turn) => tellTurn(turn, before, ownUserId))
    : tellStart(after, ownUserId);
  const hasNewEnds = !goesOn || before.board.length < after.board.length;
  return joined([...turns, hasNewEnds ? tellEnds(after) : '', tellOwnTurn(after, ownUserId)]);
}

const spokenPoints = (points: number): string => counted(points, 'ponto', 'pontos');

function tellRoundWin(banner: RoundBanner, winner: string): string {
  const { blocked, neutralOut, winnerTeam, winType, points } = banner;
  if (neutralOut) return 'Rodada sem pontos.';
  if (!blocked) return `${winner} bateu, ${batidaTypeLabel(winType).toLowerCase()}: ${spokenPoints(points)}.`;
  return winnerTeam === null
    ? 'Jogo trancado. Empate, ninguém pontua.'
    : `Jogo trancado. ${winner} venceu: ${spokenPoints(points)}.`;
}

/** How a round has ended, and the match with its last one. */
export function roundNews(banner: RoundBanner, players: readonly GamePlayer[], ownUserId: string): string {
  const { winnerId, matchScores, matchOver } = banner;
  const nameForUser = (userId: string) => nameOfUser(players, userId, NAMELESS);
  const winner = winnerId === ownUserId ? 'Você' : nameForUser(winnerId ?? '');
  const scores = teamScoreRows({ matchScores }, players, nameForUser, ownUserId);
  return joined([
    tellRoundWin(banner, winner),
    `Placar: ${scores.map(({ label, score }) => `${label} ${score}`).join(', ')}.`,
    matchOver ? `${winner} venceu a partida.` : '',
  ]);
}
