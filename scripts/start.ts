import { existsSync } from 'node:fs';
import { BUILT_WEB_APP, startBackend, type Backend } from '../backend/startBackend';
import { DEMO_PLAYERS } from '../backend/accounts/demoPlayers';
import { WELCOME } from '../backend/announcements/houseAnnouncements';
import { INBOX_PATH } from '../backend/inboxPage/inboxPage';
import { settings } from '../backend/settings';
import { buildWebApp } from './buildWeb';
import { webPushKeys } from './webPushKeys';

export async function startLocalService(): Promise<Backend> {
  try {
    return await startBackend({ hasSeason: true, webPushKeys: webPushKeys() });
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    console.error(
      `Port ${settings.port} is taken: is Pedravox running already? Stop what uses it and try again.`,
    );
    return process.exit(1);
  }
}

export function printWelcome(appAddress: string, backendAddress: string): void {
  const accounts = DEMO_PLAYERS.map(({ email, phone }) =>
    email ? `    ${email}` : `    or by a text message to ${phone}`,
  ).join('\n');
  console.log(`
  Pedravox runs.

  Open      ${appAddress}
  Sign in   with the password ${settings.demoPassword} as
${accounts}
  Inbox     ${backendAddress}${INBOX_PATH}   (texts, e-mails, a seat at a table)

  Ctrl+C stops it; everything is new at the next start.
`);
}

async function start(): Promise<void> {
  const isFirstStart = !existsSync(BUILT_WEB_APP);
  buildWebApp();
  const backend = await startLocalService();
  if (isFirstStart) backend.service.announcements.publish(WELCOME);
  printWelcome(backend.url, backend.url);
}

if (require.main === module) void start();
