import { getLaunchLink } from '../platform/launchLinks';
import { getItem, removeItem, setItem } from '../platform/storage';
import { hrefForAppLinkParsers, parseInviteTokenFromHref } from './appLinks';
import { chooseInviteCapture, isPendingInviteFresh, type PendingInvite } from './inviteRules';

const PENDING_INVITE_KEY = '@pedravox_pending_invite';
/** What stands in a link as it is; anything else is no token but a spoiled record. */
const BARE_TOKEN = /^[\w.~-]+$/;

/** Undefined until this launch has read, captured or cleared an invite; from then on the storage only follows. */
let held: PendingInvite | null | undefined;
let lastSeq = 0;

/** Overlapping writes may finish in any order, so the last one to finish checks that it wrote what is held. */
async function storeHeldInvite(): Promise<void> {
  let written;
  do {
    written = held;
    await (written ? setItem(PENDING_INVITE_KEY, JSON.stringify(written)) : removeItem(PENDING_INVITE_KEY));
  } while (written !== held);
}

function parseStoredInvite(text: string | null): PendingInvite | null {
  if (!text?.trim()) return null;
  try {
    const { token, seq, capturedAt } = JSON.parse(text) as Partial<Record<keyof PendingInvite, unknown>>;
    if (typeof token === 'string' && token.trim()) {
      const time = typeof capturedAt === 'number' ? capturedAt : undefined;
      return { token: token.trim(), seq: Number(seq) || 0, capturedAt: time };
    }
  } catch {
    // Older versions stored the bare token.
  }
  const token = text.trim();
  return BARE_TOKEN.test(token) ? { token, seq: 0 } : null;
}

async function readStoredInvite(): Promise<void> {
  let stored: PendingInvite | null;
  try {
    stored = parseStoredInvite(await getItem(PENDING_INVITE_KEY));
  } catch {
    return;
  }
  // The next capture must outrank what an earlier launch has left.
  lastSeq = Math.max(lastSeq, stored?.seq ?? 0);
  if (held !== undefined) return;
  held = stored;
  if (!stored || stored.capturedAt !== undefined) return;
  held = { ...stored, capturedAt: Date.now() };
  await storeHeldInvite();
}

/** Keeps the link's invite for 24 hours or until it is answered. Rejects when the device cannot store it. */
export async function capturePendingInviteFromHref(href: string | null | undefined): Promise<string | null> {
  const token = parseInviteTokenFromHref(href);
  if (!token) return null;
  lastSeq += 1;
  held = chooseInviteCapture(held, { token, seq: lastSeq, capturedAt: Date.now() });
  await storeHeldInvite();
  return held?.token ?? null;
}

export async function peekPendingInviteToken(): Promise<string | null> {
  if (held === undefined) await readStoredInvite();
  if (held && !isPendingInviteFresh(held)) await clearPendingInviteToken();
  return held?.token ?? null;
}

/** For what is drawn at once: the way to the first screen has looked into the storage. */
export const hasPendingInvite = (): boolean => Boolean(held && isPendingInviteFresh(held));

export async function clearPendingInviteToken(): Promise<void> {
  held = null;
  await storeHeldInvite().catch(() => undefined);
}

export const resolvePendingInviteForStartup = async (
  href: string | null | undefined,
): Promise<string | null> => (await capturePendingInviteFromHref(href)) ?? peekPendingInviteToken();

export async function capturePendingInviteFromNative(): Promise<string | null> {
  const launchLink = await getLaunchLink().catch(() => null);
  return resolvePendingInviteForStartup(launchLink && hrefForAppLinkParsers(launchLink));
}
