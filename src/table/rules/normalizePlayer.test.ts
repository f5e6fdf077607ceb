import { normalizePlayer } from './normalizePlayer';

const winAnimation = {
  cosmeticId: 7,
  versionId: 'v1',
  sha256: 'abc',
  animationProfile: 'BATIDA_V2',
  format: 'lottie',
};

const known = normalizePlayer(
  {
    userId: 'ana',
    name: 'Ana',
    avatar: '/ana.png',
    leagueRank: 'gold',
    title: ' Mestre ',
    tilePlacementFx: 'gelo',
    vip: true,
    is_verified_creator: true,
    nameGlow: '#ffcc00',
    timeReserveMsRemaining: -5,
    controller: 'OUT',
    winAnimation,
  },
  0,
);

test.each([
  [{ user_id: 'ana', is_bot: true, avatar_url: '/a.png' }, 'ana'],
  [{ user: { id: 'ana', avatar: '/a.png' }, id: 'entry', isBot: true }, 'ana'],
  [{ id: 12, isBot: true, user: { avatarUrl: '/a.png' } }, '12'],
])('finds the player in %o', (entry, userId) => {
  expect(normalizePlayer(entry, 3)).toMatchObject({ userId, avatarUrl: '/a.png', isBot: true });
});

test('an entry that is missing still fills its seat', () => {
  expect(normalizePlayer(null, 2)).toMatchObject({
    userId: 'p2',
    seat: 2,
    team: 1,
    hand: [],
    connected: true,
  });
  expect(normalizePlayer(null, 2, undefined, true).team).toBe(3);
});

test('honours that are none leave the others at their seat', () => {
  const honor = { place: 1, kind: 'WEEK', periodKey: '2027-W01', validFrom: '', expiresAt: '' };
  const podiumHonors = [null, 'ouro', { place: {}, periodKey: 5 }, honor];
  expect(normalizePlayer({ podiumHonors }, 0).podiumHonors).toEqual([honor]);
});

test('reads each field in the form that the table shows', () => {
  expect(known).toMatchObject({
    leagueRank: 'GOLD',
    leagueFrameRank: 'GOLD',
    title: 'Mestre',
    nameGlow: '#FFCC00',
    timeReserveMsRemaining: 0,
    winAnimation: { cosmeticId: '7', durationMs: 0, posterFrame: 0 },
  });
  expect(normalizePlayer({ nameGlow: '#fc0', timeReserveMsRemaining: '5', handSlot: 3 }, 0)).toMatchObject({
    nameGlow: undefined,
    timeReserveMsRemaining: undefined,
    handSlot: undefined,
  });
});

test('what a snapshot leaves out stays, what it sends as null goes', () => {
  const kept = normalizePlayer({ userId: 'ana' }, 0, known);
  expect(kept).toEqual({ ...known, nameGlow: undefined, timeReserveMsRemaining: undefined });
  expect(kept.winAnimation).toBe(known.winAnimation);

  const cleared = { leagueRank: null, leagueFrameRank: null, title: null, tilePlacementFx: null };
  expect(normalizePlayer({ ...cleared, vip: null, winAnimation: null }, 0, known)).toMatchObject({
    leagueRank: null,
    leagueFrameRank: null,
    title: undefined,
    tilePlacementFx: undefined,
    vip: false,
    winAnimation: undefined,
  });
});

test.each([
  [undefined, 'OUT'],
  ['BOT', 'OUT'],
  ['AUTO_NEUTRAL', 'AUTO_NEUTRAL'],
  ['HUMAN', undefined],
])('a seat that was left and now has the controller %p has %p', (sent, controller) => {
  expect(normalizePlayer({ controller: sent }, 0, known).controller).toBe(controller);
});

test.each([{ format: 'gif' }, { sha256: '' }, { animationProfile: 'BATIDA_V3' }])(
  'has no win animation with %o',
  (change) => {
    const entry = { winAnimation: { ...winAnimation, ...change } };
    expect(normalizePlayer(entry, 0, known).winAnimation).toBeUndefined();
  },
);
