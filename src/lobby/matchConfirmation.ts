import { connectSocket, observeSocket } from '../services/socket';
import type { GameMode } from '../utils/gameModes';
import { asRecord, asText } from '../utils/readFields';
import { buildMatchAcceptPayload, collectDeviceAdmissionForPlay } from './deviceAdmission';

/** After a refusal in the player's name that was not made here: on another device, or by the service for a pause. */
export const REFUSED_ELSEWHERE_TEXT = 'Você saiu da partida antes do começo.';

const ACCEPT_TIMEOUT_MS = 15_000;
const DECLINE_TIMEOUT_MS = 10_000;

interface Refusal {
  ok: false;
  message: string;
  code?: string;
}
export type MatchAcceptResult = { ok: true; waiting: boolean } | Refusal;
export type MatchDeclineResult = { ok: true } | Refusal;

interface AcceptOptions {
  requiresDeviceAdmission: boolean;
  /** Reais. */
  betAmount: number;
  mode?: GameMode;
}

type Answer = ReturnType<typeof asRecord>;

interface Question<Result> {
  event: string;
  payload: { gameId: string };
  /** By event, what it means as an answer. */
  answers: Record<string, (answer: Answer) => Result>;
  timeoutMs: number;
  timedOut: Result;
}

/**
 * The first answer counts. One that names no game is meant for whoever waits. A line that drops may take the question
 * or its answer with it, so every new connection brings the question again.
 */
function ask<Result>(question: Question<Result>): Promise<Result> {
  const { event, payload, answers, timeoutMs, timedOut } = question;
  return new Promise((resolve) => {
    const settle = (result: Result) => {
      clearTimeout(timer);
      stop();
      resolve(result);
    };
    const handlers = Object.entries(answers).map(([name, read]) => {
      const handler = (received: unknown) => {
        const answer = asRecord(received);
        if (!answer.gameId || answer.gameId === payload.gameId) settle(read(answer));
      };
      return [name, handler] as const;
    });
    const timer = setTimeout(() => settle(timedOut), timeoutMs);
    const stop = observeSocket((socket) => {
      const send = () => socket.emit(event, payload);
      const listeners = [...handlers, ['connect', send] as const];
      listeners.forEach(([name, listener]) => socket.on(name, listener));
      if (socket.connected) send();
      return () => listeners.forEach(([name, listener]) => socket.off(name, listener));
    });
  });
}

const refusal =
  (fallback: string) =>
  ({ message, code }: Answer): Refusal => ({
    ok: false,
    message: asText(message) || fallback,
    code: asText(code),
  });

async function accept(gameId: string, options: AcceptOptions): Promise<MatchAcceptResult> {
  const { requiresDeviceAdmission, betAmount, mode = 'INDIVIDUAL_1V1' } = options;
  const socket = await connectSocket();
  const admission = requiresDeviceAdmission ? await collectDeviceAdmissionForPlay(mode, betAmount) : {};
  if (!socket.connected) return { ok: false, message: 'Sem conexão com o servidor. Tente novamente.' };
  return ask<MatchAcceptResult>({
    event: 'match:accept',
    payload: buildMatchAcceptPayload(gameId, admission),
    answers: {
      'match:accept:ack': ({ waiting }) => ({ ok: true, waiting: Boolean(waiting) }),
      'match:error': refusal('Não foi possível aceitar a partida.'),
    },
    timeoutMs: ACCEPT_TIMEOUT_MS,
    timedOut: { ok: false, message: 'Tempo esgotado ao confirmar. Tente novamente.' },
  });
}

const runningAccepts = new Map<string, Promise<MatchAcceptResult>>();

/** One at a time for each game: who asks meanwhile gets the same answer. */
export function emitMatchAccept(gameId: string, options: AcceptOptions): Promise<MatchAcceptResult> {
  const running = runningAccepts.get(gameId);
  if (running) return running;
  const started = accept(gameId, options).finally(() => runningAccepts.delete(gameId));
  runningAccepts.set(gameId, started);
  return started;
}

/** Refuses a proposal, or takes an acceptance back. */
export async function emitMatchDecline(gameId: string): Promise<MatchDeclineResult> {
  const declined = (): MatchDeclineResult => ({ ok: true });
  await connectSocket();
  return ask<MatchDeclineResult>({
    event: 'match:decline',
    payload: { gameId },
    answers: {
      'match:declined': declined,
      'match:cancelled': declined,
      'match:decline:error': refusal('Não foi possível cancelar o aceite.'),
      'game:found': () => ({ ok: false, message: 'A partida já começou.', code: 'ALREADY_STARTED' }),
    },
    timeoutMs: DECLINE_TIMEOUT_MS,
    timedOut: { ok: false, message: 'Tempo esgotado ao cancelar. Tente novamente.', code: 'TIMEOUT' },
  });
}
