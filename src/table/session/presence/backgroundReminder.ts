import { cancelLocalNotification, scheduleLocalNotification } from '../../../platform/localNotifications';
import { counted } from '../../../utils/counted';

const REMINDER_ID = 'pedravox-game-background-reminder';
const DELAY_SECONDS = 5;

export function formatDisconnectGraceLabel(graceSeconds: number): string {
  const seconds = Math.max(1, Math.ceil(graceSeconds));
  return seconds < 60
    ? counted(seconds, 'segundo', 'segundos')
    : counted(Math.ceil(seconds / 60), 'minuto', 'minutos');
}

let last: Promise<void> = Promise.resolve();

/** One after the other: a player who is back at once must not be reminded by what was still being scheduled. */
function inTurn(step: () => Promise<void>): void {
  last = last.then(step).catch(() => undefined);
}

/** Calls the player back to a match that can be lost by absence. */
export function scheduleGameBackgroundReminder(graceSeconds: number, stake: number): void {
  const match = stake > 0 ? 'Sua partida valendo dinheiro' : 'Sua partida do torneio';
  const grace = formatDisconnectGraceLabel(graceSeconds);
  inTurn(() =>
    scheduleLocalNotification({
      id: REMINDER_ID,
      title: 'Pedravox',
      body: `${match} continua! Volte em até ${grace} pra não perder por W.O.`,
      delaySeconds: DELAY_SECONDS,
    }),
  );
}

export const cancelGameBackgroundReminder = (): void => inTurn(() => cancelLocalNotification(REMINDER_ID));
