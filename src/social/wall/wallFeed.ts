import { useSocialUnreadStore } from '../../frame/socialUnread.store';
import { httpStatus } from '../../services/apiErrors';
import { startPoll } from '../../services/startPoll';
import { asRecord, asText } from '../../utils/readFields';
import { serverErrorText } from '../../utils/serverErrorText';
import {
  CYCLE_RETRY_MS,
  nextSocialCycleRetryMs,
  socialCycleTimeLeftMs,
  socialCycleTimerMs,
} from '../chat/socialCycle';
import {
  changeWallPost,
  mergeWallPages,
  readWallCounts,
  steadyPosts,
  type WallPage,
  type WallPost,
} from './wallPosts';
import { followSocialRooms } from '../chat/socialRooms';
import { fetchWallPage, fetchWallQuota } from './wallApi';
import type { WallStore } from './wallStore';

const RELOAD_MS = 30_000;
/** Changes come in swarms. */
const CHANGE_PAUSE_MS = 500;

export type WallFeed = ReturnType<typeof openWallFeed>;

/** The posts of the week, as far down as the player has read. */
export function openWallFeed(store: WallStore) {
  const { getState, setState } = store;
  /** The oldest post that the player has paged down to: the server tells all from the newest to it. */
  let anchor: string | null = null;
  let cycle: unknown = null;
  /** Only the newest question counts. */
  let question = 0;
  let isAsking = false;
  let needsQuota = false;
  let retryMs = CYCLE_RETRY_MS;
  let renewal: ReturnType<typeof setTimeout>;
  let reload: ReturnType<typeof setTimeout>;

  function hold(posts: readonly WallPost[], older: string | null): void {
    setState((shown) => ({ posts: steadyPosts(shown.posts, posts), older }));
    useSocialUnreadStore.getState().noteWall(posts, true);
  }

  function forget(): void {
    anchor = null;
    cycle = null;
    setState({ posts: [], older: null });
  }

  function renew(): void {
    forget();
    setState({ replies: null });
  }

  function renewIn(ms: number): void {
    clearTimeout(renewal);
    renewal = setTimeout(() => {
      renew();
      void loadWall();
    }, ms);
  }

  function moveAnchor({ posts, anchored, cycle: next }: WallPage, through: string | null): void {
    if ((cycle !== null && next !== cycle) || (through && !anchored)) anchor = null;
    else if (through && !posts.some(({ id }) => id === through)) anchor = posts.at(-1)?.id ?? null;
    cycle = next;
  }

  async function loadWall({ withQuota = true } = {}): Promise<void> {
    question += 1;
    const asked = question;
    const through = anchor;
    const askedAt = performance.now();
    isAsking = true;
    // An answer that was dropped may have been the one with the quota.
    needsQuota ||= withQuota || getState().quota === null;
    try {
      const [page, quota] = await Promise.all([
        fetchWallPage(through ? { through } : {}),
        needsQuota ? fetchWallQuota() : getState().quota,
      ]);
      if (asked !== question) return;
      const timeLeftMs = socialCycleTimeLeftMs(page, performance.now() - askedAt);
      if (timeLeftMs !== null && timeLeftMs <= 0) {
        renew();
        renewIn(retryMs);
        retryMs = nextSocialCycleRetryMs(retryMs);
        return;
      }
      moveAnchor(page, through);
      hold(page.posts, page.older);
      setState({ quota, error: '' });
      needsQuota = false;
      retryMs = CYCLE_RETRY_MS;
      if (timeLeftMs === null) clearTimeout(renewal);
      else renewIn(socialCycleTimerMs(timeLeftMs));
    } catch (failure) {
      if (asked !== question) return;
      if (httpStatus(failure) === 503) {
        forget();
        setState({ quota: null });
      }
      setState({ error: serverErrorText(failure, 'Não foi possível carregar o mural.') });
    } finally {
      if (asked === question) {
        isAsking = false;
        setState({ isNew: false });
      }
    }
  }

  /** What is on its way may be older than what the player has just done. */
  function askAnew(): void {
    if (isAsking) void loadWall({ withQuota: false });
  }

  async function morePosts(): Promise<void> {
    const { older } = getState();
    if (!older) return;
    try {
      const page = await fetchWallPage({ before: older });
      // The posts that are there now end elsewhere: there would be a gap.
      if (getState().older !== older) return await morePosts();
      const posts = mergeWallPages(getState().posts, page.posts);
      anchor = posts.at(-1)?.id ?? null;
      hold(posts, page.older);
      askAnew();
    } catch {
      setState({ error: 'Não foi possível carregar mais publicações.' });
    }
  }

  function change(postId: string, changed: (post: WallPost) => WallPost): void {
    setState(({ posts }) => ({ posts: changeWallPost(posts, postId, changed) }));
  }

  function patchWallEngagement(payload: unknown): void {
    const postId = asText(asRecord(payload).postId);
    const counts = readWallCounts(payload);
    if (postId && counts) change(postId, (post) => ({ ...post, ...counts }));
  }

  function hearChange(): void {
    clearTimeout(reload);
    reload = setTimeout(() => void loadWall({ withQuota: false }), CHANGE_PAUSE_MS);
  }

  return {
    load: () => loadWall(),
    morePosts,
    /** What the player has done to a post. */
    change: (...changed: Parameters<typeof change>) => {
      change(...changed);
      askAnew();
    },

    /** While the wall is before the player's eyes. */
    follow(): () => void {
      const { setViewingWall } = useSocialUnreadStore.getState();
      setViewingWall(true);
      const leaveRoom = followSocialRooms(['wall'], {
        handlers: {
          'social:wall:changed': hearChange,
          'social:visibility:changed': hearChange,
          'social:wall:engagement': patchWallEngagement,
        },
        onConnect: () => void loadWall(),
      });
      if (!isAsking) void loadWall();
      const stopReloads = startPoll(loadWall, { everyMs: RELOAD_MS });
      return () => {
        question += 1;
        isAsking = false;
        leaveRoom();
        stopReloads();
        clearTimeout(renewal);
        clearTimeout(reload);
        setViewingWall(false);
      };
    },
  };
}
