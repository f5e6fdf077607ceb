import { PushActivationError } from '../activationOutcome';
import { withTimeout } from './withTimeout';

const SCRIPT = '/push-sw.js';
const SCOPE = '/';
const READY_TIMEOUT_MS = 12_000;
const ANSWER_TIMEOUT_MS = 5000;

export const findPushWorker = async (): Promise<ServiceWorkerRegistration | undefined> =>
  navigator.serviceWorker.getRegistration(SCOPE);

/** Hears the service's calls while no page of the app is open. */
export async function startPushWorker(): Promise<ServiceWorkerRegistration> {
  const known = await findPushWorker();
  const script = (known?.active ?? known?.waiting ?? known?.installing)?.scriptURL;
  if (script && new URL(script).pathname !== SCRIPT)
    throw new PushActivationError(
      'Já existe outro Service Worker. A integração precisa ser revisada.',
      'service_worker_unavailable',
    );
  await navigator.serviceWorker.register(SCRIPT, { scope: SCOPE, updateViaCache: 'none' });
  return withTimeout(navigator.serviceWorker.ready, READY_TIMEOUT_MS);
}

/** For whom the worker shows what arrives; null for nobody. Rejects when it does not confirm. */
export async function bindPushWorker(
  worker: ServiceWorkerRegistration,
  userId: string | null,
): Promise<void> {
  const { port1, port2 } = new MessageChannel();
  const answer = new Promise((resolve) => (port1.onmessage = resolve));
  worker.active?.postMessage({ type: 'PUSH_BINDING', userId, enabled: userId !== null }, [port2]);
  await withTimeout(answer, ANSWER_TIMEOUT_MS).finally(() => port1.close());
}
