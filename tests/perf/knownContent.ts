import { setTimeout as wait } from 'node:timers/promises';
import type { Browser, Page } from 'playwright-core';
import type { Backend } from '../../backend/startBackend';
import { median } from './median';
import { signInRegular } from './signIn';
import { newPhonePage, slowDown, slowLine } from './tablePage';

const VISITS = 3;
const LEAST_LINES = 3;
/** All answers have come by then. */
const SETTLING_MS = 3000;

interface Screen {
  name: string;
  /** The taps that lead there from the lobby. */
  taps: readonly (string | RegExp)[];
  /** What the service has told: what allows or forbids something is asked anew each time, and may come later. */
  told: RegExp;
}

const SCREENS: readonly Screen[] = [
  { name: 'the profile', taps: [/^Perfil$/], told: /^\d+%?$|^#\d|pontos|pts/ },
  { name: 'the wallet', taps: ['Carteira'], told: /^[+-]?\s?R\$|via Pix|Partida|\d\d\/\d\d/ },
  { name: 'the club', taps: [/^Perfil$/, 'Meu Clube'], told: /\d%|partidas/ },
];

/** Runs in the page: the lines that can be read there. */
const readLines = () => document.body.innerText.split('\n').filter((line) => line.trim() !== '');

/** Runs in the page: how long after the next tap all these lines stand there. */
const timeLines = (lines: string[]) =>
  new Promise<number>((resolve) =>
    addEventListener(
      'pointerdown',
      () => {
        const start = performance.now();
        const look = () => {
          const text = document.body.innerText;
          if (lines.every((line) => text.includes(line))) resolve(performance.now() - start);
          else requestAnimationFrame(look);
        };
        requestAnimationFrame(look);
      },
      { once: true, capture: true },
    ),
  );

const tap = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).first().click();

async function timeScreen(page: Page, { name, taps, told }: Screen): Promise<number> {
  const openLast = async <Result>(during: () => Promise<Result>) => {
    for (const way of taps.slice(0, -1)) await tap(page, way);
    if (taps.length > 1) await wait(SETTLING_MS);
    const result = during();
    await page.evaluate(() => true);
    await tap(page, taps[taps.length - 1]);
    return result;
  };
  const goHome = async () => {
    await wait(SETTLING_MS);
    const lines = await page.evaluate(readLines);
    await tap(page, 'Início');
    await wait(SETTLING_MS / 3);
    return lines;
  };

  const visits: string[][] = [];
  for (let visit = 0; visit < 2; visit += 1) {
    await openLast(async () => undefined);
    visits.push(await goHome());
  }
  // What changes by itself, such as a countdown, was not known.
  const known = visits[0].filter((line) => visits[1].includes(line) && told.test(line));
  if (known.length < LEAST_LINES) throw new Error(`Little is told in ${name}: ${known.join(' | ')}`);

  const times: number[] = [];
  for (let visit = 0; visit < VISITS; visit += 1) {
    times.push(await openLast(() => page.evaluate(timeLines, known)));
    await goHome();
  }
  return median(times);
}

/** How long after the tap a screen shows what it has shown before, on a phone's processor and a slow line. */
export async function timeKnownContent(
  browser: Browser,
  backend: Backend,
): Promise<{ name: string; ms: number }[]> {
  backend.service.queue.sendHouse(false);
  const page = await newPhonePage(browser);
  await signInRegular(page);
  await slowDown(page);
  await slowLine(page);
  const found: { name: string; ms: number }[] = [];
  for (const screen of SCREENS) found.push({ name: screen.name, ms: await timeScreen(page, screen) });
  await page.context().close();
  backend.service.queue.sendHouse(true);
  return found;
}
