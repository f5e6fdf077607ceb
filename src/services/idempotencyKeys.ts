import { randomUuid } from '../platform/randomSource';

/** A key that stays with one piece of content while it is retried. */
export interface ContentKey {
  fingerprint: string;
  key: string;
}

/** The prefix tells keys apart that a device without random ids has made. */
export const createIdempotencyKey = (prefix = 'idemp'): string =>
  randomUuid() ?? `${prefix}-${Date.now()}-${Math.random().toString(36).slice(2, 12)}`;

export const keyForContent = (
  previous: ContentKey | null | undefined,
  fingerprint: string,
  makeKey: () => string = createIdempotencyKey,
): ContentKey =>
  previous && previous.fingerprint === fingerprint ? previous : { fingerprint, key: makeKey() };

/** Sends one thing after the other, each under a key of its own. What has failed keeps its key until something else is sent. */
export function openKeyedSender() {
  let pending: ContentKey | null = null;
  return async <Reply>(content: unknown, send: (key: string) => Promise<Reply>): Promise<Reply> => {
    pending = keyForContent(pending, JSON.stringify(content));
    const reply = await send(pending.key);
    pending = null;
    return reply;
  };
}

export type KeyedSender = ReturnType<typeof openKeyedSender>;
