import { keepIfSame } from '../../utils/keepIfSame';
import { asFinite, asList, asRecord, asText } from '../../utils/readFields';
import { readChampionCard, type WallChampionCard } from './championCard';
import { readSharedMedia, type MomentChoice, type SharedMomentMedia } from '../moments/moments';
import { readSocialAuthor, type Authored } from '../people/socialAuthor';
import { strangersLine, strangersText } from '../people/strangersText';

/** So many posts, and an older page takes the place of all of them. */
export const WALL_LOADED_PAGE_CAP = 150;

export interface WallPoll {
  /** Nobody knows the votes before voting. */
  options: { id: string; text: string; votes: number | null }[];
  /** Id of an option. */
  myVote: string | null;
  closed: boolean;
  endsAt: string;
}

export interface WallPost extends Authored {
  id: string;
  /** Said by the house. */
  official: boolean;
  pinned: boolean;
  createdAt: string;
  text: string;
  media?: SharedMomentMedia;
  /** Only the house posts one. */
  card?: WallChampionCard;
  poll?: WallPoll;
  liked: boolean;
  likes: number;
  replies: number;
}

export interface WallPage {
  /** In the order of the wall. */
  posts: WallPost[];
  /** False when the post that was asked for is out of reach. */
  anchored: boolean;
  /** Cursor of the page below, if there is one. */
  older: string | null;
  /** Of the week that the page belongs to; only compared. */
  cycle: unknown;
  cycleEnd: string;
  serverTime: string;
}

export interface WallQuota {
  remaining: number;
  limit: number;
  /** May ask something in a poll. */
  vip: boolean;
  /** ISO time of the next post. */
  nextAt: string;
}

export interface WallPostRequest {
  text: string;
  /** A post has these or a moment. */
  options?: readonly string[];
  moment?: MomentChoice;
  /** The same again is the same post. */
  requestId: string;
}

export type WallCounts = Pick<WallPost, 'likes' | 'replies'>;

const readOptions = (options: unknown): WallPoll['options'] =>
  asList(options).flatMap((option) => {
    const { id, text, votes } = asRecord(option);
    const optionId = asText(id);
    return optionId ? { id: optionId, text: strangersLine(text), votes: asFinite(votes) ?? null } : [];
  });

export type WallVote = Pick<WallPoll, 'myVote' | 'options'>;

export function readWallVote(reply: unknown): WallVote {
  const { options, myVote } = asRecord(reply);
  return { options: readOptions(options), myVote: asText(myVote) ?? null };
}

function readPoll(value: unknown): WallPoll | undefined {
  if (!value) return undefined;
  const { closed, endsAt } = asRecord(value);
  return {
    ...readWallVote(value),
    closed: closed === true,
    endsAt: asText(endsAt) ?? '',
  };
}

/** Null for an answer without numbers. */
export function readWallCounts(reply: unknown): WallCounts | null {
  const likes = asFinite(asRecord(reply).likes);
  const replies = asFinite(asRecord(reply).replies);
  return likes === undefined || replies === undefined ? null : { likes, replies };
}

function readPost(value: unknown): WallPost | [] {
  const sent = asRecord(value);
  const id = asText(sent.id);
  if (!id) return [];
  const official = sent.official === true;
  return {
    id,
    author: readSocialAuthor(sent.author),
    official,
    pinned: sent.pinned === true,
    createdAt: asText(sent.createdAt) ?? '',
    text: strangersText(sent.text),
    media: readSharedMedia(sent.media),
    card: official ? readChampionCard(sent.card) : undefined,
    poll: readPoll(sent.poll),
    liked: sent.liked === true,
    likes: asFinite(sent.likes) ?? 0,
    replies: asFinite(sent.replies) ?? 0,
  };
}

const wallTime = ({ createdAt }: WallPost) => Date.parse(createdAt) || 0;

/** Pinned ones first, then the newest. */
export function compareWallPosts(a: WallPost, b: WallPost): number {
  const rank = Number(b.pinned) - Number(a.pinned) || wallTime(b) - wallTime(a);
  if (rank !== 0 || a.id === b.id) return rank;
  return a.id > b.id ? -1 : 1;
}

export const orderWallPosts = (posts: readonly WallPost[]): WallPost[] => [...posts].sort(compareWallPosts);

export const readOlderCursor = ({ hasMore, nextBefore }: ReturnType<typeof asRecord>): string | null =>
  (hasMore === true && asText(nextBefore)) || null;

export function readWallPage(reply: unknown): WallPage {
  const sent = asRecord(reply);
  return {
    posts: orderWallPosts(asList(sent.posts).flatMap(readPost)),
    anchored: sent.anchored !== false,
    older: readOlderCursor(sent),
    cycle: sent.cycle,
    cycleEnd: asText(sent.cycleEnd) ?? '',
    serverTime: asText(sent.serverTime) ?? '',
  };
}

export function readWallQuota(reply: unknown): WallQuota {
  const { remaining, limit, vip, nextAt, period } = asRecord(reply);
  return {
    remaining: asFinite(remaining) ?? 0,
    limit: asFinite(limit) ?? 0,
    vip: vip === true,
    nextAt: asText(nextAt) || asText(asRecord(period).end) || '',
  };
}

/** What the server has only said again stays the same record: its card is not drawn anew. */
export function steadyPosts(shown: readonly WallPost[], posts: readonly WallPost[]): WallPost[] {
  const known = new Map(shown.map((post) => [post.id, post]));
  return posts.map((post) => keepIfSame(known.get(post.id) ?? post, post));
}

/** An older page joins the posts that are there, or takes the place of too many. */
export function mergeWallPages(
  loaded: readonly WallPost[],
  older: readonly WallPost[],
  most = WALL_LOADED_PAGE_CAP,
): WallPost[] {
  if (loaded.length >= most) return orderWallPosts(older);
  const byId = new Map([...loaded, ...older].map((post) => [post.id, post]));
  return orderWallPosts([...byId.values()]);
}

export const changeWallPost = (
  posts: readonly WallPost[],
  postId: string,
  change: (post: WallPost) => WallPost,
): WallPost[] => posts.map((post) => (post.id === postId ? change(post) : post));

/** An answer that does not tell the votes of an option leaves those that are shown. */
export function applyWallVote(post: WallPost, { myVote, options }: WallVote): WallPost {
  if (!post.poll) return post;
  const told = new Map(options.map(({ id, votes }) => [id, votes]));
  const counted = post.poll.options.map((option) => ({
    ...option,
    votes: told.get(option.id) ?? option.votes,
  }));
  return { ...post, poll: { ...post.poll, options: counted, myVote } };
}
