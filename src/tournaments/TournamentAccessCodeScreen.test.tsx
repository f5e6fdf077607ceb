import { screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { tournamentWith } from '../../tests/helpers/tournamentWith';
import { TournamentAccessCodeScreen } from './TournamentAccessCodeScreen';
import { useTournamentCatalogStore } from '../store/tournamentCatalog.store';

test.each([
  [
    'an address cannot make a tournament look free',
    [tournamentWith({ entry_fee: 5 })],
    /^Entrar por R\$\s5,00$/,
  ],
  ['one that is in no list is what it was opened with', [], 'Entrar'],
])('%s', async (_, tournaments, button) => {
  useTournamentCatalogStore.setState({ tournaments });
  const params = { tournamentId: 'copa', tournamentName: 'Torneio', startsAt: '', entryFee: 0 };
  await openScreen('TournamentAccessCode', TournamentAccessCodeScreen, { params });
  expect(screen.getByRole('button', { name: button })).toBeTruthy();
});
