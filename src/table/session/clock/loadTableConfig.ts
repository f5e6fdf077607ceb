import { api } from '../../../services/api';
import { asFinite, asRecord } from '../../../utils/readFields';
import type { GameTable } from '../gameTable';

/** Without an answer the turn keeps its usual length. */
export async function loadTableConfig({ clock }: GameTable): Promise<void> {
  const reply = await api.get('/game/config').catch(() => null);
  const seconds = asFinite(asRecord(reply?.data).turnTimeoutSeconds) ?? 0;
  if (seconds > 0) clock.turnMs = seconds * 1000;
}
