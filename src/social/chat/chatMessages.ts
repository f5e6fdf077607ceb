import { asList, asRecord, asText } from '../../utils/readFields';
import { readSharedMedia, type MomentChoice, type SharedMomentMedia } from '../moments/moments';
import { readSocialAuthor, type SocialAuthor } from '../people/socialAuthor';
import { strangersLine, strangersText } from '../people/strangersText';

/** The most messages that the app holds at once. */
export const CHAT_MESSAGE_WINDOW = 200;

export interface ChatMessage {
  id: string;
  /** ISO time, always of the same form: the chat is ordered by it. */
  createdAt: string;
  text: string;
  author: SocialAuthor;
  /** Said by the house. */
  official: boolean;
  teamRole?: string;
  replyTo?: { authorName: string; text: string };
  media?: SharedMomentMedia;
}

export interface ChatPage {
  /** Oldest first. */
  messages: readonly ChatMessage[];
  hasMore: boolean;
  nextBefore: string;
  /** Of the day that the page belongs to; only compared. */
  cycle: unknown;
  cycleEnd: string;
  serverTime: string;
}

export interface ChatPostRequest {
  text: string;
  moment?: MomentChoice;
  /** Id of the message that is answered. */
  replyTo?: string;
  /** The same again is the same message. */
  requestId: string;
}

function readQuote(value: unknown): ChatMessage['replyTo'] {
  if (!value) return undefined;
  const { authorName, text } = asRecord(value);
  return { authorName: strangersLine(authorName), text: strangersLine(text) };
}

/** Null for what cannot be ordered or told apart. */
export function readChatMessage(value: unknown): ChatMessage | null {
  const sent = asRecord(value);
  const id = asText(sent.id);
  const createdAt = asText(sent.createdAt);
  if (!id || !createdAt) return null;
  return {
    id,
    createdAt,
    text: strangersText(sent.text),
    author: readSocialAuthor(sent.author),
    official: sent.official === true,
    teamRole: strangersLine(sent.teamRole) || undefined,
    replyTo: readQuote(sent.replyTo),
    media: readSharedMedia(sent.media),
  };
}

export function readChatPage(value: unknown): ChatPage {
  const { messages, hasMore, nextBefore, cycle, cycleEnd, serverTime } = asRecord(value);
  return {
    messages: asList(messages).flatMap((message) => readChatMessage(message) ?? []),
    hasMore: hasMore === true,
    nextBefore: asText(nextBefore) ?? '',
    cycle,
    cycleEnd: asText(cycleEnd) ?? '',
    serverTime: asText(serverTime) ?? '',
  };
}

// A collator of its own is many times faster than `localeCompare`, which a flood of messages would feel.
const { compare } = new Intl.Collator();

export const compareChatMessages = (a: ChatMessage, b: ChatMessage): number =>
  compare(a.createdAt, b.createdAt) || compare(a.id, b.id);

/** A full window either lets its oldest message go or does not take the new one. */
export function mergeChatMessage(
  messages: readonly ChatMessage[],
  message: ChatMessage,
  keepNewest: boolean,
  most = CHAT_MESSAGE_WINDOW,
): { messages: readonly ChatMessage[]; added: boolean } {
  if (messages.some(({ id }) => id === message.id)) return { messages, added: false };
  if (messages.length >= most && !keepNewest) return { messages, added: false };
  return { messages: [...messages, message].sort(compareChatMessages).slice(-most), added: true };
}

const clock = new Intl.DateTimeFormat('pt-BR', { hour: '2-digit', minute: '2-digit' });

/** Such as 14:05, where the player is. */
export function chatTime(createdAt: string): string {
  const time = Date.parse(createdAt);
  return Number.isNaN(time) ? '' : clock.format(time);
}
