import { formatBrl, parseTypedMoney } from '../../utils/formatBrl';
import { asFinite, asRecord, asText } from '../../utils/readFields';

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
