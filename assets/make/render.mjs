/*
 * Turns SVG or HTML into PNG bytes by showing it in Chromium and taking a screenshot. `render`
 * wraps a drawing for `renderPage`, which starts the browser at its first call and keeps it in a
 * module variable. Later calls reuse it, with a fresh page each. Whoever draws must call
 * `closeBrowser` at the end.
 */
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from 'playwright-core';

const BROWSER_NAMES = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome'];

let browser;

/**
 * The CHROMIUM variable goes before PATH, and an earlier name in the list wins over a later one in
 * whatever folder.
 */
function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const places = BROWSER_NAMES.flatMap((name) => folders.map((folder) => join(folder, name)));
  const found = process.env.CHROMIUM ?? places.find(existsSync);
  if (!found) throw new Error('No Chromium on PATH. Set CHROMIUM to the path of a Chromium or Chrome.');
  return found;
}

/** Gives a PNG of what a page shows, with `scale` pixels a unit. */
export async function renderPage(html, { width, height }, scale) {
  browser ??= await chromium.launch({
    executablePath: findChromium(),
    args: ['--force-color-profile=srgb'],
  });
  const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor: scale });
  try {
    await page.setContent(`<body style="margin:0">${html}`);
    // Keeps clear ground transparent instead of white.
    return await page.screenshot({ omitBackground: true });
  } finally {
    await page.close();
  }
}

/** Draws `{ width, height, content }`, where `content` is SVG. */
export const render = ({ width, height, content }, scale) =>
  renderPage(
    `<svg width="${width}" height="${height}" style="display:block">${content}</svg>`,
    { width, height },
    scale,
  );

export async function closeBrowser() {
  await browser?.close();
  browser = undefined;
}
