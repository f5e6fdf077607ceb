import { PushActivationError } from '../activationOutcome';

/** Stops the waiting, not the work: a player who takes long over the system's question is registered later. */
export function withTimeout<Result>(work: Promise<Result>, limitMs: number): Promise<Result> {
  return new Promise((resolve, reject) => {
    const giveUp = () =>
      reject(new PushActivationError('Não foi possível ativar as notificações agora.', 'timeout'));
    const timer = setTimeout(giveUp, limitMs);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
