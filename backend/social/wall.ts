import type { Account } from '../accounts/accounts';
import { DAY_MS, iso, startOfDay, startOfWeek } from '../calendar';
import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
import { refuseNameless } from './authors';
import type { MomentChoice, SharedMoment } from './moments';
import { castVote, newPoll, pollView, type Poll } from './polls';
import { Timeline } from './timeline';
import { checkWords, type Words } from './words';

const WEEK_MS = 7 * DAY_MS;

interface Reply extends Words {
  /** The one that it answers, if it is not the post. */
  quoted: Reply | null;
}

export interface Post extends Words {
  isPinned: boolean;
  poll: Poll | null;
  media: SharedMoment | null;
  /** Of the house: made anew for each reader. */
  card: (() => object) | null;
  likes: Set<string>;
  replies: Timeline<Reply>;
}

/** As clients send it. */
export interface PostRequest {
  text: string;
  /** A post has these or a moment. */
  options?: string[];
  moment?: MomentChoice;
  requestId: string;
}

export interface ReplyRequest {
  text: string;
  replyTo?: string;
  requestId: string;
}

/** What the house may add. */
interface Extras {
  isPinned?: boolean;
  options?: readonly string[];
  media?: SharedMoment;
  card?: () => object;
  at?: number;
}

interface ReplyExtras {
  quoted?: Reply | null;
  at?: number;
}

const gone = () => new ApiError(404, 'POST_GONE', 'Esta publicação já saiu do mural.');

/** The posts of the week, what is said to them, and who likes them. */
export class Wall {
  private readonly posts = new Timeline<Post>();
  private week = 0;

  constructor(private readonly service: Service) {}

  page(viewerId: string, { before, through }: { before?: string; through?: string }) {
    const week = this.thisWeek();
    const { authors } = this.service.social;
    const { wallPage, wallDepth } = settings.social;
    const isSeen = (post: Post) => authors.sees(viewerId, post) && !post.isPinned;
    const anchor = this.posts.find(through ?? '');
    const depth = anchor ? this.posts.all().filter((post) => isSeen(post) && post.at >= anchor.at).length : 0;
    const isAnchored = anchor !== undefined && depth <= wallDepth;
    const size = isAnchored ? Math.max(depth, wallPage) : wallPage;
    const { items, ...page } = this.posts.page(isSeen, size, before);
    const pinned = before
      ? []
      : this.posts.all().filter((post) => post.isPinned && authors.sees(viewerId, post));
    return {
      posts: [...pinned, ...items].map((post) => this.view(viewerId, post)),
      ...page,
      ...(through !== undefined && { anchored: isAnchored }),
      cycle: iso(week),
      cycleEnd: iso(week + WEEK_MS),
      serverTime: iso(this.service.clock.now()),
    };
  }

  /** Counts what was deleted too, or nobody would ever reach the end. */
  quota({ id }: Account) {
    this.thisWeek();
    const today = startOfDay(this.service.clock.now());
    const limit = settings.social.postsPerDay;
    const posted = this.posts.all().filter(({ authorId, at }) => authorId === id && at >= today).length;
    const remaining = Math.max(0, limit - posted);
    const end = iso(today + DAY_MS);
    const vip = this.service.vip.isMember(id);
    return { remaining, limit, vip, nextAt: remaining > 0 ? null : end, period: { end } };
  }

  /** A post or a reply that the viewer can read. */
  find(viewerId: string, id: string): Words | undefined {
    this.thisWeek();
    const { authors } = this.service.social;
    const found = this.findAny(id);
    if (!found || !authors.sees(viewerId, found.post)) return undefined;
    const { post, words } = found;
    return words === post || this.seesReply(viewerId, post, words) ? words : undefined;
  }

