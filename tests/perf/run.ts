import { startBackend } from '../../backend/startBackend';
import { buildWebApp } from '../../scripts/buildWeb';
import { APP_URL, launchBrowser } from '../helpers/chromium';
import { measureReunions } from '../matches/measureReunions';
import { buildEmptyApp } from './buildEmptyApp';
import { compareFirstTexts, type FirstText } from './firstText';
import { watchLobbyMinute } from './lobbyMinute';
import { serveFolder } from './serveFolder';
import { measureTable } from './table';

const GOAL = 1.3;

const describe = ({ ms, scriptBytes }: FirstText) =>
  `${Math.round(ms)} ms with ${Math.round(scriptBytes / 1024)} KB of scripts`;

const percent = (share: number) => (100 * share).toFixed(1);

async function run(): Promise<void> {
  buildWebApp();
  const emptyFolder = buildEmptyApp();
  const backend = await startBackend({ port: 0 });
  const empty = await serveFolder(emptyFolder);
  const browser = await launchBrowser(backend);

  const [app, least] = await compareFirstTexts(browser, [APP_URL, empty.url]);
  const ratio = app.ms / least.ms;
  console.log(`First text (360 × 740, processor 4 times slower, 1.6 Mbit/s, median of 5)
  Pedravox   ${describe(app)}
  Empty app  ${describe(least)}
  Ratio      ${ratio.toFixed(2)}, goal at most ${GOAL}`);

  const { stateMs, entryMs, slowDragFrames, slowFlightFrames } = await measureTable(browser, backend);
  console.log(`The table (360 × 740, processor 4 times slower)
  New state until drawn, board nearly full   ${Math.round(stateMs)} ms, goal 50
  Frames over 25 ms while a tile is dragged  ${percent(slowDragFrames)} %, goal 5
  Frames over 25 ms during 20 flights        ${percent(slowFlightFrames)} %, goal 5
  Into a match, until felt and hand show     ${Math.round(entryMs)} ms, goal 300`);

  const { requests, renders } = await watchLobbyMinute(browser, backend);
  const asked = [...requests].map(([address, times]) => `\n  ${String(times).padStart(3)}  ${address}`);
  console.log(`An idle minute in the lobby: ${renders} renders, and these requests${asked.join('')}`);

  await browser.close();
  await empty.close();
  await backend.close();

  const { medianMs, breaks } = await measureReunions();
  console.log(`After a connection closed for 1 to 3 s, until both players agree again
  Median of ${breaks}  ${Math.round(medianMs)} ms, goal 1500`);
}

void run();
