import { startBackend } from '../startBackend';
import { settings } from '../settings';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { signIn } from '../testing/signedInPlayer';

test.each([
  ['on a Friday evening', '2026-03-06T22:00:00Z'],
  ['a minute after the week has begun', '2026-03-02T03:01:00Z'],
])('nobody comes to an empty square %s', async (_, start) => {
  const backend = await startBackend({ port: 0, clock: manualClock(Date.parse(start)) });
  const { accessToken: token } = await signIn(backend, 'renata@pedravox.example', settings.demoPassword);
  const read = async (path: string) =>
    (await callApi(backend, `/social/${path}`, { token })).body as unknown as Record<
      string,
      { createdAt: string; url: string; media?: { url: string } }[]
    >;
  const { messages } = await read('chat');
  const { posts } = await read('wall');
  const { moments } = await read('moments');
  expect([messages.length, posts.length, moments.length]).toEqual([6, 4, 2]);
  const times = messages.map(({ createdAt }) => createdAt);
  expect([...new Set(times)].sort()).toEqual(times);

  const pictures = [...moments, ...posts.flatMap(({ media }) => media ?? [])];
  expect(pictures).toHaveLength(3);
  for (const { url } of pictures) expect((await fetch(`${backend.url}/api/v1${url}`)).status).toBe(200);
  expect(await read('reply-notices')).toEqual({ notices: [] });
  await backend.close();
});
