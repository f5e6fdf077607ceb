import {
  challengeStakeLabel,
  formatChallengeCountdown,
  outcomeText,
  readChatChallengeConfig,
  readChatChallenges,
} from './chatChallenges';

test('the stake is told with its prize, and a free match has none', () => {
  expect(challengeStakeLabel(2, 3.6).replaceAll('\u00a0', ' ')).toBe(
    'Entrada R$ 2,00 cada · Prêmio R$ 3,60 para quem vencer',
  );
  expect(challengeStakeLabel(0, 9)).toBe('Partida grátis, sem prêmio em dinheiro');
});

test.each([
  [0, '0:00'],
  [9, '0:09'],
  [60, '1:00'],
  [120, '2:00'],
])('%d seconds read %s', (seconds, text) => {
  expect(formatChallengeCountdown(seconds)).toBe(text);
});

test('what the server leaves out of its offer has a usual value, and what it garbles is left out', () => {
  const usual = { enabled: false, receiving: true, modes: [], bets: [0], prizes: {}, ttlSec: 120 };
  for (const reply of [undefined, {}, { modes: 'all', prizes: null, ttlSec: '90', enabled: 'yes' }])
    expect(readChatChallengeConfig(reply)).toEqual(usual);
  expect(
    readChatChallengeConfig({
      modes: ['CHESS', 'DOUBLES_SOLO'],
      bets: [2, '5', null],
      prizes: { 2: 3.6, 5: '9' },
    }),
  ).toMatchObject({ modes: ['DOUBLES_SOLO'], bets: [2], prizes: { 2: 3.6 } });
});

test('a challenge ends by the device time at which it was asked for, and one without an id is none', () => {
  const { incoming, outgoing } = readChatChallenges(
    { incoming: [{ id: 'a', remainingMs: 9000 }, { id: 'b', remainingMs: -1 }, { remainingMs: 5 }, null] },
    1000,
  );
  expect(incoming.map(({ id, deadline }) => [id, deadline])).toEqual([
    ['a', 10_000],
    ['b', 1000],
  ]);
  expect(outgoing).toBeNull();
});

test.each([
  ['DECLINED', 'Tião recusou o desafio.'],
  ['LOST_IN_THE_POST', 'O desafio não pôde começar. Nenhum valor foi cobrado.'],
  ['toString', 'O desafio não pôde começar. Nenhum valor foi cobrado.'],
])('what became of a challenge can be read: %s', (status, text) => {
  const { outgoing } = readChatChallenges({ outgoing: { id: 'a', to: { name: 'Tião' }, status } }, 0);
  expect(outgoing && outcomeText(outgoing)).toBe(text);
});
