import { connect } from 'node:net';
import { settings } from '../../backend/settings';

const LIMIT_MS = 120_000;
const CHECK_EVERY_MS = 500;

const isTaken = () =>
  new Promise<boolean>((resolve) => {
    const probe = connect(settings.port, '127.0.0.1');
    const answer = (taken: boolean) => {
      probe.destroy();
      resolve(taken);
    };
    probe.on('connect', () => answer(true)).on('error', () => answer(false));
  });

/** Pages from this machine always open their socket on one port, so browser runs take turns. */
export async function waitForAppPort(): Promise<void> {
  const until = Date.now() + LIMIT_MS;
  for (let told = false; await isTaken(); told = true) {
    if (!told) console.log(`Port ${settings.port} is taken, by the running app or by other tests: waiting…`);
    if (Date.now() > until)
      throw new Error(`Port ${settings.port} stayed taken. Stop what uses it and try again.`);
    await new Promise((resolve) => setTimeout(resolve, CHECK_EVERY_MS));
  }
}
