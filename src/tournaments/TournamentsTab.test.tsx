import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { useBottomNavStore } from '../frame/bottomNav.store';
import { checkPlayGates } from '../lobby/checkPlayGates';
import { openRoute } from '../navigation/navigationRef';
import { useProtectionStore } from '../protection/protection.store';
import { api } from '../services/api';
import { observeSocketEvents } from '../services/observeSocketEvents';
import { useAuthStore } from '../store/auth.store';
import { useToastStore } from '../store/toast.store';
import { useTournamentStore } from '../store/tournament.store';
import { TournamentsTab } from './TournamentsTab';

jest.mock('../services/api', () => ({
  ...jest.requireActual('../services/api'),
  api: { get: jest.fn(), post: jest.fn() },
}));
jest.mock('../services/observeSocketEvents', () => ({ observeSocketEvents: jest.fn() }));
jest.mock('../lobby/checkPlayGates', () => ({ checkPlayGates: jest.fn() }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../navigation/navigationRef', () => ({
  ...jest.requireActual('../navigation/navigationRef'),
  openRoute: jest.fn(),
}));

// The list draws its rows bit by bit, also after a test.
jest.useFakeTimers({ now: Date.parse('2027-01-15T12:00:00Z') });

const STARTS_AT = '2027-01-16T23:00:00.000Z';
const tournament = (name: string, fields: object = {}) => ({
  id: name,
  name,
  status: 'OPEN',
  mode: 'INDIVIDUAL_1V1',
  starts_at: STARTS_AT,
  entry_fee: 5,
  prize_type: 'REAL',
  initial_prize_pool: 150,
  max_players: 16,
  current_players: 3,
  ...fields,
});

let tournaments: object[];
/** What the server says of the player's protection. */
let protection: object;
let hear: Record<string, (payload: object) => void>;
const player = (balance: number) => ({ id: 'ana', name: 'Ana Alves', wallet: { real_balance: balance } });

beforeEach(() => {
  jest.clearAllMocks();
  tournaments = [];
  protection = {};
  (api.get as jest.Mock).mockImplementation(async (path: string) => ({
    data: path === '/responsible-play/status' ? protection : { tournaments },
  }));
  (observeSocketEvents as jest.Mock).mockImplementation((handlers) => {
    hear = handlers;
    return () => undefined;
  });
  (checkPlayGates as jest.Mock).mockResolvedValue(true);
  useAuthStore.setState({ user: player(20), refreshUser: async () => player(15) } as never);
  useBottomNavStore.setState({ lobbyTab: 'torneios' });
  useProtectionStore.setState({ protection: null });
  useTournamentStore.setState({ activeTournament: null });
  useToastStore.setState({ toasts: [] });
});

const open = () => openScreen('Main', TournamentsTab, { params: { tab: 'torneios' } });
const press = (name: string | RegExp) =>
  act(async () => void fireEvent.press(screen.getByRole('button', { name })));
const choose = (name: string) => act(async () => void fireEvent.press(screen.getByRole('radio', { name })));
const toasts = () => useToastStore.getState().toasts.map(({ message }) => message);

test('the filters are those of the tournaments that there are, and say when one lets nothing through', async () => {
  tournaments = [tournament('Quarteto', { mode: 'FFA_4P' }), tournament('Mistério', { mode: 'X' })];
  await open();
  expect(screen.getAllByRole('radio')).toHaveLength(3);
  await choose('Solo 4P');
  expect(screen.getByText('Quarteto')).toBeOnTheScreen();
  expect(screen.queryByText('Mistério')).toBeNull();
  await choose('Individuais');
  expect(screen.getByText('Nenhum torneio neste filtro')).toBeOnTheScreen();
  tournaments = [];
  await press('Atualizar');
  expect(screen.getByText('Nenhum torneio disponível agora')).toBeOnTheScreen();
});

test('a player under protection sees no tournament with money', async () => {
  tournaments = [
    tournament('Valendo'),
    tournament('Grátis valendo', { entry_fee: 0 }),
    tournament('Só bônus', { entry_fee: 0, prize_type: 'BONUS' }),
  ];
  protection = { hideMonetaryPromotions: true };
  await open();
  expect(screen.getByText('Só bônus')).toBeOnTheScreen();
  expect(screen.queryByText(/valendo/i)).toBeNull();
});

test('in a pause it is not the filter that hides what costs money', async () => {
  tournaments = [tournament('Valendo')];
  protection = { hideMonetaryPromotions: true, pauseUntil: STARTS_AT };
  await open();
  expect(screen.getByText(/voltam quando sua pausa terminar/)).toBeOnTheScreen();
});

