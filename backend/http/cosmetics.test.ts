import { createHash } from 'node:crypto';
import type { Outfit } from '../cosmetics/wardrobes';
import { WIN_ANIMATIONS } from '../cosmetics/winAnimations';
import { legalPlays, resultOf } from '../match/round';
import { roundEnd } from '../match/roundEnd';
import { tableView } from '../match/tableView';
import { seededRandom } from '../seededRandom';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer } from '../testing/signedInPlayer';

const clock = manualClock();
let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0, clock, random: seededRandom(3), pauses: 0 });
});
afterAll(() => backend.close());

const OUTFIT: Outfit = {
  worn: ['efeito-eclipse', 'batida-sol-da-vila', 'reacao-palmas', 'reacao-que-sorte'],
  tomatoes: 4,
};

test('tells players what they hold, and every equipped thing is among it', async () => {
  const { accessToken: token } = await signedInPlayer(backend, { clubCoins: 70, outfit: OUTFIT });
  const { body } = await callApi(backend, '/cosmetics/me', { token });
  expect(body).toMatchObject({ balance: 70, tomatoQuantity: 4, shopEnabled: true });

  const { inventory, loadout } = body as {
    inventory: { id: string; reactionKey?: string; effectKey?: string; animation?: object }[];
    loadout: { reactionIds: string[]; winAnimationId: string; tilePlacementFxId: string };
  };
  const held = (id: string) => inventory.find((item) => item.id === id);
  expect(loadout.reactionIds.map((id) => held(id)?.reactionKey)).toEqual(['palmas', 'que_sorte']);
  expect(held(loadout.tilePlacementFxId)?.effectKey).toBe('eclipse');
  expect(held(loadout.winAnimationId)?.animation).toMatchObject({ profile: 'BATIDA_V1' });
});

test('the table sees what its players have equipped, and the animation of who plays a round out', async () => {
  const [ana, bia] = [
    await signedInPlayer(backend, { outfit: OUTFIT }),
    await signedInPlayer(backend, { outfit: { worn: ['efeito-eclipse', 'batida-roda-de-samba'] } }),
  ];
  const { match } = backend.startMatch({
    mode: 'INDIVIDUAL_1V1',
    players: [ana.id, bia.id],
    targetScore: 99,
  });
  match.enter(ana.id);
  match.enter(bia.id);
  const worn: Record<string, string> = { [ana.id]: 'batida-sol-da-vila', [bia.id]: 'batida-roda-de-samba' };
  expect(tableView(match, bia.id).players).toMatchObject(
    match.seats.map(({ id }) => ({
      tilePlacementFx: 'eclipse',
      winAnimation: { cosmeticId: worn[id], format: 'lottie' },
    })),
  );

  const ends = new Set<string>();
  while (match.stage !== 'over') {
    const { round, roundNumber, seats } = match;
    const result = resultOf(round);
    if (result) {
      const { winAnimation, winnerId } = roundEnd(match, result, 0);
      const isPlayedOut = !result.block && winnerId;
      expect(winAnimation?.cosmeticId).toBe(isPlayedOut ? worn[winnerId] : undefined);
      ends.add(isPlayedOut ? winnerId : 'blocked');
      clock.advance(0);
      continue;
    }
    const [play] = legalPlays(round);
    const { id } = seats[round.turn];
    const clientMoveId = `${roundNumber}.${round.turnCount}`;
    if (play) match.play(id, { ...play, roundNumber, turnCount: round.turnCount, clientMoveId });
    else match.pass(id);
  }
  expect(ends).toEqual(new Set([ana.id, bia.id, 'blocked']));
});

const asset = (path: string) => fetch(`${backend.url}/api/v1/cosmetics/assets/${path}`);

test.each(WIN_ANIMATIONS.map(({ ref }) => ref))('$cosmeticId comes whole', async (ref) => {
  const document = Buffer.from(await (await asset(`${ref.versionId}/lottie`)).arrayBuffer());
  expect(createHash('sha256').update(document).digest('hex')).toBe(ref.sha256);
  expect(document.length).toBeLessThan(60_000);
  if (ref.animationProfile !== 'BATIDA_V1') return;
  const poster = await asset(`${ref.versionId}/poster`);
  expect(poster.headers.get('content-type')).toBe('image/png');
  expect(Buffer.from(await poster.arrayBuffer()).toString('latin1', 1, 4)).toBe('PNG');
});

test.each([
  'batida-seca/lottie',
  'batida-seca.json/lottie',
  '..%2Fwardrobes.ts/lottie',
  '%2Fetc%2Fpasswd/poster',
])('knows no %s', async (path) => {
  const reply = await asset(path);
  expect([reply.status, await reply.json()]).toEqual([
    404,
    { code: 'NOT_FOUND', error: 'Animação não encontrada.' },
  ]);
});
