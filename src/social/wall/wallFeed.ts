import { useSocialUnreadStore } from '../../frame/socialUnread.store';
import { httpStatus } from '../../services/apiErrors';
import { knownAnswer } from '../../services/knownAnswers';
import { startPoll } from '../../services/startPoll';
import { signedInUserId } from '../../store/auth.store';
import { asRecord, asText } from '../../utils/readFields';
import {
  CYCLE_RETRY_MS,
  nextSocialCycleRetryMs,
  socialCycleTimeLeftMs,
  socialCycleTimerMs,
} from '../parts/socialCycle';
import {
  changeWallPost,
  mergeWallPages,
  readWallCounts,
  readWallPage,
  readWallQuota,
  steadyPosts,
  type WallPage,
  type WallPost,
} from './wallPosts';
import { tellFeedFailure } from '../parts/tellFeedFailure';
import { followSocialRooms } from '../parts/socialRooms';
import { fetchWallPage, fetchWallQuota } from './wallApi';
import type { WallStore } from './wallStore';

const RELOAD_MS = 30_000;
/** Changes come in swarms. */
const CHANGE_PAUSE_MS = 500;

export type WallFeed = ReturnType<typeof openWallFeed>;

/** The posts of the week, as far down as the player has read. */
export function openWallFeed(store: WallStore) {
  const { getState, setState } = store;
  const pages = knownAnswer(signedInUserId(), '/social/wall', readWallPage);
  const quotas = knownAnswer(signedInUserId(), '/social/wall/quota', readWallQuota);
  /** The oldest post that the player has paged down to: the server tells all from the newest to it. */
  let anchor: string | null = null;
  let page: WallPage | null = null;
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
    page = null;
    cycle = null;
    setState({ posts: [], older: null, isNew: true });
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
      const [answer, quota] = await Promise.all([
        fetchWallPage(through ? { through } : {}),
        needsQuota ? fetchWallQuota() : getState().quota,
      ]);
      if (asked !== question) return;
      const timeLeftMs = socialCycleTimeLeftMs(answer, performance.now() - askedAt);
      if (timeLeftMs !== null && timeLeftMs <= 0) {
        renew();
        renewIn(retryMs);
        retryMs = nextSocialCycleRetryMs(retryMs);
        return;
      }
      moveAnchor(answer, through);
      hold(answer.posts, answer.older);
      page = answer;
      setState(({ error, isRefused }) => ({
        quota,
        isNew: false,
        failure: '',
        error: isRefused ? error : '',
      }));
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
      const isOverContent = getState().posts.length > 0;
      tellFeedFailure(store, failure, { text: 'Não foi possível carregar o mural.', isOverContent });
    } finally {
      if (asked === question) isAsking = false;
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
      setState({ error: '' });
      askAnew();
    } catch {
      setState({ error: 'Não foi possível carregar mais publicações.', isRefused: false });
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

  const known = pages.recall();
  if (known) setState({ posts: known.posts, isNew: false, quota: quotas.recall() });

  return {
    load: () => {
      // What fails now is news to the player.
      setState({ failure: '', error: '' });
      return loadWall();
    },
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
        const { posts, quota } = getState();
        pages.keep(page && { ...page, posts: [...posts] });
        quotas.keep(quota);
        setViewingWall(false);
      };
    },
  };
}