  send(account: Account, { text, options, moment, requestId }: PostRequest): void {
    this.service.social.repeats.once(account.id, requestId, () => {
      refuseNameless(account);
      if (options && !this.service.vip.isMember(account.id))
        throw new ApiError(403, 'VIP_REQUIRED', 'Só quem tem VIP pode criar enquetes.');
      const words = checkWords(text, settings.social.postLength, moment !== undefined);
      const { remaining, limit } = this.quota(account);
      if (remaining === 0)
        throw new ApiError(
          409,
          'WALL_QUOTA_SPENT',
          `Você já fez suas ${limit} publicações de hoje. Amanhã tem mais.`,
        );
      const media =
        moment && this.service.social.moments.share(account.id, moment, this.thisWeek() + WEEK_MS);
      this.service.social.house.read(this.post(account.id, words, { options, media }));
    });
  }

  /** Whoever it is: the house posts with null. */
  post(
    authorId: string | null,
    text: string,
    { isPinned = false, options, media, card, at = this.service.clock.now() }: Extras = {},
  ): Post {
    const end = this.thisWeek() + WEEK_MS;
    const { clock } = this.service;
    const endsAt = Math.min(clock.now() + settings.social.pollLifeMs, end);
    const post = this.posts.add({
      ...this.posts.stamp(at),
      authorId,
      text,
      isPinned,
      media: media ?? null,
      card: card ?? null,
      poll: options ? newPoll(options, endsAt) : null,
      likes: new Set(),
      replies: new Timeline(),
    });
    this.noteChange();
    return post;
  }

  has(id: string): boolean {
    this.thisWeek();
    const found = this.findAny(id);
    return found !== undefined && !found.post.isGone && !found.words.isGone;
  }

  hasNewsSince(time: number): boolean {
    return this.posts.hasNewsSince(time);
  }

  /** Again and again, for whoever did not hear the answer. */
  delete(playerId: string, id: string): void {
    const post = this.posts.find(id);
    if (post?.authorId !== playerId) throw gone();
    this.takeDown(id);
  }

  /** False when there is no such post or reply. */
  takeDown(id: string): boolean {
    const found = this.findAny(id);
    if (!found) return false;
    const { post, words } = found;
    // Asked for again: the others have heard of it.
    if (words.isGone) return true;
    words.isGone = true;
    if (words === post) {
      if (post.media) this.service.social.moments.unshare(post.media);
      this.noteChange();
    } else {
      this.service.social.notices.withdraw(words);
      this.tellCounts(post);
    }
    return true;
  }

  like(playerId: string, postId: string, isLiked: boolean) {
    const post = this.open(playerId, postId);
    if (post.likes.has(playerId) !== isLiked) {
      this.service.social.refuseHurry(playerId);
      if (isLiked) post.likes.add(playerId);
      else post.likes.delete(playerId);
      this.tellCounts(post);
    }
    return this.counts(playerId, post);
  }

  vote(playerId: string, postId: string, optionId: string) {
    const { poll } = this.open(playerId, postId);
    if (!poll) throw gone();
    const now = this.service.clock.now();
    castVote(poll, playerId, optionId, now);
    return pollView(poll, playerId, now);
  }

  replies(viewerId: string, postId: string, before?: string) {
    const post = this.open(viewerId, postId);
    const { items, ...page } = post.replies.page(
      (reply) => this.seesReply(viewerId, post, reply),
      settings.social.repliesPage,
      before,
    );
    return { replies: items.map((reply) => this.replyView(viewerId, reply)), ...page };
  }

  sendReply(account: Account, postId: string, { text, replyTo, requestId }: ReplyRequest) {
    const { social } = this.service;
    const post = this.open(account.id, postId);
    social.repeats.once(account.id, requestId, () => {
      refuseNameless(account);
      const words = checkWords(text, settings.social.postLength);
      const quoted = post.replies.find(replyTo ?? '');
      if (replyTo !== undefined && !(quoted && this.seesReply(account.id, post, quoted)))
        throw new ApiError(
          409,
          'REPLY_GONE',
          'Essa resposta saiu do mural. Toque em Cancelar e envie a sua de novo.',
        );
      social.refuseHurry(account.id);
      this.reply(account.id, post, words, { quoted });
    });
    return this.counts(account.id, post);
  }

