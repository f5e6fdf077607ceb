import { createHash, randomUUID } from 'node:crypto';
import sharp from 'sharp';
import type { GamePlayer } from '../../src/table/rules/types';
import type { Outfit } from '../cosmetics/wardrobes';
import { WIN_ANIMATIONS } from '../cosmetics/winAnimations';
import type { Match } from '../match/match';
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
  expect(loadout.reactionIds.map((id) => held(id)?.reactionKey)).toEqual(['palmas', 'que-sorte']);
  expect(held(loadout.tilePlacementFxId)?.effectKey).toBe('eclipse');
  expect(held(loadout.winAnimationId)?.animation).toMatchObject({ profile: 'BATIDA_V1' });
});

interface Cosmetics {
  balance: number;
  tomatoQuantity: number;
  shop: { id: string; name: string; imageUrl: string; priceCoins: number; quantity?: number }[];
  inventory: Cosmetics['shop'];
  loadout: Record<string, string | null>;
  appearance: { composedUrl: string; avatar: { catalogKey: string }; background: { catalogKey: string } };
}

async function shopper(given: Parameters<typeof signedInPlayer>[1]) {
  const { id, accessToken: token } = await signedInPlayer(backend, given);
  const send = async (deed: string, body: object, headers?: Record<string, string>) => {
    const reply = await callApi(backend, `/cosmetics/${deed}`, { token, body, headers });
    return reply.status === 200 ? 'ok' : `${reply.status} ${String(reply.body.code)}`;
  };
  return {
    id,
    token,
    cosmetics: async () => (await callApi(backend, '/cosmetics/me', { token })).body as unknown as Cosmetics,
    equip: (cosmeticId: string) => send('equip', { cosmeticId }),
    unequip: (cosmeticId: string) => send('unequip', { cosmeticId }),
    buy: (cosmeticId: string, priceCoins?: number, key: string = randomUUID()) =>
      send('purchase', { cosmeticId, idempotencyKey: key, priceCoins }, { 'idempotency-key': key }),
  };
}

const ids = (items: { id: string }[]) => items.map(({ id }) => id);

test('a purchase is charged once, however often it is sent, and moves the item to the collection', async () => {
  const { buy, cosmetics, token } = await shopper({ clubCoins: 500 });
  const { body: before } = await callApi(backend, '/cosmetics/balance', { token });
  expect(await Promise.all([1, 2, 3].map(() => buy('avatar-capivara', 80, 'same-key')))).toEqual([
    'ok',
    'ok',
    'ok',
  ]);
  expect(await buy('avatar-capivara')).toBe('409 ALREADY_HELD');
  expect(await buy('fundo-feltro', 0)).toBe('ok');

  const { balance, shop, inventory } = await cosmetics();
  expect(before).toEqual({ balance: 500, nameGlow: null });
  expect(balance).toBe(420);
  expect((await callApi(backend, '/cosmetics/balance', { token })).body.balance).toBe(420);
  expect(ids(inventory)).toEqual(expect.arrayContaining(['avatar-capivara', 'fundo-feltro']));
  expect(ids(shop).filter((id) => ids(inventory).includes(id))).toEqual([]);
});

test('what is bought and put on can be an achievement, whose coins are there at once', async () => {
  const { buy, equip, cosmetics, token } = await shopper({ clubCoins: 80 });
  await buy('avatar-capivara');
  await equip('avatar-capivara');
  const { body } = await callApi(backend, '/game/me/achievements', { token });
  const { pendingCelebrations, balance } = body as {
    pendingCelebrations: { key: string; coins: number }[];
    balance: number;
  };
  expect(pendingCelebrations.map(({ key }) => key)).toContain('look_avatar_common');
  expect(balance).toBe(pendingCelebrations.reduce((sum, { coins }) => sum + coins, 0));
  expect((await cosmetics()).balance).toBe(balance);
});

test.each([
  ['too few coins', 'avatar-onca', undefined, '409 TOO_FEW_COINS'],
  ['another price than it has', 'avatar-capivara', 79, '409 PRICE_CHANGED'],
  ['what everybody has', 'fundo-ardosia', 0, '409 ALREADY_HELD'],
  ["somebody else's portrait", 'avatar-renata', 0, '404 NOT_FOR_SALE'],
  ['what was withdrawn', 'brilho-estreia', 0, '404 NOT_FOR_SALE'],
  ['nothing that exists', 'avatar-pombo', 0, '404 NOT_FOR_SALE'],
  ['a price in pieces', 'avatar-capivara', 79.5, '400 INVALID_REQUEST'],
])('does not sell for %s', async (_reason, item, price, answer) => {
  const { buy, cosmetics } = await shopper({ clubCoins: 100 });
  const before = await cosmetics();
  expect(await buy(item, price)).toBe(answer);
  expect(await cosmetics()).toEqual(before);
});

test('what is for members shows while the membership is open, and only they can buy it', async () => {
  const { id, buy, cosmetics } = await shopper({ clubCoins: 120 });
  expect(ids((await cosmetics()).shop)).not.toContain('insignia-lua');
  backend.service.vip.isOpen = true;
  expect((await cosmetics()).shop).toContainEqual(
    expect.objectContaining({ id: 'insignia-lua', vipAccess: 'VIP_PURCHASE', requiresVip: true }),
  );
  expect(await buy('insignia-lua')).toBe('403 VIP_REQUIRED');
  backend.service.vip.grant(id, 1, 'ADMIN');
  expect((await cosmetics()).shop).toContainEqual(
    expect.objectContaining({ id: 'insignia-lua', requiresVip: false }),
  );
  expect(await buy('insignia-lua')).toBe('ok');
  backend.service.vip.isOpen = false;
  expect(ids((await cosmetics()).inventory)).toContain('insignia-lua');
});

