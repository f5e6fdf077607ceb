import { api } from '../../services/api';
import { asList, asRecord } from '../../utils/readFields';
import { readSocialAuthor, type Authored, type SocialAuthor } from './socialAuthor';

/** Who the authors are by now. Those that are missing may no longer be seen. */
export async function fetchSocialAuthors(items: readonly Authored[]): Promise<SocialAuthor[]> {
  const ids = [...new Set(items.map(({ author }) => author.id))].filter(Boolean);
  if (ids.length === 0) return [];
  const { data } = await api.post('/social/authors', { ids }, { silentTransport: true });
  return asList(asRecord(data).authors).map(readSocialAuthor);
}
