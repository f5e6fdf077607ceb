import type { GameResult } from '../../rules/resultTypes';
import type { GamePlayer } from '../../rules/types';
import { summarizeMatchResult } from './matchResultSummary';

const PLAYERS = [{ userId: 'ana', team: 1 } as GamePlayer, { userId: 'leo', team: 2 } as GamePlayer];

const summary = (result: GameResult, wallet = {}) =>
  summarizeMatchResult({ result, userId: 'ana', fallbackPlayers: PLAYERS, wallet });

const money = (caption: string, amount: string) => ({ caption, amount: `R$\u00a0${amount}` });

test('a winner sees the prize, a loser what the entry was', () => {
  const stakes = { betAmount: 5, prizePerWinner: 9 };
  expect(summary({ ...stakes, winnerTeam: 1 })).toMatchObject({
    tone: 'win',
    hero: { title: 'VITÓRIA' },
    scores: 'sides',
    money: money('PRÊMIO', '9,00'),
  });
  expect(summary({ ...stakes, winnerTeam: 2 })).toMatchObject({
    tone: 'loss',
    hero: { title: 'Derrota', subtitle: 'Não foi dessa vez. A próxima é sua!' },
    money: money('VALOR DA ENTRADA', '5,00'),
  });
  expect(summary({ betAmount: 0, prizePerWinner: 0, winnerTeam: 1 }).money).toBeNull();
});

test.each([
  ['AFK_TIMEOUT', 'Derrota', 'Seu tempo de jogada acabou. Derrota por W.O.'],
  ['DISCONNECT_TIMEOUT', 'Derrota por W.O.', 'Você foi desconectado — derrota por W.O.'],
])('who lost by %s is told why, without comfort', (endReason, title, note) => {
  const lost = summary({ winnerTeam: 2, endReason });
  expect(lost.hero).toEqual({ kicker: 'FIM DE PARTIDA', title });
  expect(lost.notes).toEqual([note]);
  expect(summary({ winnerTeam: 2, endReason: 'constructor' })).toMatchObject({ notes: [] });
  // The other side won by the same reason.
  expect(summary({ winnerTeam: 1, endReason })).toMatchObject({ hero: { title: 'VITÓRIA' }, notes: [] });
});

test.each([
  [{ status: 'CANCELLED', refunded: true }, 'Partida cancelada', ['Entrada devolvida.'], 'none'],
  [{ status: 'CANCELLED' }, 'Partida cancelada', ['Ninguém venceu esta partida.'], 'none'],
  [{ status: 'FINISHED' }, 'Fim de jogo', [], 'sides'],
])('%j has no winner and moves no money', (result, title, notes, scores) => {
  const ended = summary({ ...result, betAmount: 5 });
  expect(ended).toMatchObject({ tone: 'neutral', hero: { title }, notes, scores, money: null });
});

test.each([
  [250, 5, ['Você recebeu R$\u00a02,50.']],
  [0, 5, ['A partida terminou. Não há movimento de saldo.']],
  [-250, 5, []],
  [undefined, 0, ['A partida terminou. Não há movimento de saldo.']],
])('an end by agreement with %s cents has neither winner nor loser', (cents, betAmount, notes) => {
  const agreementNets: Record<string, number> = cents === undefined ? {} : { ana: cents };
  const ended = summary({ endReason: 'MUTUAL_AGREEMENT', winnerTeam: 1, betAmount, agreementNets });
  expect(ended).toMatchObject({ tone: 'neutral', hero: { title: 'Encerrada por acordo' }, money: null });
  expect(ended).toMatchObject({ scores: 'none', notes });
});

test('a free-for-all has standings in place of two sides', () => {
  expect(summary({ mode: 'FFA_4P', winnerId: 'ana' })).toMatchObject({ tone: 'win', scores: 'standings' });
});

test('a win by forfeit that frees no bonus says so only to whom it matters', () => {
  const forfeit = { status: 'ABANDONED', winnerTeam: 1, matchRolloverContributionApplies: false };
  expect(summary(forfeit, { bonus_balance: '10' }).disclaimer).toMatch(/não conta para liberar o bônus/);
  expect(summary(forfeit).disclaimer).toBeNull();
});
