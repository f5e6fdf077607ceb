import { api, apiPathSegment } from '../../services/api';
import {
  readWallCounts,
  readWallPage,
  readWallQuota,
  readWallVote,
  type WallCounts,
  type WallPage,
  type WallPostRequest,
  type WallQuota,
  type WallVote,
} from './wallPosts';
import { readWallReplies, type WallRepliesPage, type WallReplyRequest } from './wallReplyRecords';

const postPath = (postId: string) => `/social/wall/${apiPathSegment(postId)}`;

/** The newest posts, all `through` a post, or those `before` a cursor that an earlier page gave. */
export async function fetchWallPage(params: { through?: string; before?: string } = {}): Promise<WallPage> {
  const { data } = await api.get('/social/wall', { params });
  return readWallPage(data);
}

export async function fetchWallQuota(): Promise<WallQuota> {
  const { data } = await api.get('/social/wall/quota');
  return readWallQuota(data);
}

export async function postToWall(post: WallPostRequest): Promise<void> {
  await api.post('/social/wall', post);
}

export async function deleteWallPost(postId: string): Promise<void> {
  await api.delete(postPath(postId));
}

export async function likeWallPost(postId: string, liked: boolean): Promise<WallCounts | null> {
  const { data } = await api.put(`${postPath(postId)}/like`, { liked });
  return readWallCounts(data);
}

export async function voteInWallPoll(postId: string, optionId: string): Promise<WallVote> {
  const { data } = await api.put(`${postPath(postId)}/vote`, { optionId });
  return readWallVote(data);
}

export async function fetchWallReplies(postId: string, before?: string): Promise<WallRepliesPage> {
  const { data } = await api.get(`${postPath(postId)}/replies`, { params: { before } });
  return readWallReplies(data);
}

export async function replyToWallPost(postId: string, reply: WallReplyRequest): Promise<WallCounts | null> {
  const { data } = await api.post(`${postPath(postId)}/replies`, reply);
  return readWallCounts(data);
}
