import { seededRandom } from '../seededRandom';
import type { Connection } from '../socket/connection';
import { openLobby } from '../testing/openLobby';

const STEPS = 400;

/** Whatever people do to each other, in any order: nobody meets those whom they have blocked, in no word of it. */
test.each([1, 2, 3])('who is blocked is gone from everywhere, %#', async (seed) => {
  const { service, clock, newPlayer } = await openLobby();
  const { accounts, players, social } = service;
  const { blocks, challenges, chat, notices, wall } = social;
  const random = seededRandom(seed);
  const oneOf = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)];
  const ids: string[] = [];
  for (let at = 0; at < 5; at += 1) ids.push((await newPlayer({ name: `Jogador${at}` })).id);
  const faults: string[] = [];
  let step = 0;

  const check = (viewerId: string, what: string, seen: unknown) => {
    const text = JSON.stringify(seen);
    for (const otherId of ids)
      if (
        blocks.has(viewerId, otherId) &&
        [otherId, accounts.find(otherId)!.name].some((mark) => text.includes(mark))
      )
        faults.push(`step ${step}: ${what}`);
  };
  for (const playerId of ids)
    players.add({
      playerId,
      rooms: new Set(['chat', 'wall']),
      post: (event: string, payload: object) => check(playerId, event, payload),
      send: (event: string, payload: object) => check(playerId, event, payload),
      onClosed: () => undefined,
    } as unknown as Connection);

  const request = () => ({ text: `passo ${step}`, requestId: String(step) });
  const act = (id: string, otherId: string) => {
    const account = accounts.find(id)!;
    const messages = chat.page(id).messages;
    const { posts } = wall.page(id, {});
    const post = oneOf(posts);
    const replies = post ? wall.replies(id, post.id).replies : [];
    const [challenge] = challenges.list(id).incoming;
    oneOf([
      () => chat.send(account, { ...request(), replyTo: random() < 0.7 ? oneOf(messages)?.id : undefined }),
      () => wall.send(account, request()),
      () => wall.sendReply(account, post.id, { ...request(), replyTo: oneOf(replies)?.id }),
      () => wall.like(id, post.id, random() < 0.7),
      () => blocks.add(id, otherId),
      () => blocks.remove(id, otherId),
      () => challenges.send({ id }, { toId: otherId, mode: 'INDIVIDUAL_1V1', betAmount: 0 }),
      () => challenges.decline(id, challenge.id),
      () => clock.advance(random() * 60_000),
    ])();
  };

  let refused = 0;
  for (step = 1; step <= STEPS && faults.length === 0; step += 1) {
    const id = oneOf(ids);
    try {
      act(id, oneOf(ids));
    } catch {
      refused += 1;
    }
    for (const viewerId of ids) {
      const page = wall.page(viewerId, {});
      check(viewerId, 'the chat', chat.page(viewerId));
      check(viewerId, 'the wall', page);
      check(viewerId, 'notices', notices.list(viewerId));
      check(viewerId, 'challenges', challenges.list(viewerId));
      for (const post of page.posts) {
        const { replies } = wall.replies(viewerId, post.id);
        check(viewerId, 'replies', replies);
        if (replies.length !== Math.min(post.replies, 30)) faults.push(`step ${step}: a wrong count`);
      }
    }
  }
  expect(faults).toEqual([]);
  expect(refused).toBeLessThan(STEPS / 2);
  service.stop();
});
