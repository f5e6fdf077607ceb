import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { LeagueGuideScreen } from './LeagueGuideScreen';

jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../services/api', () => ({ api: { get: jest.fn() }, apiUrl: (path: string) => path }));
const get = jest.mocked(api.get);

test('without the server the leagues are explained all the same, and nobody is told to be in one', async () => {
  get.mockRejectedValue(new Error('offline'));
  await openScreen('LeagueGuide', LeagueGuideScreen);
  screen.getByText('São 6 ligas. Os pontos desta tela são os pontos do mês.');
  screen.getByText('Não foi possível carregar sua liga.');
  expect(screen.queryByText(/Sua liga:|liga máxima/)).toBeNull();

  const data = {
    rank: 'GOLD',
    points: 650,
    next_rank: 'PLATINUM',
    points_to_next: 250,
    monthly_coins_enabled: false,
  };
  get.mockImplementation(async () => ({ data }) as never);
  await act(async () => fireEvent.press(screen.getByText('Tentar novamente')));
  screen.getByText('Sua liga: Ouro');
  screen.getByText('Faltam 250 pontos para Platina');
  screen.getByText('Premiação do mês pausada');
});
