import type { GameMode } from '../../utils/gameModes';
import type { TournamentRecord } from '../../store/tournamentRecord';
import {
  cancellationText,
  extensionText,
  finishedTablesText,
  startReminderHint,
  waitingCountdownText,
  waitingFormatLine,
  waitingPill,
} from './waitingRoomTexts';

test.each([
  [3605, '01:00:05', null],
  [3599, '59:59', null],
  [870, '14:30', 'Seu torneio começa em 15 minutos.'],
  [300, '05:00', 'Seu torneio começa em 5 minutos.'],
  [180, '03:00', null],
  [90, '01:30', 'Seu torneio começa em 2 minutos.'],
  [60, '01:00', null],
  [0, '00:00', null],
])('%d seconds before the start: %s, %s', (seconds, countdown, hint) => {
  expect(waitingCountdownText(seconds)).toBe(countdown);
  expect(startReminderHint(seconds)).toBe(hint);
});

test('what came back of the fee is told with the reason', () => {
  expect(cancellationText('Faltou gente', 0)).toBe('Faltou gente.');
  expect(cancellationText('Faltou gente', 10)).toBe('Faltou gente. R$\u00a010,00 reembolsados.');
});

test('an extension tells how many are missing, where the server says so', () => {
  expect(extensionText(3)).toBe('Faltam 3 jogadores para o mínimo de 4. Mais 2 minutos.');
  expect(extensionText(1)).toBe('Falta 1 jogador para o mínimo de 4. Mais 2 minutos.');
  expect(extensionText(0)).toBe('Menos de 4 jogadores. Mais 2 minutos para chegar ao mínimo.');
});

test.each<[GameMode | null, number, string, boolean?]>([
  [null, 16, 'Individual 2P · Eliminatória'],
  ['DOUBLES_2V2', 16, 'Duplas 2x2 · Sua dupla é sorteada no início.', true],
  ['DOUBLES_2V2', 16, 'Duplas 2x2'],
  ['DOUBLES_SOLO', 16, 'Duplas 1x1'],
  ['FFA_4P', 16, 'Individual 4P · até 16 participantes · mínimo 4 para iniciar · mesas de 2 a 4 · 1 avança'],
  ['FFA_4P', 0, 'Individual 4P · até 64 participantes · mínimo 4 para iniciar · mesas de 2 a 4 · 1 avança'],
])('the format of %s for %d players', (mode, most, line, isPreStart = false) => {
  const tournament = { mode, max_players: most } as TournamentRecord;
  expect(waitingFormatLine({ tournament, totalRounds: 1, bracketSize: 8 }, isPreStart)).toBe(line);
});

test.each([
  ['over', 'Final', 'IN_PROGRESS', 'Cancelado'],
  ['over', null, 'FINISHED', 'Encerrado'],
  ['bye', 'Final', 'IN_PROGRESS', 'BYE · avanço automático'],
  ['tables', 'Semifinal', 'IN_PROGRESS', 'Semifinal · em andamento'],
  ['countdown', null, 'FULL', 'Lotado · começa em breve'],
  ['countdown', null, undefined, 'Inscrições abertas'],
  ['starting', null, 'IN_PROGRESS', 'Em andamento'],
  ['starting', null, 'FULL', 'Iniciando torneio…'],
] as const)('%s, in round %s with status %s: %s', (card, round, status, text) => {
  expect(waitingPill(card, round, status).text).toBe(text);
});

test('a round that has no tables yet has none to end', () => {
  const round = { number: 1, playersRemaining: 8, playersWaiting: 0 };
  expect(finishedTablesText({ ...round, gamesFinished: 3, gamesInProgress: 1 })).toBe(
    '3 de 4 partidas concluídas',
  );
  expect(finishedTablesText({ ...round, gamesFinished: 0, gamesInProgress: 0 })).toBe(
    '0 de 0 partidas concluídas',
  );
});
