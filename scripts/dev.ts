import { spawn } from 'node:child_process';
import { localSettings } from './buildWeb';
import { printWelcome, startLocalService } from './start';

const APP_PORT = 8081;

/** The backend, and the app from its sources: a change shows at once. */
async function develop(): Promise<void> {
  const { url } = await startLocalService();
  printWelcome(`http://localhost:${APP_PORT}`, url);
  const app = spawn('npx', ['expo', 'start', '--web', '--localhost', '--port', String(APP_PORT)], {
    stdio: 'inherit',
    env: { ...process.env, ...localSettings() },
  });
  app.on('exit', (code) => process.exit(code ?? 0));
}

void develop();
