import { createStore } from 'zustand/vanilla';
import { httpStatus } from '../../services/apiErrors';
import { serverErrorText } from '../../utils/serverErrorText';
import type { WallPost, WallQuota } from './wallPosts';
import type { WallRepliesPage } from './wallReplyRecords';

export interface OpenReplies extends WallRepliesPage {
  postId: string;
}

interface WallState {
  posts: readonly WallPost[];
  /** Cursor of the page below, if there is one. */
  older: string | null;
  quota: WallQuota | null;
  /** The server has not said anything yet. */
  isNew: boolean;
  /** Why the wall could not be read. */
  failure: string;
  /** What the player has tried in vain. */
  error: string;
  /** The service has said no to it: that holds, whatever can be read again. */
  isRefused: boolean;
  replies: OpenReplies | null;
}

export type WallStore = ReturnType<typeof createWallStore>;

export const createWallStore = () =>
  createStore<WallState>(() => ({
    posts: [],
    older: null,
    quota: null,
    isNew: true,
    failure: '',
    error: '',
    isRefused: false,
    replies: null,
  }));

/** What the player does on the wall. It says there why it failed. */
export async function tryOnWall({ setState }: WallStore, deed: () => Promise<void>): Promise<void> {
  setState({ error: '' });
  try {
    await deed();
  } catch (failure) {
    setState({
      error: serverErrorText(failure, 'Não foi possível concluir. Tente novamente.'),
      isRefused: (httpStatus(failure) ?? 500) < 500,
    });
  }
}
