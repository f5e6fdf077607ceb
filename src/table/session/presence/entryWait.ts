import { deviceTimeOf } from '../../../store/serverTime';

const USUAL_WAIT_MS = 20_000;
/** A tournament calls its players for two minutes. */
const LONGEST_WAIT_MS = 120_000;

/** The device's epoch ms. Where the deadline cannot be right by the device's clock, that clock is wrong. */
export function entryWaitEndsAt(deadlineAt: unknown, now: number): number {
  const leftMs = deviceTimeOf(Date.parse(String(deadlineAt))) - now;
  return now + (leftMs > 0 && leftMs <= LONGEST_WAIT_MS ? leftMs : USUAL_WAIT_MS);
}

interface MatchCancelled {
  reason?: unknown;
  refunded?: unknown;
  requeued?: boolean;
}

/** Null for a reason that does not concern the way to the table. */
export function matchCancelledEntryPresenceNotice({
  reason,
  refunded,
  requeued,
}: MatchCancelled): string | null {
  const notices: Record<string, string> = {
    entry_charge_failed: 'Não foi possível iniciar a partida.',
    entry_presence_expired: requeued
      ? 'O prazo para iniciar a partida expirou. Você voltou para a fila.'
      : 'O prazo para iniciar a partida expirou.',
    entry_no_show: requeued
      ? 'Um jogador não entrou a tempo. Você voltou para a fila.'
      : 'Um jogador não entrou a tempo. A partida foi cancelada.',
  };
  const notice = notices[String(reason)] ?? null;
  return notice && refunded === true ? 'A entrada foi estornada. A partida não pôde ser iniciada.' : notice;
}
