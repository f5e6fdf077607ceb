import type { BrowserContext, Page } from 'playwright-core';

/** A busy machine takes its time, which is no fault: only what never comes about ends a wait. */
export const WAIT_LIMIT_MS = 60_000;
/** What the server has not answered by then it never will: a test has cut or silenced the line. */
const ANSWER_LIMIT_MS = 5000;
const STEP_MS = 250;

/** Pictures, fonts and sounds come when they come. */
const AWAITED = new Set(['document', 'script', 'xhr', 'fetch']);

/** Of the socket's packets: an event that wants an answer; such an answer, or the one to a new connection. */
const QUESTION = /^42(\d+)/;
const ANSWER = /^4(?:3(\d+)|[04])/;
const CONNECTION = 'connection';

/** What each page has asked the server, and when. */
const unanswered = new WeakMap<Page, Map<unknown, number>>();

function watchPage(page: Page): void {
  const asked = new Map<unknown, number>();
  unanswered.set(page, asked);
  const ask = (question: unknown) => asked.set(question, Date.now());
  page.on('request', (request) => {
    // Nobody waits any more for what the page before has asked.
    if (request.isNavigationRequest()) asked.clear();
    if (AWAITED.has(request.resourceType())) ask(request);
  });
  page.on('requestfinished', (request) => asked.delete(request));
  page.on('requestfailed', (request) => asked.delete(request));
  page.on('websocket', (socket) => {
    ask(CONNECTION);
    socket.on('framesent', ({ payload }) => {
      const question = QUESTION.exec(String(payload));
      if (question) ask(question[1]);
    });
    socket.on('framereceived', ({ payload }) => {
      const answer = ANSWER.exec(String(payload));
      if (answer) asked.delete(answer[1] ?? CONNECTION);
    });
    socket.on('close', () => {
      for (const question of asked.keys()) if (typeof question === 'string') asked.delete(question);
    });
  });
}

export const watchAnswers = (context: BrowserContext) => context.on('page', watchPage);

/** Whether the page, or another tab of its browser, will soon get an answer. */
export function isWaiting(page: Page): boolean {
  const since = Date.now() - ANSWER_LIMIT_MS;
  const times = page
    .context()
    .pages()
    .flatMap((each) => [...(unanswered.get(each)?.values() ?? [])]);
  return times.some((askedAt) => askedAt > since);
}

const rest = () => new Promise((resolve) => setTimeout(resolve, 10));

/**
 * Lets a moment pass for a page, in no time. While the page waits for the server its clock keeps to the real time:
 * the limits for an answer would pass before any answer can come.
 */
export async function hurry(page: Page): Promise<number> {
  if (isWaiting(page)) return rest().then(() => 0);
  await page.clock.fastForward(STEP_MS);
  return STEP_MS;
}

/** The page's time passes only as the test lets it: what has to fall into one moment does, on a busy machine too. */
export async function stopClock(page: Page): Promise<void> {
  const now = await page.evaluate(() => Date.now());
  await page.clock.pauseAt(now + ANSWER_LIMIT_MS);
}

/** Hurries a page until something has come about. A limit of its own counts what the page was hurried by. */
export async function hurryUntil(
  page: Page,
  isSo: () => Promise<boolean>,
  limitMs = Infinity,
): Promise<void> {
  const until = Date.now() + WAIT_LIMIT_MS;
  for (let passedMs = 0; !(await isSo()); passedMs += await hurry(page))
    if (passedMs > limitMs || Date.now() > until) throw new Error(`Waited in vain: ${isSo}`);
}
