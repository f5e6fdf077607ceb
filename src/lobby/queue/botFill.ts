/*
 * Asks the server to fill a free seat with the computer and follows the request to its end.
 * acceptAiOffer moves the phase on, waits for admission to the queue and sends the message;
 * followBotFill takes the answer and starts the wait for the match. Timers are not cancelled: each
 * holds a check from followPhase and does nothing once the search or the step has changed.
 */
import { getSocket } from '../../services/socket';
import { toast } from '../../store/toast.store';
import { asText, type asRecord } from '../../utils/readFields';
import { nextFreeQueueBotPhase } from '../model/freeQueueBot';
import { changeSearch, currentSearch, followSearch } from '../searchControl';
import { retryJoin } from './joinQueue';
import { useSearchStore } from './search.store';
import { syncSearch } from './syncSearch';

const ADMISSION_TIMEOUT_MS = 8000;
const REPLY_TIMEOUT_MS = 20_000;
const MATCH_TIMEOUT_MS = 45_000;

/**
 * An accepted answer may come without a code, which is why undefined is in the list.
 */
const TAKEN = [undefined, 'PREPARING', 'MATCH_STARTED', 'ALREADY_REQUESTED'];

/** Rises with every step: the same phase may come again. */
let steps = 0;

/**
 * The count rises even without a search, so checks taken earlier go stale either way.
 */
function step(event: Parameters<typeof nextFreeQueueBotPhase>[1]): void {
  const search = currentSearch();
  steps += 1;
  if (search) changeSearch({ botPhase: nextFreeQueueBotPhase(search.botPhase, event) });
}

/** Whether the search still stands at the phase of this moment. */
function followPhase(): () => boolean {
  const goesOn = followSearch();
  const taken = steps;
  return () => goesOn() && steps === taken;
}

/** Waits until the server has the player in its queue; false when it takes too long. */
async function ensureQueueReadyBeforeBotFill(): Promise<boolean> {
  const isAdmitted = () => currentSearch()?.isAdmitted === true;
  if (isAdmitted()) return true;
  // A search with an error needs a new join request; otherwise the server's queue is looked at, in
  // case the admission was missed.
  void (currentSearch()?.error ? retryJoin() : syncSearch());
  return new Promise((resolve) => {
    const settle = (admitted: boolean) => {
      clearTimeout(timer);
      unsubscribe();
      resolve(admitted);
    };
    const timer = setTimeout(() => settle(false), ADMISSION_TIMEOUT_MS);
    const unsubscribe = useSearchStore.subscribe(() => {
      // A search that ends also settles the wait, with false, instead of leaving it to the
      // timeout.
      if (isAdmitted() || !currentSearch()) settle(isAdmitted());
    });
  });
}

/** The search goes on meanwhile, and people come first. */
export async function acceptAiOffer(): Promise<void> {
  if (currentSearch()?.botPhase !== 'waiting_human') return;
  step('request');
  // Must be taken after the step above, or that step would make the check stale at once.
  const isWaiting = followPhase();
  const fail = (message: string) => {
    if (!isWaiting()) return;
    step('fail');
    toast.error(message);
  };
  if (!(await ensureQueueReadyBeforeBotFill()))
    return fail('Ainda não entramos na fila. Toque em tentar novamente ou aguarde.');
  // The search may have been cancelled or replaced during the wait.
  if (!isWaiting()) return;
  const socket = getSocket();
  if (!socket?.connected) return fail('Conexão ainda não está pronta. Tente novamente.');
  socket.emit('queue:fill-with-bot');
  setTimeout(() => fail('A solicitação contra a IA demorou demais. Tente novamente.'), REPLY_TIMEOUT_MS);
}

function awaitMatch(): void {
  const isPreparing = followPhase();
  setTimeout(() => {
    if (!isPreparing()) return;
    changeSearch({ botPhase: 'waiting_human' });
    toast.warning(
      'A partida contra a IA demorou mais que o esperado. Você pode tentar de novo ou continuar aguardando um jogador.',
    );
  }, MATCH_TIMEOUT_MS);
}

/** The server's word on the request. */
export function followBotFill({ ok, code, message }: ReturnType<typeof asRecord>): void {
  const phase = currentSearch()?.botPhase ?? 'waiting_human';
  if (phase === 'waiting_human') return;
  const isTaken = ok === true && TAKEN.includes(asText(code));
  // Only a pending request moves the phase. While preparing, a late refusal is just told.
  if (phase === 'requesting') step(isTaken ? 'ok' : 'fail');
  if (isTaken) {
    if (phase === 'requesting') awaitMatch();
    return;
  }
  if (code === 'STILL_WAITING')
    toast.warning(asText(message) || 'Ainda não foi possível montar a partida contra a IA.');
  else toast.error(asText(message) || 'Não foi possível jogar contra a IA agora.');
}
