import { readChampionCard } from './championCard';

const CARD = {
  type: 'TOURNAMENT_CHAMPION',
  tournamentId: 't',
  tournamentName: 'Copa da Praça',
  champions: [{ userId: 'a', name: 'Renata' }],
};

test.each([
  [undefined],
  [{ ...CARD, type: 'NEWS' }],
  [{ ...CARD, champions: [] }],
  [{ ...CARD, champions: { userId: 'a' } }],
  [{ ...CARD, tournamentId: undefined }],
])('%j announces no champion', (card) => expect(readChampionCard(card)).toBeUndefined());

test.each([
  [{ prize: '150', prizeType: 'BONUS' }, 'R$\u00a0150,00 em bônus'],
  [{ prize: 144, cosmeticName: 'Majestade da mesa' }, 'R$\u00a0144,00'],
  [{ prize: 0, cosmeticName: 'Majestade da mesa', vipDays: 7 }, 'Majestade da mesa · 7 dias VIP'],
  [{ prize: 'muito', vipDays: 7 }, undefined],
])('%j brings %s', (prize, text) => expect(readChampionCard({ ...CARD, ...prize })?.prize).toBe(text));

test.each([
  [{ players: 8, rounds: 1 }, ['8 jogadores', '1 rodada']],
  [{ players: 0, rounds: 0, finalScore: { champion: 6, runnerUp: 4 } }, []],
  [
    {
      rounds: 2,
      finalScore: { champion: 6, runnerUp: 5 },
      runnersUp: [{ name: 'Davi' }, {}, { name: 'Bia' }],
    },
    ['2 rodadas', 'Final 6 × 5 contra Davi & Bia'],
  ],
])('%j tells %j', (figures, texts) =>
  expect(readChampionCard({ ...CARD, ...figures })?.facts.map(({ text }) => text)).toEqual(texts),
);
