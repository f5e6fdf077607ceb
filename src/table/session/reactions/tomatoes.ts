import { asFinite, asRecord, asText } from '../../../utils/readFields';
import { rectCenter, toLocalRect } from '../../board/rects';
import type { GameTable } from '../gameTable';
import { showTableError } from '../tableMessages';
import { measureInWindow } from '../tableViews';
import { loadOwnReactions } from './loadOwnReactions';

const ANSWER_TIMEOUT_MS = 5000;
/** After a tomato the player is quiet for a while. */
const THROW_COOLDOWN_MS = 5000;

/** The tomato flies only when the server tells the whole table of it. */
export async function throwTomato(table: GameTable, targetId: string): Promise<void> {
  const { gameId, link, reactions } = table;
  if (reactions.isThrowing) return;
  reactions.state.setState({ isAiming: false });
  if (!link.socket?.connected) return showTableError(table, 'Conecte-se para lançar o tomate.');

  reactions.isThrowing = true;
  const reply: unknown = await link.socket
    .timeout(ANSWER_TIMEOUT_MS)
    .emitWithAck('game:tomato', { gameId, targetId })
    .catch(() => null);
  reactions.isThrowing = false;
  if (!table.isOpen) return;

  const { ok, quantity, message } = asRecord(reply);
  if (ok === true) {
    const cooldownUntil = Date.now() + THROW_COOLDOWN_MS;
    reactions.state.setState({ tomatoCount: asFinite(quantity) ?? 0, cooldownUntil });
    return;
  }
  showTableError(table, asText(message) || 'Não foi possível confirmar o lançamento.');
  // It may have been thrown all the same.
  await loadOwnReactions(table);
}

/** From one player's portrait to another's. Who is not on screen is not hit. */
export function startTomatoFlight(
  { views, reactions }: GameTable,
  throwerId: string,
  targetId: string,
): void {
  const layer = measureInWindow(reactions.tomatoLayer.current);
  const thrower = measureInWindow(views.avatars.get(throwerId));
  const target = measureInWindow(views.avatars.get(targetId));
  if (!layer || !thrower || !target) return;
  const [from, to] = [thrower, target].map((portrait) => rectCenter(toLocalRect(portrait, layer)));
  reactions.lastNonce += 1;
  const tomato = { id: reactions.lastNonce, from, to };
  reactions.state.setState(({ tomatoes }) => ({ tomatoes: [...tomatoes, tomato] }));
}

export function forgetTomato({ reactions }: GameTable, id: number): void {
  reactions.state.setState(({ tomatoes }) => ({ tomatoes: tomatoes.filter((tomato) => tomato.id !== id) }));
}
