import { dateAndTime } from '../../utils/clockTexts';
import { formatBrl, parseTypedMoney } from '../../utils/formatBrl';
import { asFinite, asList, asRecord, asText } from '../../utils/readFields';

export type LossPeriod = 'DAY' | 'WEEK';

const NOTHING_ACTIVE =
  'Nenhuma pausa ou restrição está ativa. Partidas pagas seguem as regras normais da mesa.';

/** What the server does for a player's protection. */
export interface ResponsiblePlay {
  /** Loss limits, and those for deposits in a week or a month, are the player's to set. */
  hasLimits: boolean;
  message: string;
  credit: string;
  pausedUntil: string | null;
  /** The most that the player accepts to lose, in cents; null without a limit. */
  lossLimits: Readonly<Record<LossPeriod, number | null>>;
}

function readPauseEnd(value: unknown): string | null {
  const text = asText(value);
  return text && !Number.isNaN(Date.parse(text)) ? dateAndTime(text, 'America/Sao_Paulo') : null;
}

export function readResponsiblePlay(reply: unknown): ResponsiblePlay {
  const { mode, message, limitWarning, credited, pauseUntil, lossLimits } = asRecord(reply);
  const limits = asList(lossLimits).map(asRecord);
  const limitFor = (wanted: LossPeriod) =>
    asFinite(limits.find(({ period }) => period === wanted)?.activeLimitCents) ?? null;
  return {
    hasLimits: mode === 'ENFORCE',
    message: asText(message) || asText(limitWarning) || NOTHING_ACTIVE,
    credit: asText(asRecord(credited).message) ?? '',
    pausedUntil: readPauseEnd(pauseUntil),
    lossLimits: { DAY: limitFor('DAY'), WEEK: limitFor('WEEK') },
  };
}

/** Before the server has said anything. */
export const UNKNOWN_PLAY = readResponsiblePlay(null);

/** The lines about the player's settled matches. */
export function lossHistoryLines(reply: unknown): string[] {
  const { note, session, baseline } = asRecord(reply);
  const { lossCents, netCents } = asRecord(session);
  const { sufficient, paidMatches } = asRecord(baseline);
  const reference = sufficient === true ? 'há histórico suficiente' : 'histórico ainda insuficiente';
  return [
    asText(note) || 'Carregando o histórico de partidas liquidadas.',
    `Sessão atual: perda ${brlFromCents(lossCents)} · resultado\u00a0${brlFromCents(netCents)}`,
    `Referência: ${reference} · ${asFinite(paidMatches) ?? 0}\u00a0partidas\u00a0pagas`,
  ];
}

export const brlFromCents = (cents: unknown): string => {
  const known = asFinite(cents);
  return known === undefined ? 'sem limite' : formatBrl(known / 100);
};

/** Null for a field left blank, undefined for what is no amount. */
export function centsFromInput(text: string): number | null | undefined {
  const typed = parseTypedMoney(text, { whole: true });
  if (typed.kind === 'blank') return null;
  return typed.kind === 'amount' ? Math.round(typed.value * 100) : undefined;
}
