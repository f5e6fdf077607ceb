import { Agent } from 'node:http';
import type { InternalAxiosRequestConfig } from 'axios';

const STEP_MS = 100;
const LIMIT_MS = 60_000;

function createGate() {
  let [open, block] = [() => {}, () => {}];
  const opened = new Promise<void>((resolve, reject) => {
    open = resolve;
    block = () => reject(new Error('Network Error'));
  });
  return { open, block, opened };
}

/** Notes every request that really leaves the launched client, and can keep what comes back on the way. */
export function tapWire() {
  const { default: axios } = require('axios') as typeof import('axios');
  const { httpClient } =
    require('../../src/services/http/httpClient') as typeof import('../../src/services/http/httpClient');
  const send = axios.getAdapter('http');
  const sent: string[] = [];
  const holds = new Map<string, { answered: () => void; released: Promise<void> }>();
  let underWay = 0;

  // A kept connection would collect the listeners of every launch.
  httpClient.defaults.httpAgent = new Agent();
  httpClient.defaults.adapter = async (request: InternalAxiosRequestConfig) => {
    const path = request.url ?? '';
    sent.push(`${request.method?.toUpperCase()} ${path}`);
    const hold = holds.get(path);
    holds.delete(path);
    underWay += 1;
    try {
      return await send(request);
    } finally {
      underWay -= 1;
      hold?.answered();
      await hold?.released;
    }
  };

  /** For the next request to the path: `answered` settles when the server has done its part. The reply can be lost. */
  const holdReply = (path: string) => {
    const answer = createGate();
    const way = createGate();
    holds.set(path, { answered: answer.open, released: way.opened });
    return { answered: answer.opened, release: way.open, lose: way.block };
  };

  /** Winds the app's clock until something has come about; a request that is under way does not age. */
  const until = async (hasHappened: () => unknown) => {
    for (let passedMs = 0; !hasHappened();) {
      if (passedMs > LIMIT_MS) throw new Error(`Waited in vain: ${hasHappened}`);
      if (underWay === 0) {
        await jest.advanceTimersByTimeAsync(STEP_MS);
        passedMs += STEP_MS;
      }
      await new Promise((resolve) => setImmediate(resolve));
    }
  };

  return { sent, holdReply, until };
}
