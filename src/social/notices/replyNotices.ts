import { asList, asRecord, asText } from '../../utils/readFields';
import { strangersLine } from '../people/strangersText';

/** Somebody has answered the player. */
export interface ReplyNotice {
  id: string;
  title: string;
  /** A piece of the answer; empty when there is none. */
  excerpt: string;
  /** Else on the wall. */
  isInChat: boolean;
}

const ENDINGS = { WALL: 'respondeu a você no mural', CHAT: 'respondeu sua mensagem no chat' };

function readReplyNotice(value: unknown): ReplyNotice | null {
  const { id, kind, actorName, excerpt } = asRecord(value);
  if (!asText(id)) return null;
  return {
    id: String(id),
    title: `${strangersLine(actorName) || 'Alguém'} ${kind === 'WALL' ? ENDINGS.WALL : ENDINGS.CHAT}`,
    excerpt: strangersLine(excerpt),
    isInChat: kind !== 'WALL',
  };
}

export const readReplyNotices = (reply: unknown): ReplyNotice[] =>
  asList(asRecord(reply).notices).flatMap((notice) => readReplyNotice(notice) ?? []);
