import { api } from '../../../services/api';
import { asFinite, asRecord } from '../../../utils/readFields';
import type { GameTable } from '../gameTable';

/** Without an answer the turn keeps its usual length. */
export async function loadTableConfig({ clock, ends }: GameTable): Promise<void> {
  const reply = await api.get('/game/config').catch(() => null);
  const { turnTimeoutSeconds, disconnectGraceSeconds, ffaDisconnectGraceSeconds } = asRecord(reply?.data);
  const turnSeconds = asFinite(turnTimeoutSeconds) ?? 0;
  if (turnSeconds > 0) clock.turnMs = turnSeconds * 1000;
  ends.usualGraceSeconds = {
    ffa: asFinite(ffaDisconnectGraceSeconds) ?? 0,
    others: asFinite(disconnectGraceSeconds) ?? 0,
  };
}
