import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from 'playwright-core';
import { newPhonePage, slowDown } from './tablePage';

/** The page before and after a change, as HTML. */
export interface PageChange {
  before: string;
  after: string;
}

/** Runs in the page. Each element keeps its number, so that it is known again in a later copy. */
export function copyPage(): string {
  const counter = window as unknown as { elements?: number };
  for (const element of document.querySelectorAll('#root:not([data-number]), #root :not([data-number])')) {
    counter.elements = (counter.elements ?? 0) + 1;
    element.setAttribute('data-number', String(counter.elements));
  }
  return document.getElementById('root')!.outerHTML;
}

/** Runs in the page. Most rules were added by scripts, and stand in no file. */
export const copyStyles = (): string =>
  [...document.styleSheets]
    .flatMap(({ cssRules }) => [...cssRules])
    .map(({ cssText }) => cssText)
    .join('\n');

/** Runs in the plain page: brings about a change by DOM calls alone. Gives the ms until it is drawn. */
async function changePage({ before, after }: PageChange): Promise<number> {
  const parse = (html: string) => new DOMParser().parseFromString(html, 'text/html').getElementById('root')!;
  document.getElementById('root')!.replaceWith(document.importNode(parse(before), true));
  const wanted = parse(after);
  const numberOf = (node: Node) => (node instanceof Element ? node.getAttribute('data-number') : null);
  const steps: (() => void)[] = [];

  const findSame = (parent: Element, node: Node, index: number): Node | undefined => {
    const number = numberOf(node);
    if (number) return [...parent.children].find((child) => numberOf(child) === number);
    const there = parent.childNodes[index];
    return there instanceof Text ? there : undefined;
  };
  const compare = (now: Element, next: Element): void => {
    for (const { name, value } of next.attributes)
      if (now.getAttribute(name) !== value) steps.push(() => now.setAttribute(name, value));
    for (const { name } of now.attributes)
      if (!next.hasAttribute(name)) steps.push(() => now.removeAttribute(name));

    const sources = [...next.childNodes];
    const children = sources.map((source, index) => findSame(now, source, index));
    for (const child of now.childNodes) if (!children.includes(child)) steps.push(() => child.remove());
    for (let index = sources.length - 1; index >= 0; index -= 1) {
      const source = sources[index];
      const child = children[index];
      if (!child)
        steps.push(() => {
          children[index] = document.importNode(source, true);
          now.insertBefore(children[index]!, children[index + 1] ?? null);
        });
      else if (child instanceof Element) compare(child, source as Element);
      else if (child.nodeValue !== source.nodeValue)
        steps.push(() => void (child.nodeValue = source.nodeValue));
    }
  };
  compare(document.getElementById('root')!, wanted);

  // As in the app, no picture has to be fetched.
  const pictures = [...wanted.querySelectorAll('img')].map(({ src }) => {
    const picture = new Image();
    picture.src = src;
    return picture.decode().catch(() => undefined);
  });
  await Promise.all(pictures);
  const pass = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
  await pass(100 + Math.random() * 20);

  const startedAt = performance.now();
  steps.forEach((step) => step());
  const flight = document.querySelector('[data-testid="tile-flight-overlay"] > *');
  flight?.animate([{ translate: '0 -200px' }, { translate: '0 0' }], 250);
  return new Promise((resolve) => {
    requestAnimationFrame(() => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => resolve(performance.now() - startedAt);
      port2.postMessage(null);
    });
  });
}

/** A page with the app's looks, and no script. */
export interface PlainPage {
  time: (change: PageChange) => Promise<number>;
  close: () => Promise<void>;
}

export async function openPlainPage(browser: Browser, styles: string): Promise<PlainPage> {
  const page = await newPhonePage(browser);
  const head = `<meta name="viewport" content="width=device-width"><style>${styles}</style>`;
  const body = `<!doctype html>${head}<div id="root"></div>`;
  await page.route('**/plain', (route) => route.fulfill({ contentType: 'text/html', body }));
  await page.goto('/plain');
  await slowDown(page);
  await wait(500);
  return { time: (change) => page.evaluate(changePage, change), close: () => page.context().close() };
}
