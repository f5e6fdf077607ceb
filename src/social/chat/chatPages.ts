import { keepIfSame } from '../../utils/keepIfSame';
import {
  CHAT_MESSAGE_WINDOW,
  compareChatMessages,
  mergeChatMessage,
  type ChatMessage,
  type ChatPage,
} from './chatMessages';

/**
 * The stretch of the day's talk that the app holds, without a gap. Without a cursor, though there is more, its oldest
 * messages have made room.
 */
export interface HeldChat extends ChatPage {
  /** Newer messages have found no room, or were never fetched. */
  isBehind: boolean;
}

/** A full list makes room for so many at once: each time all its rows move. */
const ROOM = 20;

const OLDEST_GONE = { hasMore: true, nextBefore: '' };

const holds = (messages: readonly ChatMessage[], id: string): boolean =>
  messages.some((message) => message.id === id);

/** Of too many messages those stay that the player reads. */
function withMessages(chat: HeldChat, messages: readonly ChatMessage[], keepsNewest: boolean): HeldChat {
  if (messages.length <= CHAT_MESSAGE_WINDOW) return { ...chat, messages };
  return keepsNewest
    ? { ...chat, messages: messages.slice(-CHAT_MESSAGE_WINDOW), ...OLDEST_GONE }
    : { ...chat, messages: messages.slice(0, CHAT_MESSAGE_WINDOW), isBehind: true };
}

/** Takes a message that was just said; a stretch that ends before it stays as it is. */
export function addToChat(chat: HeldChat, message: ChatMessage, keepsNewest: boolean): HeldChat {
  if (chat.isBehind || holds(chat.messages, message.id)) return chat;
  const { messages, added } = mergeChatMessage(chat.messages, message, keepsNewest);
  if (!added) return { ...chat, isBehind: true };
  return messages.length > chat.messages.length
    ? { ...chat, messages }
    : { ...chat, messages: messages.slice(ROOM), ...OLDEST_GONE };
}

/** Whether messages may be missing between the known one and the page. */
export const chatPageNeedsCatchUp = (page: ChatPage, knownId: string | undefined): boolean =>
  knownId !== undefined &&
  page.hasMore &&
  page.nextBefore !== '' &&
  page.messages.length < CHAT_MESSAGE_WINDOW &&
  !holds(page.messages, knownId);

/** Both as one page. */
export const joinOlderChatPage = (page: ChatPage, older: ChatPage): ChatPage => ({
  ...page,
  messages: [...older.messages, ...page.messages],
  hasMore: older.hasMore,
  nextBefore: older.nextBefore,
});

/** Puts an older page before what is held. */
export function mergeOlderChat(held: HeldChat, page: ChatPage): HeldChat {
  const { hasMore, nextBefore } = page;
  const older = page.messages.filter(({ id }) => !holds(held.messages, id));
  const messages = [...older, ...held.messages].sort(compareChatMessages);
  return withMessages({ ...held, hasMore, nextBefore }, messages, false);
}

/** The newest page knows best what it spans. Older messages stay while there is no gap between them and it. */
export function mergeNewestChat(held: HeldChat | null, page: ChatPage, keepsNewest: boolean): HeldChat {
  const newest = { ...page, isBehind: false };
  if (!held || held.cycle !== page.cycle) return withMessages(newest, page.messages, true);
  const [first] = page.messages;
  if (!page.hasMore || !first) return withMessages(newest, page.messages, keepsNewest);
  if (!page.messages.some(({ id }) => holds(held.messages, id)))
    return keepsNewest ? withMessages(newest, page.messages, true) : { ...held, isBehind: true };

  const older = held.messages.filter((message) => compareChatMessages(message, first) < 0);
  const { hasMore, nextBefore } = older.length > 0 ? held : page;
  return withMessages({ ...newest, hasMore, nextBefore }, [...older, ...page.messages], keepsNewest);
}

/** What the server has only said again stays the same record: its row is not drawn anew. */
export function steadyMessages(
  shown: readonly ChatMessage[],
  messages: readonly ChatMessage[],
): readonly ChatMessage[] {
  const known = new Map(shown.map((message) => [message.id, message]));
  return messages.map((message) => {
    const before = known.get(message.id);
    return before === undefined || before === message ? message : keepIfSame(before, message);
  });
}
