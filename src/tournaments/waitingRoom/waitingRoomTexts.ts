import { twoDigits, minutesAndSeconds } from '../../utils/clockTexts';
import { counted } from '../../utils/counted';
import { formatBrl } from '../../utils/formatBrl';
import { isDoublesMode, isDoublesSoloMode, isFfaMode } from '../../utils/gameModes';
import type { TournamentRoundProgress } from '../result/tournamentMyResult';
import { PARTNER_BY_LOT } from '../model/partnerByLot';
import type { WaitingCardKind, TournamentWaitingMeta } from './waitingRoom';

const HOUR_S = 3600;
const USUAL_MOST_PLAYERS = 64;
const REMINDER_MINUTES = [15, 5, 2];

export const WAITING_TIPS = [
  'Quando sua partida ficar pronta, você tem 2 minutos para entrar.',
  'Assista às outras mesas para conhecer quem pode cruzar seu caminho na próxima rodada.',
  'Conte as pedras já jogadas de cada número para deduzir o que resta na mão dos adversários.',
  'Quando um adversário passa, ele não tem nenhuma pedra com os números das pontas.',
  'Livrar-se cedo das pedras com mais pontos ajuda quando a mesa trava.',
] as const;

/** With what has come back of the entry fee, in reais. */
export const cancellationText = (reason: string, refundAmount: number): string =>
  `${reason}.${refundAmount > 0 ? ` ${formatBrl(refundAmount)} reembolsados.` : ''}`;

const ENDINGS: Partial<Record<string, string>> = {
  FINISHED: 'Este torneio já terminou.',
  CANCELLED: 'Este torneio foi cancelado.',
};

/** For who has no part in the tournament; null while it goes on. */
export const endingText = (status = ''): string | null => ENDINGS[status] ?? null;

export const extensionText = (missing: number): string =>
  missing > 0
    ? `${missing === 1 ? 'Falta 1 jogador' : `Faltam ${missing} jogadores`} para o mínimo de 4. Mais 2 minutos.`
    : 'Menos de 4 jogadores. Mais 2 minutos para chegar ao mínimo.';

/** Hours only while there are any. */
export function waitingCountdownText(seconds: number): string {
  if (seconds < HOUR_S) return minutesAndSeconds(seconds);
  return `${twoDigits(Math.floor(seconds / HOUR_S))}:${minutesAndSeconds(seconds % HOUR_S)}`;
}

export function startReminderHint(seconds: number): string | null {
  const left = Math.ceil(seconds / 60);
  return REMINDER_MINUTES.includes(left) ? `Seu torneio começa em ${left} minutos.` : null;
}

export function waitingFormatLine(summary: TournamentWaitingMeta | null, isPreStart: boolean): string {
  const mode = summary?.tournament.mode;
  if (isDoublesMode(mode)) return isPreStart ? `Duplas 2x2 · ${PARTNER_BY_LOT}` : 'Duplas 2x2';
  if (isDoublesSoloMode(mode)) return 'Duplas 1x1';
  if (!isFfaMode(mode)) return 'Individual 2P · Eliminatória';
  const most = summary?.tournament.max_players || USUAL_MOST_PLAYERS;
  return `Individual 4P · até ${most} participantes · mínimo 4 para iniciar · mesas de 2 a 4 · 1 avança`;
}

export type PillTone = 'open' | 'warning' | 'over';

/** How the tournament stands, in a few words. */
export function waitingPill(
  card: WaitingCardKind,
  roundLabel: string | null,
  status: string | undefined,
): { text: string; tone: PillTone } {
  if (card === 'over') return { text: status === 'FINISHED' ? 'Encerrado' : 'Cancelado', tone: 'over' };
  if (card === 'bye') return { text: 'BYE · avanço automático', tone: 'open' };
  if (roundLabel) return { text: `${roundLabel} · em andamento`, tone: 'warning' };
  if (card === 'countdown')
    return status === 'FULL'
      ? { text: 'Lotado · começa em breve', tone: 'warning' }
      : { text: 'Inscrições abertas', tone: 'open' };
  return { text: status === 'IN_PROGRESS' ? 'Em andamento' : 'Iniciando torneio…', tone: 'warning' };
}

export const finishedTablesText = ({ gamesFinished, gamesInProgress }: TournamentRoundProgress): string =>
  `${gamesFinished} de ${counted(gamesFinished + gamesInProgress, 'partida concluída', 'partidas concluídas')}`;
