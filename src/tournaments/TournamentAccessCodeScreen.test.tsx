import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { tournamentWith } from '../../tests/helpers/tournamentWith';
import { api } from '../services/api';
import { useTournamentCatalogStore } from '../store/tournamentCatalog.store';
import { TournamentAccessCodeScreen } from './TournamentAccessCodeScreen';

jest.mock('../services/api', () => ({
  ...jest.requireActual<object>('../services/api'),
  api: { get: jest.fn() },
}));

const cup = tournamentWith({ id: 'copa', name: 'Copa', entry_fee: 5 });

async function open(known: object[], listed: object[] | null): Promise<void> {
  useTournamentCatalogStore.setState({ tournaments: known as never });
  jest.mocked(api.get).mockImplementation(async () => {
    if (!listed) throw new Error('Network Error');
    return { data: { tournaments: listed } } as never;
  });
  const params = { tournamentId: 'copa', tournamentName: 'Taça', entryFee: 0 };
  await openScreen('TournamentAccessCode', TournamentAccessCodeScreen, { params });
}

test.each([
  ['known', [cup], null],
  ['asked for', [], [cup]],
])('the list, %s, says what the tournament is and costs', async (_, known, listed) => {
  await open(known, listed);
  screen.getByText('Copa');
  screen.getByRole('button', { name: /^Entrar por R\$\s5,00$/ });
  // It begins while the player types.
  await act(async () => useTournamentCatalogStore.setState({ tournaments: [] }));
  screen.getByText('Copa');
});

test('what cannot be read is asked for again, and what is not there is said', async () => {
  await open([], null);
  screen.getByText('Não foi possível carregar o torneio.');
  jest.mocked(api.get).mockResolvedValue({ data: { tournaments: [] } } as never);
  await act(async () => void fireEvent.press(screen.getByText('Tentar novamente')));
  screen.getByText('Torneio não encontrado.');
  expect(screen.queryByRole('button', { name: /^Entrar/ })).toBeNull();
});
