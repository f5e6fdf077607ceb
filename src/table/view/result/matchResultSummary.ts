import type { UserWallet } from '../../../store/userRecord';
import { formatBrl } from '../../../utils/formatBrl';
import { isFfaMode } from '../../../utils/gameModes';
import type { MatchResultTone } from '../../results/MatchResultSurface';
import { resolveMatchWin } from '../../rules/resolveMatchWin';
import type { GameResult } from '../../rules/resultTypes';
import type { GamePlayer } from '../../rules/types';
import { shouldShowWoRolloverDisclaimer, WO_ROLLOVER_DISCLAIMER } from '../../rules/woRollover';

export interface FinishedMatch {
  result: GameResult;
  /** Of the viewer. */
  userId: string;
  /** Of the last state of the table, for a result that names none. */
  fallbackPlayers: readonly GamePlayer[];
  wallet?: UserWallet;
}

interface MatchResultSummary {
  tone: MatchResultTone;
  hero: { kicker: string; title: string; subtitle?: string };
  scores: 'sides' | 'standings' | 'none';
  notes: string[];
  money: { caption: string; amount: string } | null;
  disclaimer: string | null;
}

const FORFEITS = new Map([
  ['DISCONNECT_TIMEOUT', { title: 'Derrota por W.O.', note: 'Você foi desconectado — derrota por W.O.' }],
  ['AFK_TIMEOUT', { title: 'Derrota', note: 'Seu tempo de jogada acabou. Derrota por W.O.' }],
]);

function agreementNotes(netCents: number | undefined, bet: number): string[] {
  if (netCents !== undefined && netCents > 0) return [`Você recebeu ${formatBrl(netCents / 100)}.`];
  return netCents === 0 || bet <= 0 ? ['A partida terminou. Não há movimento de saldo.'] : [];
}

function moneyMoved(won: boolean | null, bet: number, prize: number): MatchResultSummary['money'] {
  if (won === null || (bet <= 0 && prize <= 0)) return null;
  return won
    ? { caption: 'PRÊMIO', amount: formatBrl(prize) }
    : { caption: 'VALOR DA ENTRADA', amount: formatBrl(bet) };
}

/** What the viewer is told of a match that ended outside a tournament. */
export function summarizeMatchResult(match: FinishedMatch): MatchResultSummary {
  const { result, userId, fallbackPlayers, wallet } = match;
  const isAgreement = result.endReason === 'MUTUAL_AGREEMENT';
  const isCancelled = result.status === 'CANCELLED';
  const won = isAgreement ? null : resolveMatchWin(result, userId, fallbackPlayers);
  const forfeit = won === false ? FORFEITS.get(result.endReason ?? '') : undefined;
  const bet = Number(result.betAmount ?? 0);

  const notes = isAgreement ? agreementNotes(result.agreementNets?.[userId], bet) : [];
  if (forfeit) notes.push(forfeit.note);
  if (isCancelled) notes.push(result.refunded ? 'Entrada devolvida.' : 'Ninguém venceu esta partida.');

  let tone: MatchResultTone = 'neutral';
  let hero: MatchResultSummary['hero'] = { kicker: 'FIM DE PARTIDA', title: 'Fim de jogo' };
  if (won) {
    tone = 'win';
    hero = { kicker: 'PARTIDA ENCERRADA', title: 'VITÓRIA', subtitle: 'Mandou bem! A mesa é sua.' };
  } else if (won === false) {
    tone = 'loss';
    hero.title = forfeit?.title ?? 'Derrota';
    if (!forfeit) hero.subtitle = 'Não foi dessa vez. A próxima é sua!';
  } else if (isAgreement) hero.title = 'Encerrada por acordo';
  else if (isCancelled) hero.title = 'Partida cancelada';

  const sides = isAgreement || isCancelled ? 'none' : 'sides';
  return {
    tone,
    hero,
    scores: isFfaMode(result.mode) ? 'standings' : sides,
    notes,
    money: moneyMoved(won, bet, Number(result.prizePerWinner ?? 0)),
    disclaimer: shouldShowWoRolloverDisclaimer(result, won, wallet) ? WO_ROLLOVER_DISCLAIMER : null,
  };
}
