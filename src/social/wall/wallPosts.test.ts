import { applyWallVote, readWallPage, readWallVote } from './wallPosts';

const wallOf = (...posts: object[]) => readWallPage({ posts }).posts;

test('pinned posts come first, then the newest; what has no date comes last, and equal ones keep an order', () => {
  const posts = wallOf(
    { id: '10', createdAt: '2027-01-12T10:00:00.000Z' },
    { id: 'undated' },
    { id: '9', createdAt: '2027-01-12T10:00:00.000Z' },
    { id: 'news', createdAt: '2027-01-13T10:00:00.000Z' },
    { id: 'old', createdAt: '2026-12-01T10:00:00.000Z', pinned: true },
    { id: 'undated pin', createdAt: 'soon', pinned: true },
  );
  expect(posts.map(({ id }) => id)).toEqual(['old', 'undated pin', 'news', '9', '10', 'undated']);
});

test('a post is read whatever is missing in it, and one without an id is none', () => {
  const [post, ...others] = wallOf(
    { id: 'a', author: null, poll: { options: [{ id: 'x', text: 'Só a honra', votes: null }, {}, null] } },
    { text: 'Quem sou eu?' },
  );
  expect(others).toEqual([]);
  expect(post).toMatchObject({ author: { id: '', name: 'Jogador' }, text: '', likes: 0, liked: false });
  expect(post?.poll).toEqual({
    options: [{ id: 'x', text: 'Só a honra', votes: null }],
    myVote: null,
    closed: false,
    endsAt: '',
  });
});

test('a vote shows what the answer tells, and keeps the counts that it leaves out', () => {
  const options = ['a', 'b', 'c'].map((id) => ({ id, text: id, votes: 4 }));
  const [post] = wallOf({ id: 'poll', poll: { options } });
  const vote = readWallVote({
    myVote: 'a',
    options: [
      { id: 'a', votes: 5 },
      { id: 'b', votes: null },
    ],
  });
  if (!post) throw new Error('No post');
  const { poll } = applyWallVote(post, vote);
  expect(poll?.options.map(({ votes }) => votes)).toEqual([5, 4, 4]);
  expect(poll?.myVote).toBe('a');
});
