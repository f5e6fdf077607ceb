import { api } from '../../../services/api';
import type { GameTable } from '../gameTable';

/** Without an answer the turn keeps its usual length. */
export async function loadTableConfig({ clock }: GameTable): Promise<void> {
  const config = await api
    .get<{ turnTimeoutSeconds?: unknown } | null>('/game/config')
    .then(({ data }) => data)
    .catch(() => null);
  const seconds = config?.turnTimeoutSeconds;
  if (typeof seconds === 'number' && seconds > 0) clock.turnMs = seconds * 1000;
}
