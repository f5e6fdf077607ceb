import type { Page } from 'playwright-core';

/** Notes all that leaves a page and all that its sockets bring in, as one line of text each. */
export function recordTraffic(page: Page): string[] {
  const lines: string[] = [];
  page.on('request', (request) => {
    const { authorization = '' } = request.headers();
    lines.push([request.method(), request.url(), authorization, request.postData()].join(' '));
  });
  page.on('websocket', (socket) => {
    socket.on('framesent', ({ payload }) => lines.push(`sent ${payload}`));
    socket.on('framereceived', ({ payload }) => lines.push(`received ${payload}`));
  });
  return lines;
}
