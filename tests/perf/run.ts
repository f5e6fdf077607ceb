import { startBackend } from '../../backend/startBackend';
import { buildWebApp } from '../../scripts/buildWeb';
import { APP_URL, launchBrowser } from '../helpers/chromium';
import { measureReunions } from '../matches/measureReunions';
import { buildEmptyApp } from './buildEmptyApp';
import { scrollBusyChat } from './busyChat';
import { drawTable } from './drawTable';
import { compareFirstTexts, type FirstText } from './firstText';
import { judge, missedGoals } from './goals';
import { timeKnownContent } from './knownContent';
import { watchLayoutShifts } from './layoutShifts';
import { watchLobbyMinute } from './lobbyMinute';
import { LONG_LISTS } from './longLists';
import { scrollLists } from './scrollLists';
import { serveFolder } from './serveFolder';
import { timeTable, type Pace } from './timeTable';

const describeText = ({ ms, scriptBytes }: FirstText) =>
  `${Math.round(ms)} ms with ${Math.round(scriptBytes / 1024)} KB of scripts`;

const describePace = ({ appMs, plainMs }: Pace) =>
  `${Math.round(appMs)} ms, without React ${Math.round(plainMs)} ms`;

const ratio = ({ appMs, plainMs }: Pace) => appMs / plainMs;

async function run(): Promise<void> {
  buildWebApp();
  const emptyFolder = buildEmptyApp();
  const backend = await startBackend({ port: 0 });
  const empty = await serveFolder(emptyFolder);
  const browser = await launchBrowser(backend);

  const [app, least] = await compareFirstTexts(browser, [APP_URL, empty.url]);
  console.log(`First text (360 × 740, processor 4 times slower, 1.6 Mbit/s, median of 5)
  Pedravox   ${describeText(app)}
  Empty app  ${describeText(least)}
${judge('Pedravox to the empty app', app.ms / least.ms, { goal: 1.3, digits: 2 })}`);

  const drawn = await drawTable(browser, backend);
  console.log(`Components that React draws at the table
${judge('When it first shows', drawn.first, { goal: 320 })}
${judge('Once more right after that', drawn.second, { goal: 20 })}
${judge('From a new state until its tile is there, median', drawn.untilNewTile, { goal: 100 })}`);

  const { state, entry, slowDragFrames, slowFlightFrames } = await timeTable(browser, backend, drawn);
  const frames = { goal: 5, digits: 1, unit: ' %' };
  console.log(`The table (360 × 740, processor 4 times slower, medians)
  New state until drawn, board nearly full   ${describePace(state)}
  Into a match, until felt and hand show     ${describePace(entry)}
${judge('New state to the same changes without React', ratio(state), { goal: 2, digits: 2 })}
${judge('Into a match to the whole table without React', ratio(entry), { goal: 10, digits: 1 })}
${judge('Frames over 25 ms during 20 flights', 100 * slowFlightFrames, frames)}
${judge('Frames over 25 ms while a tile is dragged', 100 * slowDragFrames, frames)}`);

  const { requests, renders } = await watchLobbyMinute(browser, backend);
  const asked = [...requests].map(([address, times]) => `\n  ${String(times).padStart(3)}  ${address}`);
  console.log(`An idle minute in the lobby: ${renders} renders, and these requests${asked.join('')}`);

  const scrolled = await scrollLists(browser, backend, LONG_LISTS);
  scrolled.push({
    name: 'a chat with ten messages a second',
    slowFrames: await scrollBusyChat(browser, backend),
  });
  const lists = scrolled.map(({ name, slowFrames }) =>
    judge(`Frames over 25 ms in ${name}`, 100 * slowFrames, frames),
  );
  console.log(`Long lists under a thumb (360 × 740, processor 4 times slower)\n${lists.join('\n')}`);

  const known = await timeKnownContent(browser, backend);
  const again = known.map(({ name, ms }) =>
    judge(`What is known of ${name}`, ms, { goal: 300, unit: ' ms' }),
  );
  console.log(`A screen opened again (processor 4 times slower, answers after 400 ms)\n${again.join('\n')}`);

  const moves = (await watchLayoutShifts(browser, backend)).map(({ address, score, moved }) =>
    [judge(address, score, { goal: 0.02, digits: 3 }), ...(score > 0.02 ? moved : [])].join('\n      '),
  );
  console.log(`What moves by itself, as the browser measures it (360 × 740, answers after 400 ms)
${moves.join('\n')}`);

  await browser.close();
  await empty.close();
  await backend.close();

  const { medianMs, breaks } = await measureReunions();
  console.log(`After a connection closed for 1 to 3 s
${judge(`Until both players agree again, median of ${breaks}`, medianMs, { goal: 1500, unit: ' ms' })}`);

  const missed = missedGoals();
  if (missed.length === 0) return;
  console.error(`Missed: ${missed.join('; ')}`);
  process.exitCode = 1;
}

void run();