  reply(
    authorId: string | null,
    post: Post,
    text: string,
    { quoted = null, at = this.service.clock.now() }: ReplyExtras = {},
  ): Reply {
    const { social } = this.service;
    const reply = post.replies.add({ ...post.replies.stamp(at), authorId, text, quoted });
    this.tellCounts(post);
    const askedId = (quoted ?? post).authorId;
    if (askedId && this.seesReply(askedId, post, reply)) social.notices.add(askedId, 'WALL', reply);
    return reply;
  }

  /** When it began. */
  private thisWeek(): number {
    const week = startOfWeek(this.service.clock.now());
    if (week !== this.week) this.posts.clear();
    this.week = week;
    return week;
  }

  private findAny(id: string): { post: Post; words: Words } | undefined {
    for (const post of this.posts.all()) {
      const words = post.id === id ? post : post.replies.find(id);
      if (words) return { post, words };
    }
    return undefined;
  }

  /** For somebody who wants to do something with it. */
  private open(viewerId: string, postId: string): Post {
    this.thisWeek();
    const post = this.posts.find(postId);
    if (!post || !this.service.social.authors.sees(viewerId, post)) throw gone();
    return post;
  }

  /** Whom the author of a post has blocked says below it whatever they like, to themselves. */
  private seesReply(viewerId: string, { authorId }: Post, reply: Words): boolean {
    const { authors, blocks } = this.service.social;
    const isBlocked = authorId !== null && reply.authorId !== null && blocks.has(authorId, reply.authorId);
    return authors.sees(viewerId, reply) && (!isBlocked || reply.authorId === viewerId);
  }

  private noteChange(): void {
    this.service.players.sendToRoom('wall', 'social:wall:changed', () => ({}));
  }

  private tellCounts(post: Post): void {
    const { players, social } = this.service;
    const { authors, blocks } = social;
    const countsFor = (viewerId: string) => ({ postId: post.id, ...this.counts(viewerId, post) });
    // Each count goes through all replies: one does for the many who have blocked nobody, and are not blocked here.
    const forMost = countsFor('');
    players.sendToRoom('wall', 'social:wall:engagement', (viewerId) => {
      if (!authors.sees(viewerId, post)) return null;
      const isApart = blocks.list(viewerId).length > 0 || blocks.has(post.authorId ?? '', viewerId);
      return isApart ? countsFor(viewerId) : forMost;
    });
  }

  /** As many replies as the viewer finds there. */
  private counts(viewerId: string, post: Post) {
    return {
      likes: post.likes.size,
      replies: post.replies.all().filter((reply) => this.seesReply(viewerId, post, reply)).length,
    };
  }

  private view(viewerId: string, post: Post) {
    const { clock, social } = this.service;
    const { id, authorId, at, card, text, isPinned, likes, media, poll } = post;
    return {
      id,
      author: social.authors.record(authorId),
      official: authorId === null,
      pinned: isPinned,
      createdAt: iso(at),
      text,
      ...(media && { media }),
      ...(card && { card: card() }),
      ...(poll && { poll: pollView(poll, viewerId, clock.now()) }),
      liked: likes.has(viewerId),
      ...this.counts(viewerId, post),
    };
  }

  private replyView(viewerId: string, { id, authorId, at, text, quoted }: Reply) {
    const { authors } = this.service.social;
    return {
      id,
      text,
      createdAt: iso(at),
      official: authorId === null,
      author: authors.record(authorId),
      ...(quoted &&
        authors.sees(viewerId, quoted) && { replyTo: { authorName: authors.nameOf(quoted.authorId) } }),
    };
  }
}
