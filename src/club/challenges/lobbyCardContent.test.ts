import { readClubChallenges } from '../clubChallengeRecord';
import { lobbyCardContent } from './lobbyCardContent';

const OPEN = { enabled: true, showLobbyCard: true, todayKey: '2027-01-05' };
const TODAY = {
  kind: 'DAILY',
  title: 'Vencer 3 partidas',
  state: 'IN_PROGRESS',
  progress: 0.5,
  goals: [{ current: 5, target: 3, label: 'vitórias' }],
  reward: { kind: 'COINS', coins: 15 },
};
const PASSPORT = { phase: 'SCHEDULED', total: 7, days: [{ dayKey: '2027-01-18' }] };
const card = (view: object) => lobbyCardContent(readClubChallenges({ ...OPEN, ...view }));

test('the card tells how far the player is, and what it brings', () => {
  expect(card({ today: TODAY })).toMatchObject({
    kicker: 'Desafio do Dia',
    sub: '3/3 vitórias · +15 moedas',
    progress: 0.5,
    line: '3/3 · desafio do dia',
  });
  expect(card({ today: { ...TODAY, state: 'REWARD_PENDING' } })).toMatchObject({
    isDone: true,
    progress: 1,
    line: 'Volte amanhã',
  });
  expect(card({ today: { ...TODAY, goals: [] } })).toMatchObject({ line: 'desafio do dia', sub: null });
  expect(card({ event: PASSPORT })).toMatchObject({
    title: 'Começa 18 jan',
    sub: 'Um selo por dia, 7 dias e\u00a0um\u00a0presente\u00a0especial',
    line: 'Passaporte de 7 dias',
  });
});

test.each([
  [{ today: TODAY, suspended: true }],
  [{ today: TODAY, showLobbyCard: false }],
  [{ today: TODAY, enabled: false }],
  [{}],
  [{ event: { ...PASSPORT, phase: 'RUNNING' } }],
  [{ event: { ...PASSPORT, days: [] } }],
])('%j leaves the lobby without the card', (view) => {
  expect(card(view)).toBeNull();
  expect(lobbyCardContent(null)).toBeNull();
});
