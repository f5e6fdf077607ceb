import { asList, asRecord, asText } from '../../utils/readFields';
import { readSocialAuthor, type Authored } from '../people/socialAuthor';
import { strangersLine, strangersText } from '../people/strangersText';
import { readOlderCursor } from './wallPosts';

/** So many replies, and an earlier page takes the place of all of them. */
const MOST_REPLIES = 150;

export interface WallReply extends Authored {
  id: string;
  createdAt: string;
  text: string;
  /** Said by the house. */
  official: boolean;
  /** Whom it answers, if not the post. */
  answeredName?: string;
}

export interface WallRepliesPage {
  /** In the server's order. */
  replies: readonly WallReply[];
  /** Cursor of the page above, if there is one. */
  older: string | null;
}

export interface WallReplyRequest {
  text: string;
  /** Id of the reply that is answered. */
  replyTo?: string;
  /** The same again is the same reply. */
  requestId: string;
}

function readReply(value: unknown): WallReply | [] {
  const { id, createdAt, text, official, author, replyTo } = asRecord(value);
  const replyId = asText(id);
  if (!replyId) return [];
  return {
    id: replyId,
    createdAt: asText(createdAt) ?? '',
    text: strangersText(text),
    official: official === true,
    author: readSocialAuthor(author),
    answeredName: strangersLine(asRecord(replyTo).authorName) || undefined,
  };
}

export function readWallReplies(reply: unknown): WallRepliesPage {
  const sent = asRecord(reply);
  return { replies: asList(sent.replies).flatMap(readReply), older: readOlderCursor(sent) };
}

export function mergeEarlierReplies(
  loaded: readonly WallReply[],
  earlier: readonly WallReply[],
): readonly WallReply[] {
  if (loaded.length >= MOST_REPLIES) return earlier;
  return [...new Map([...earlier, ...loaded].map((reply) => [reply.id, reply])).values()];
}
