/** A place in the chat or on the wall: the item and its ISO time. */
export interface SocialCursor {
  id: string;
  createdAt: string;
}

const cursorTime = (createdAt: string) => Date.parse(createdAt) || 0;

/** Two items of the same moment cannot be put in order; each counts as after the other. */
export function cursorIsAfter(a: SocialCursor, b: SocialCursor): boolean {
  const lead = cursorTime(a.createdAt) - cursorTime(b.createdAt);
  return lead === 0 ? a.id !== b.id : lead > 0;
}

export function newestSocialCursor(items: readonly Partial<SocialCursor>[]): SocialCursor | null {
  let newest: SocialCursor | null = null;
  for (const { id, createdAt } of items) {
    if (!id || !createdAt) continue;
    const cursor = { id, createdAt };
    if (!newest || cursorIsAfter(cursor, newest)) newest = cursor;
  }
  return newest;
}

export function socialHasUnseen(
  latest: SocialCursor | null,
  seen: SocialCursor | null,
  ready: boolean,
): boolean {
  if (!ready || !latest) return false;
  return !seen || cursorIsAfter(latest, seen);
}

export const socialNavBadgeVisible = (activeTab: string, unseenChat: boolean, unseenWall: boolean): boolean =>
  activeTab !== 'social' && (unseenChat || unseenWall);
