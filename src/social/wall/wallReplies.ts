import type { KeyedSender } from '../../services/idempotencyKeys';
import { applySocialAuthors } from '../people/socialAuthor';
import { mergeEarlierReplies, type WallReplyRequest } from './wallReplyRecords';
import { fetchSocialAuthors } from '../people/socialAuthors';
import { fetchWallReplies, replyToWallPost } from './wallApi';
import type { WallFeed } from './wallFeed';
import type { WallPost } from './wallPosts';
import { tryOnWall, type OpenReplies, type WallStore } from './wallStore';

/** What is said to the post that the player has opened. */
export function openWallReplies(store: WallStore, feed: WallFeed, sendKeyed: KeyedSender) {
  const { getState, setState } = store;
  /** Answers about another post come too late. */
  let lastOpened = '';

  /** Of a post, as long as it is the open one. */
  const change = (postId: string, changed: (open: OpenReplies) => Partial<OpenReplies>) =>
    setState(({ replies: open }) => ({
      replies: open?.postId === postId ? { ...open, ...changed(open) } : open,
    }));

  async function readAnew(postId: string): Promise<void> {
    const page = await fetchWallReplies(postId);
    change(postId, () => page);
  }

  const countOf = (postId: string, posts: readonly WallPost[]) =>
    posts.find(({ id }) => id === postId)?.replies ?? 0;

  // One was taken down, or is by somebody whom the player has blocked.
  store.subscribe(({ replies: open, posts }, { posts: before }) => {
    if (open && posts !== before && countOf(open.postId, posts) < countOf(open.postId, before))
      void readAnew(open.postId).catch(() => undefined);
  });

  async function openReplies(postId: string): Promise<void> {
    lastOpened = postId;
    try {
      const page = await fetchWallReplies(postId);
      if (lastOpened === postId) setState({ replies: { ...page, postId }, error: '' });
    } catch {
      if (lastOpened === postId)
        setState({ error: 'Não foi possível carregar as respostas.', isRefused: false });
    }
  }

  async function moreReplies(): Promise<void> {
    const { postId, older } = getState().replies ?? {};
    if (!postId || !older) return;
    try {
      const page = await fetchWallReplies(postId, older);
      change(postId, (open) =>
        open.older === older ? { ...page, replies: mergeEarlierReplies(open.replies, page.replies) } : {},
      );
      setState({ error: '' });
    } catch {
      setState({ error: 'Não foi possível carregar mais respostas.', isRefused: false });
    }
  }

  return {
    openReplies,
    moreReplies,
    closeReplies: () => {
      lastOpened = '';
      setState({ replies: null });
    },

    sendReply: (postId: string, content: Omit<WallReplyRequest, 'requestId'>, onArrival: () => void) =>
      tryOnWall(store, async () => {
        const counts = await sendKeyed([postId, content], (requestId) =>
          replyToWallPost(postId, { ...content, requestId }),
        );
        onArrival();
        if (counts) feed.change(postId, (post) => ({ ...post, ...counts }));
        await readAnew(postId);
      }),

    async refreshAuthors(): Promise<void> {
      const asked = getState().replies;
      if (!asked) return;
      const authors = await fetchSocialAuthors(asked.replies);
      change(asked.postId, ({ replies }) => ({
        replies: applySocialAuthors(replies, authors, asked.replies),
      }));
    },
  };
}
