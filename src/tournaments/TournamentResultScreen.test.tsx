import { screen } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { TournamentResultScreen } from './TournamentResultScreen';

jest.mock('../services/api', () => ({
  ...jest.requireActual<object>('../services/api'),
  api: { get: jest.fn() },
}));

const get = jest.mocked(api.get);
const CLAIM = { won: true, prize: 5000, finalPosition: 1 };

async function open(reply: object | number, params: object = CLAIM): Promise<void> {
  get.mockReset().mockImplementation(async () => {
    if (typeof reply === 'number') throw { response: { status: reply } };
    return { data: reply } as never;
  });
  await openScreen('TournamentResult', TournamentResultScreen, {
    params: { tournamentId: 'cup', ...params },
    below: ['Main'],
  });
}

test.each<[string, object | number, string[]]>([
  [
    'a champion',
    { status: 'FINISHED', champion: true, prizeWon: 10, prizeType: 'BONUS', totalPlayers: 8 },
    ['VOCÊ É O\nCAMPEÃO!', '1º / 8', 'Prêmio em bônus', 'R$\u00a010,00'],
  ],
  [
    'a player who is out',
    { status: 'IN_PROGRESS', eliminated: true, finalPosition: 5, totalPlayers: 8 },
    ['Fim de torneio', '5º / 8', 'Prêmio', '—'],
  ],
  ['somebody else', { status: 'NOT_ENROLLED' }, ['Você não participou deste torneio.']],
  ['nobody', 404, ['Torneio não encontrado.']],
  ['a player in trouble', 500, ['Não foi possível carregar o resultado.', 'Tentar novamente']],
])('whatever an address claims, the service says how it ended: for %s', async (_, reply, texts) => {
  await open(reply);
  for (const text of texts) screen.getByText(text);
  expect(screen.queryByText(/5\.000/)).toBeNull();
});

test('a tournament that goes on has no result, but a waiting room', async () => {
  await open({ status: 'IN_PROGRESS' });
  expect(openRoutes()).toEqual(['Main', 'TournamentWaiting']);
});

test('what the app has just heard stands there at once, and is not asked for again', async () => {
  await open(500, { outcome: { ...CLAIM, prize: 36, isBonus: false } });
  screen.getByText('R$\u00a036,00');
  expect(get).not.toHaveBeenCalled();
});
