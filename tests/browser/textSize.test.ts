import type { Locator, Page } from 'playwright-core';
import { runApp, type RunningApp } from './openApp';

const NARROW = { viewport: { width: 320, height: 568 } };

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

/** As the browser's own setting does, which is 16 where nobody has changed it. */
const readAt = (page: Page, size: number) => page.addStyleTag({ content: `html { font-size: ${size}px }` });

const fontSize = (text: Locator) =>
  text.evaluate((element) => Number.parseFloat(getComputedStyle(element).fontSize));

test('what there is to read grows with the size of the page, up to a limit', async () => {
  const { page } = await app.visitAs('Ana');
  const link = page.getByText('Como jogar', { exact: true });
  const linkSize = await fontSize(link);
  await link.click();
  const rule = page.getByText('Última peça na mesa sem combinação especial.');
  const drawnSize = await fontSize(rule);
  for (const [size, growth] of [
    [20, 1.25],
    [40, 1.4],
    [12, 1],
  ]) {
    await readAt(page, size);
    expect(await fontSize(rule)).toBeCloseTo(drawnSize * growth);
    expect(await fontSize(link.first())).toBe(linkSize);
  }
});

test('large letters are not cut off on a narrow phone', async () => {
  const page = await app.visit('/criar-conta', NARROW);
  await readAt(page, 22);
  const tooWide = await page.getByRole('textbox').evaluateAll((fields) => {
    const pen = document.createElement('canvas').getContext('2d')!;
    return (fields as HTMLInputElement[]).flatMap(({ placeholder, clientWidth }, index) => {
      const { fontWeight, fontSize, fontFamily } = getComputedStyle(fields[index]);
      pen.font = `${fontWeight} ${fontSize} ${fontFamily}`;
      return pen.measureText(placeholder).width > clientWidth ? placeholder : [];
    });
  });
  expect(tooWide).toEqual([]);
});
