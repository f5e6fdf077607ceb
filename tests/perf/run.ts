import { startBackend } from '../../backend/startBackend';
import { buildWebApp } from '../../scripts/buildWeb';
import { waitForAppPort } from '../helpers/appPort';
import { launchBrowser } from '../helpers/chromium';
import { buildEmptyApp } from './buildEmptyApp';
import { compareFirstTexts, type FirstText } from './firstText';
import { serveFolder } from './serveFolder';

const GOAL = 1.3;

const describe = ({ ms, scriptBytes }: FirstText) =>
  `${Math.round(ms)} ms with ${Math.round(scriptBytes / 1024)} KB of scripts`;

async function run(): Promise<void> {
  buildWebApp();
  const emptyFolder = buildEmptyApp();
  await waitForAppPort();
  const backend = await startBackend();
  const empty = await serveFolder(emptyFolder);
  const browser = await launchBrowser();

  const [app, least] = await compareFirstTexts(browser, [backend.url, empty.url]);
  const ratio = app.ms / least.ms;
  console.log(`First text (360 × 740, processor 4 times slower, 1.6 Mbit/s, median of 5)
  Pedravox   ${describe(app)}
  Empty app  ${describe(least)}
  Ratio      ${ratio.toFixed(2)}, goal at most ${GOAL}`);

  await browser.close();
  await empty.close();
  await backend.close();
}

void run();
