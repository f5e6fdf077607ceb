import { getItem, removeItem, setItem } from '../platform/storage';
import { httpStatus, mayHaveActed } from './apiErrors';

/** Something that is paid for and has gone out, until its outcome is known: the service may have done it without an answer. */
export interface Attempt {
  /** The same again goes out under it, and counts once. */
  key: string;
}

/** Who has lost the session or asks too often is sent away before anybody looks whether an earlier try has worked. */
export const isAboutAttempt = (failure: unknown): boolean =>
  !mayHaveActed(failure) && ![undefined, 401, 429].includes(httpStatus(failure));

/** They outlast the dialog, the page and the app, and other tabs of the browser know them too. */
export function keptAttempts<Kind extends Attempt>(subject: 'purchases' | 'withdrawals') {
  const placeOf = (playerId: string) => `@pedravox_${subject}_${playerId}` as const;
  /** What the device had no room for. */
  const unstored = new Map<string, readonly Kind[]>();

  async function open(playerId: string): Promise<readonly Kind[]> {
    const known = unstored.get(playerId);
    if (known) return known;
    try {
      return JSON.parse((await getItem(placeOf(playerId))) ?? '[]') as Kind[];
    } catch {
      return [];
    }
  }

  async function keep(playerId: string, attempts: readonly Kind[]): Promise<void> {
    const place = placeOf(playerId);
    try {
      await (attempts.length > 0 ? setItem(place, JSON.stringify(attempts)) : removeItem(place));
      unstored.delete(playerId);
    } catch {
      unstored.set(playerId, attempts);
    }
  }

  return {
    open,
    /** Kept before it goes out: a page that is closed meanwhile still knows of it. Gives the earlier one of the same. */
    async begin(playerId: string, attempt: Kind, isSame: (earlier: Kind) => boolean): Promise<Kind> {
      const attempts = await open(playerId);
      const earlier = attempts.find(isSame);
      if (earlier) return earlier;
      await keep(playerId, [...attempts, attempt]);
      return attempt;
    },
    async end(playerId: string, { key }: Attempt): Promise<void> {
      const others = (await open(playerId)).filter((attempt) => attempt.key !== key);
      await keep(playerId, others);
    },
  };
}
