import { openKeyedSender } from '../../services/idempotencyKeys';
import { startPoll } from '../../services/startPoll';
import type { WallPostContent } from './wallCompose';
import { applyWallVote, type WallPost } from './wallPosts';
import { blockPlayer, reportSocialContent, type SocialReportReason } from '../people/socialModeration';
import { deleteWallPost, likeWallPost, postToWall, voteInWallPoll } from './wallApi';
import { openWallFeed } from './wallFeed';
import { openWallReplies } from './wallReplies';
import { endRepliesTo } from './replyDrafts';
import { createWallStore, tryOnWall } from './wallStore';

const AUTHORS_MS = 30_000;

/** As long as the drafts: the player may look elsewhere before they try again. */
const sendKeyed = openKeyedSender();

export type Wall = ReturnType<typeof openWall>;

/** The wall as one player reads it, and what can be done there. Nothing shows before the server has agreed. */
export function openWall() {
  const store = createWallStore();
  const feed = openWallFeed(store);
  const { refreshAuthors, ...replies } = openWallReplies(store, feed, sendKeyed);

  /** For what changes more than one post. */
  const act = (deed: () => Promise<void>, onDone: () => void) =>
    tryOnWall(store, async () => {
      await deed();
      onDone();
      await feed.load();
    });

  return {
    store,
    load: feed.load,
    morePosts: feed.morePosts,
    ...replies,

    toggleLike: ({ id, liked }: WallPost) =>
      tryOnWall(store, async () => {
        const counts = await likeWallPost(id, !liked);
        feed.change(id, (post) => ({ ...post, ...counts, liked: !liked }));
      }),
    castVote: (postId: string, optionId: string) =>
      tryOnWall(store, async () => {
        const vote = await voteInWallPoll(postId, optionId);
        feed.change(postId, (post) => applyWallVote(post, vote));
      }),

    publish: (content: WallPostContent, onDone: () => void) =>
      act(() => sendKeyed(content, (requestId) => postToWall({ ...content, requestId })), onDone),
    remove: (postId: string, onDone: () => void) => act(() => deleteWallPost(postId), onDone),
    report: (contentId: string, reason: SocialReportReason, onDone: () => void) =>
      act(() => reportSocialContent(contentId, reason), onDone),
    block: (playerId: string, onDone: () => void) =>
      act(async () => {
        await blockPlayer(playerId);
        endRepliesTo(playerId);
      }, onDone),

    /** While it is before the player's eyes. */
    follow(): () => void {
      const leave = feed.follow();
      const stopAuthors = startPoll(() => refreshAuthors().catch(() => undefined), {
        everyMs: AUTHORS_MS,
      });
      return () => {
        leave();
        stopAuthors();
      };
    },
  };
}
