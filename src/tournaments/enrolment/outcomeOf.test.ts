import { readTournamentMyResult } from '../result/tournamentMyResult';
import { outcomeOf } from './outcomeOf';

test.each([
  [{ status: 'IN_PROGRESS' }, null],
  [{ status: 'IN_PROGRESS', champion: true }, null],
  [{ status: 'FINISHED', champion: true }, 'result'],
  [{ status: 'IN_PROGRESS', eliminated: true }, 'result'],
  [{ status: 'CANCELLED', eliminated: true }, { cancellation: 'Este torneio foi cancelado.' }],
  [{ status: 'CANCELLED', reason: 'Chuva' }, { cancellation: 'Este torneio foi cancelado.' }],
  [
    { unseated: true, reason: 'Faltou a dupla', refundAmount: 5 },
    { cancellation: 'Faltou a dupla. R$\u00a05,00 reembolsados.' },
  ],
])('the standing %j ends the waiting with %j', (reply, end) => {
  expect(outcomeOf(readTournamentMyResult(reply))).toEqual(end);
});

test('who reads of a cancellation days later reads which tournament it was', () => {
  const result = readTournamentMyResult({ status: 'CANCELLED', refundAmount: 5 });
  expect(outcomeOf(result, 'Copa')).toEqual({
    cancellation: 'Torneio cancelado: Copa. R$\u00a05,00 reembolsados.',
  });
});