test('a price that changes while the shop is open is charged only after it was seen', async () => {
  const { buy, cosmetics } = await shopper({ clubCoins: 500 });
  backend.service.catalogue.change((items) =>
    items.map((item) => (item.id === 'avatar-gato' ? { ...item, priceCoins: 150 } : item)),
  );
  expect(await buy('avatar-gato', 120)).toBe('409 PRICE_CHANGED');
  const { balance, shop } = await cosmetics();
  expect([balance, shop.find(({ id }) => id === 'avatar-gato')?.priceCoins]).toEqual([500, 150]);
  expect(await buy('avatar-gato', 150)).toBe('ok');
  expect((await cosmetics()).balance).toBe(350);
});

test('nobody holds more than five tomatoes', async () => {
  const { buy, cosmetics } = await shopper({ clubCoins: 100, outfit: { worn: [], tomatoes: 3 } });
  expect([await buy('reacao-tomate'), await buy('reacao-tomate'), await buy('reacao-tomate')]).toEqual([
    'ok',
    'ok',
    '409 LIMIT_REACHED',
  ]);
  const { balance, tomatoQuantity, shop, inventory } = await cosmetics();
  expect([balance, tomatoQuantity]).toEqual([70, 5]);
  expect(shop.find(({ id }) => id === 'reacao-tomate')?.quantity).toBe(5);
  expect(ids(inventory)).not.toContain('reacao-tomate');
});

test('one item of a kind is worn, several reactions, and without a look of their own all have the standard one', async () => {
  const { equip, unequip, cosmetics, token } = await shopper({
    outfit: {
      worn: ['avatar-gato', 'fundo-luar', 'brilho-estreia', 'reacao-palmas'],
      kept: ['avatar-onca', 'reacao-cafezinho'],
    },
  });
  expect(await equip('avatar-onca')).toBe('ok');
  expect(await equip('reacao-cafezinho')).toBe('ok');
  expect(await unequip('fundo-luar')).toBe('ok');
  expect((await cosmetics()).loadout).toMatchObject({
    avatarId: 'avatar-onca',
    avatarBackgroundId: 'fundo-ardosia',
    reactionIds: ['reacao-palmas', 'reacao-cafezinho'],
  });

  expect(await equip('avatar-capivara')).toBe('409 ITEM_NOT_HELD');
  expect(await equip('brilho-estreia')).toBe('409 ITEM_DISABLED');
  expect(await unequip('brilho-estreia')).toBe('ok');
  expect(await unequip('avatar-onca')).toBe('ok');
  const { loadout, appearance } = await cosmetics();
  expect(loadout).toMatchObject({ avatarId: 'avatar-domino-classico', nameGlowId: null });
  expect(appearance).toMatchObject({
    avatar: { catalogKey: 'avatar_pv_v1_domino_classico' },
    background: { catalogKey: 'avatar_bg_pv_v2_ardosia' },
  });
  const { body: user } = await callApi(backend, '/auth/me', { token });
  expect(user).toMatchObject({ avatar: appearance.composedUrl, appearance });
});

test('what is put on shows at the next table, and not at the one that is played', async () => {
  const ana = await shopper({
    outfit: { worn: ['avatar-gato'], kept: ['titulo-pe-quente', 'insignia-estrela'] },
  });
  const play = () =>
    backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [ana.id], fill: 'computer' });
  const seat = (match: Match) =>
    (tableView(match, ana.id).players as GamePlayer[]).find(({ userId }) => userId === ana.id);
  const now = play();
  await ana.equip('titulo-pe-quente');
  await ana.equip('insignia-estrela');
  expect(seat(now)).toMatchObject({ title: undefined, badge: undefined });
  now.leave(ana.id);
  const { composedUrl } = (await ana.cosmetics()).appearance;
  expect(seat(play())).toMatchObject({ title: 'Pé-quente', badge: '★', avatarUrl: composedUrl });
});

const picture = async (path: string) => {
  const reply = await fetch(`${backend.url}/api/v1${path}`);
  return Buffer.from(await reply.arrayBuffer());
};

test('every item with a picture has it, and a look is one picture of both its layers', async () => {
  const { cosmetics } = await shopper({ outfit: { worn: ['avatar-gato', 'fundo-luar'] } });
  const { shop, inventory, appearance } = await cosmetics();
  const pictures = [...shop, ...inventory];
  const kinds = await Promise.all(
    pictures.map(async ({ imageUrl }) => (await picture(imageUrl)).toString('latin1', 1, 4)),
  );
  expect(new Set(kinds)).toEqual(new Set(['PNG']));

  const composed = sharp(await picture(appearance.composedUrl)).removeAlpha();
  const { data, info } = await composed.raw().toBuffer({ resolveWithObject: true });
  const pixel = (x: number, y: number) => {
    const at = (Math.floor(y * info.height) * info.width + Math.floor(x * info.width)) * info.channels;
    return [...data.subarray(at, at + 3)];
  };
  const [night, fur] = [
    [21, 35, 65],
    [58, 78, 92],
  ];
  expect([pixel(0.02, 0.02), pixel(0.5, 0.4)]).toEqual([night, fur]);
});

test('the table sees what its players have equipped, and the animation of who plays a round out', async () => {
  const [ana, bia] = [
    await signedInPlayer(backend, { outfit: OUTFIT }),
    await signedInPlayer(backend, { outfit: { worn: ['efeito-eclipse', 'batida-roda-de-samba'] } }),
  ];
  const match = backend.service.matches.start({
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