test('a tournament that is over goes at once, though the list cannot be loaded', async () => {
  tournaments = [tournament('Copa'), tournament('Taça')];
  await open();
  (api.get as jest.Mock).mockRejectedValue(new Error('Network Error'));
  await act(async () => hear['tournament:cancelled']({ tournamentId: 'Copa' }));
  expect(screen.getByText('Copa')).toBeOnTheScreen();
  await act(async () => hear['tournament:champion']({ tournamentId: 'Copa', status: 'finished' }));
  expect(screen.queryByText('Copa')).toBeNull();
  expect(screen.getByText('Taça')).toBeOnTheScreen();
});

test('a player who confirms is enrolled, and waits where the server says', async () => {
  tournaments = [tournament('Copa')];
  await open();
  await press(/Copa/);
  await press(/Ver torneio/);
  expect(screen.getByText('R$ 15,00')).toBeOnTheScreen();
  const startsAt = '2027-01-16T23:30:00.000Z';
  (api.post as jest.Mock).mockResolvedValue({ data: { tournament: { starts_at: startsAt } } });
  await press('Confirmar');
  const room = { tournamentId: 'Copa', tournamentName: 'Copa', startsAt, entryFee: 5 };
  expect(api.post).toHaveBeenCalledWith('/game/tournaments/Copa/join', undefined, expect.anything());
  expect(useTournamentStore.getState().activeTournament).toEqual(room);
  expect(openRoute).toHaveBeenCalledWith('TournamentWaiting', room);
});

test('a fee that was paid without an answer leads to the waiting room all the same', async () => {
  tournaments = [tournament('Copa')];
  await open();
  await press(/Copa/);
  await press(/Ver torneio/);
  (api.post as jest.Mock).mockImplementation(async () => {
    tournaments = [tournament('Copa', { am_enrolled: true })];
    throw new Error('Network Error');
  });
  await press('Confirmar');
  const room = { tournamentId: 'Copa', tournamentName: 'Copa', startsAt: STARTS_AT, entryFee: 5 };
  expect(openRoute).toHaveBeenCalledWith('TournamentWaiting', room);
  expect(toasts()).toEqual([]);
});

test('while nobody knows whether the fee was paid the player reads so, until the enrolment is heard of', async () => {
  tournaments = [tournament('Copa')];
  await open();
  await press(/Copa/);
  await press(/Ver torneio/);
  (api.post as jest.Mock).mockRejectedValue(new Error('Network Error'));
  (api.get as jest.Mock).mockRejectedValue(new Error('Network Error'));
  await press('Confirmar');
  expect(toasts()).toEqual([
    'Não sabemos se a inscrição foi feita. Tente de novo: ela não é cobrada duas vezes.',
  ]);
  expect(screen.getByRole('button', { name: 'Confirmar' })).toBeEnabled();
  const enrolment = { tournamentId: 'Copa', tournamentName: 'Copa', startsAt: STARTS_AT, entryFee: 5 };
  await act(async () => {
    await useTournamentStore.getState().setActiveTournament(enrolment);
    jest.advanceTimersByTime(1000);
  });
  expect(screen.queryByRole('button', { name: 'Confirmar' })).toBeNull();
});

test('a cent too little leads to the wallet, and nothing is sent', async () => {
  useAuthStore.setState({ user: player(4.99) } as never);
  tournaments = [tournament('Copa')];
  await open();
  await press(/Copa/);
  await press(/Ver torneio/);
  expect(screen.getByText('Saldo insuficiente — faltam R$ 0,01 para entrar.')).toBeOnTheScreen();
  await press('Depositar');
  expect(openRoute).toHaveBeenCalledWith('Wallet');
  expect(api.post).not.toHaveBeenCalled();
});

test('a ticket needs a name and eleven digits', async () => {
  tournaments = [tournament('Praça', { is_in_person: true, address: 'Rua 1, Centro' })];
  await open();
  await press(/Ver torneio presencial Praça/);
  const cpf = screen.getByPlaceholderText('000.000.000-00');
  await act(async () => void fireEvent.changeText(cpf, '529.982.247-2'));
  await press('Comprar Ingresso');
  expect(toasts()).toEqual(['CPF inválido (11 dígitos)']);
  await act(async () => void fireEvent.changeText(cpf, '529.982.247-25'));
  (api.post as jest.Mock).mockResolvedValue({ data: { emailSent: true } });
  await press('Comprar Ingresso');
  expect(api.post).toHaveBeenCalledWith(
    '/game/tournaments/Pra%C3%A7a/join',
    { participantName: 'Ana Alves', participantCpf: '52998224725' },
    expect.anything(),
  );
  expect(toasts()).toContain('Inscrição confirmada! E-mail enviado.');
  expect(openRoute).toHaveBeenCalledWith('MyTickets');
  expect(useTournamentStore.getState().activeTournament).toBeNull();
});
