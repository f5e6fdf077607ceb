import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { tournamentWith } from '../../../tests/helpers/tournamentWith';
import { openUrl } from '../../platform/openUrl';
import { toast } from '../../store/toast.store';
import { InPersonTournamentCard } from './InPersonTournamentCard';
import { TournamentListCard } from './TournamentListCard';

jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../../platform/openUrl', () => ({ openUrl: jest.fn(async () => undefined) }));

const player = {
  houseEdgePercent: 10,
  myActiveReferrals: 0,
  referralPendingReferrals: 0,
  referralMinGamesForActive: 3,
  referralShareUrl: null,
};
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

test('a press on the card opens it, and its button leads into the tournament', () => {
  const [onJoin, onToggle] = [jest.fn(), jest.fn()];
  const t = tournamentWith({ initial_prize_pool: 50 });
  render(<TournamentListCard t={t} {...player} onJoin={onJoin} onToggle={onToggle} />);
  expect(screen.queryByText('Ver torneio')).toBeNull();
  press(/^Copa\. INSCRIÇÕES ABERTAS\. R\$.50,00\. Ver detalhes$/);
  expect(onToggle).toHaveBeenCalledWith('copa');

  screen.rerender(<TournamentListCard t={t} {...player} expanded onJoin={onJoin} onToggle={onToggle} />);
  press('Ver torneio: Copa');
  expect(onJoin).toHaveBeenCalledWith(t);
});

test('a card says so when the start comes near, though the server has nothing new', () => {
  jest.useFakeTimers();
  const t = tournamentWith({ starts_at: new Date(Date.now() + 121 * 60_000).toISOString() });
  render(<TournamentListCard t={t} {...player} expanded onJoin={jest.fn()} />);
  expect(screen.getByText('INSCRIÇÕES ABERTAS')).toBeOnTheScreen();
  act(() => jest.advanceTimersByTime(60_000));
  expect(screen.getByText('COMEÇA EM BREVE')).toBeOnTheScreen();
  expect(screen.getByText('Ver torneio')).toBeOnTheScreen();
  act(() => jest.advanceTimersByTime(90 * 60_000));
  expect(screen.getByText('Entrar')).toBeOnTheScreen();
  jest.useRealTimers();
});

test('a full tournament takes no press', () => {
  const onJoin = jest.fn();
  render(<TournamentListCard t={tournamentWith({ status: 'FULL' })} {...player} expanded onJoin={onJoin} />);
  press('Lotado: Copa');
  expect(onJoin).not.toHaveBeenCalled();
});

test('a tournament with a code lets in through its lock only', () => {
  const onJoin = jest.fn();
  const t = tournamentWith({ requires_access_code: true, partner_name: 'Bar do Tião' });
  render(<TournamentListCard t={t} {...player} expanded onJoin={onJoin} />);
  expect(screen.getByText('Bar do Tião')).toBeOnTheScreen();
  expect(screen.queryByText('Ver torneio')).toBeNull();
  press('Digitar código de acesso');
  expect(onJoin).toHaveBeenCalledWith(t);
});

test('friends are invited by the own link, and without one nothing opens', async () => {
  const notice = jest.spyOn(toast, 'error').mockReturnValue();
  const t = tournamentWith({ min_active_referrals: 3 });
  const card = (props: object) => (
    <TournamentListCard t={t} {...player} {...props} expanded onJoin={jest.fn()} />
  );
  render(card({}));
  expect(screen.queryByText(/amigos ativos/)).toBeNull();
  press('Convidar pelo WhatsApp');
  expect(notice).toHaveBeenCalledWith(expect.stringMatching(/^Não foi possível carregar seu link/));
  expect(openUrl).not.toHaveBeenCalled();

  screen.rerender(card({ referralPendingReferrals: 1, referralShareUrl: 'https://convite.example/ana' }));
  expect(screen.getByText('0 de 3 amigos ativos')).toBeOnTheScreen();
  press('Convidar pelo WhatsApp');
  await waitFor(() => expect(openUrl).toHaveBeenCalledWith(expect.stringContaining('convite.example')));

  screen.rerender(card({ myActiveReferrals: 4 }));
  expect(screen.getByText('3 de 3 amigos ativos')).toBeOnTheScreen();
  expect(screen.queryByText('Indique amigos')).toBeNull();
  expect(screen.getByText('Ver torneio')).toBeOnTheScreen();
});

test('a tournament at real tables names its place, and a lock names the tournament', () => {
  const onPress = jest.fn();
  const inPerson = { is_in_person: true, address: 'Praça Mauá, 120, Santos' };
  const card = (fields: object) => (
    <InPersonTournamentCard t={tournamentWith({ ...inPerson, ...fields })} {...player} onPress={onPress} />
  );
  render(card({}));
  expect(screen.getByText('Praça Mauá')).toBeOnTheScreen();
  press('Ver torneio presencial Copa');

  screen.rerender(card({ requires_access_code: true }));
  expect(screen.getByText('Copa')).toBeOnTheScreen();
  press('Digitar código de acesso');

  screen.rerender(card({ requires_access_code: true, am_enrolled: true }));
  press('Ver ingresso do torneio Copa');
  expect(onPress).toHaveBeenCalledTimes(3);
});
