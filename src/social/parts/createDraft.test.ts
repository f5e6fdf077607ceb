import { useAuthStore } from '../../store/auth.store';
import type { UserRecord } from '../../store/userRecord';
import { createDraft } from './createDraft';

test('nobody finds what the player before them has begun to write', () => {
  const signIn = (id: string) => useAuthStore.setState({ user: { id } as UserRecord });
  signIn('ana');
  const draft = createDraft<Record<string, string>>({});
  draft.setState({ post: 'Só entre nós' });
  signIn('ana');
  expect(draft.getState()).toEqual({ post: 'Só entre nós' });
  signIn('bia');
  expect(draft.getState()).toEqual({});
});
