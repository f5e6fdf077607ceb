import { api } from '../services/api';
import {
  readWallPage,
  readWallQuota,
  type WallPage,
  type WallPostRequest,
  type WallQuota,
} from './model/wallPosts';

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
