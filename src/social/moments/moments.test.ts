import {
  firstChoice,
  momentAmountLabels,
  momentExpiryLabel,
  momentModeLabel,
  momentShareText,
  readMomentsList,
  readSharedMedia,
  sharedMediaOf,
} from './moments';

const sent = {
  id: 'm1',
  gameId: 'g1',
  url: '/pictures/1',
  width: 576,
  height: 1280,
  mode: 'FFA_4P',
  createdAt: '2027-01-12T19:12:08.000Z',
  expiresAt: '2027-01-19T19:12:08.000Z',
  publishable: true,
  entryAmount: '5.00',
  prizeAmount: 9,
};

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

test.each([
  [0, 'Expirado'],
  [59 * MINUTE, 'Expira em menos de 1 hora'],
  [24 * HOUR - MINUTE, 'Expira em 23 h'],
  [24 * HOUR, 'Expira em 1 dia'],
  [36 * HOUR, 'Expira em 2 dias'],
  [NaN, 'Expirado'],
])('%d ms before its end a moment says: %s', (left, label) => {
  const now = Date.parse('2027-01-12T12:00:00Z');
  const expiresAt = Number.isNaN(left) ? '' : new Date(now + left).toISOString();
  expect(momentExpiryLabel(expiresAt, now)).toBe(label);
});

test.each([
  [{ entryAmount: 0, prizeAmount: null }, []],
  [{ entryAmount: '', prizeAmount: undefined }, []],
  [{ entryAmount: '0.00', prizeAmount: 9 }, ['Entrada R$\u00a00,00', 'Prêmio R$\u00a09,00']],
])('only amounts that were sent are shown: %j', (amounts, labels) => {
  const media = readSharedMedia({ ...sent, ...amounts });
  expect(media && momentAmountLabels(media)).toEqual(labels);
});

test('a mode that the app does not know counts as a match of two', () => {
  expect(['', 'ARENA_1V1', 'FFA_4P', 'NEW'].map(momentModeLabel)).toEqual([
    'Partida',
    'Individual 2P',
    'Individual 4P',
    'Individual 2P',
  ]);
});

test('what a player hides leaves the app neither with the picture nor in its title', () => {
  const [moment] = readMomentsList({ moments: [sent] }).moments;
  const hidden = { showEntry: false, showPrize: false };
  expect(sharedMediaOf(moment, hidden)).toMatchObject({ entryAmount: undefined, prizeAmount: undefined });
  expect(momentShareText(moment, hidden)).toBe('Meu momento no Pedravox · Individual 4P');
  expect(momentShareText(moment, { showEntry: true, showPrize: true })).toBe(
    'Meu momento no Pedravox · Individual 4P · Entrada R$\u00a05,00 · Prêmio R$\u00a09,00',
  );
});

test('an amount that is not there is never chosen', () => {
  const [free] = readMomentsList({ moments: [{ ...sent, entryAmount: 0, prizeAmount: null }] }).moments;
  const all = { showEntry: true, showPrize: true };
  expect(firstChoice(free, all)).toEqual({ momentId: 'm1', showEntry: false, showPrize: false });
});

test('a moment without a picture or an id is left out', () => {
  const { moments } = readMomentsList({ moments: [null, { ...sent, url: '' }, { ...sent, id: 7 }, sent] });
  expect(moments.map(({ id }) => id)).toEqual(['m1']);
});
