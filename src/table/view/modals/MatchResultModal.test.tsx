import { act, fireEvent, screen } from '@testing-library/react-native';
import { openWire } from '../../../../tests/helpers/openWire';
import { showAtTable } from '../../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { storeConsent } from '../../../lobby/consent';
import { assignSocket } from '../../../services/realtime/socketState';
import { disconnectSocket } from '../../../services/socket';
import { useAuthStore } from '../../../store/auth.store';
import { useGameStore } from '../../../store/game.store';
import { runTable } from '../../session/join/runTable';
import { MatchResultModal } from './MatchResultModal';

jest.unmock('../../../theme/dialogs/useTapGuard');
jest.mock('../../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../../../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

const USER = { id: 'me', phone_verified: true, cpf_verified: true, kyc_document_status: 'APPROVED' };

beforeEach(() => void jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] }));
afterEach(disconnectSocket);

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/** No finger is quicker to press what has come up. */
const takeAim = () => act(() => jest.advanceTimersByTimeAsync(400));
const settle = () => act(() => new Promise((resolve) => setImmediate(resolve)));

test('a paid match is played again once the balance is known, and the search can be given up for the result', async () => {
  await storeConsent();
  const wire = openWire();
  assignSocket(wire.socket);
  const table = tableOnTurn([], { rules: { mode: 'INDIVIDUAL_1V1', canDraw: false } });
  const close = runTable(table);
  table.state.setState({ resultOpen: true });
  let settleBalance = () => undefined as void;
  const balance = new Promise<boolean>((resolve) => (settleBalance = () => resolve(true)));
  useAuthStore.setState({ user: USER, refreshUser: () => balance });
  useGameStore.setState({
    gameResult: { mode: 'INDIVIDUAL_1V1', betAmount: 5, players: [{ userId: 'me' }, { userId: 'other' }] },
  });
  const leave = jest.spyOn(table.route, 'leave');
  showAtTable(table, <MatchResultModal />);
  await settle();
  expect(screen.queryByRole('button', { name: 'Jogar novamente' })).toBeNull();

  settleBalance();
  await settle();
  // The button has moved another one away, for which a finger may be on its way.
  press('Jogar novamente');
  expect(screen.queryByText('Procurando partida...')).toBeNull();
  await takeAim();
  press('Jogar novamente');
  await settle();
  // The second tap of a hasty finger gives nothing up.
  press('Cancelar busca');
  expect(screen.getByText('Procurando partida...')).toBeTruthy();
  await takeAim();
  press('Cancelar busca');
  expect(screen.queryByText('Procurando partida...')).toBeNull();
  press('Voltar ao menu');
  expect(leave).not.toHaveBeenCalled();

  await takeAim();
  press('Jogar novamente');
  await settle();
  act(close);
  const said = wire.sent.flatMap(({ name }) => (name.startsWith('queue:') ? name : []));
  expect(said).toEqual(Array(2).fill(['queue:join', 'queue:leave']).flat());
});

test('what goes wrong can be read over the result', async () => {
  const table = tableOnTurn([]);
  useGameStore.setState({ gameResult: { mode: 'INDIVIDUAL_1V1' } });
  table.state.setState({ resultOpen: true, error: { text: 'Saldo insuficiente.', isPassing: true } });
  showAtTable(table, <MatchResultModal />);
  await settle();
  expect(screen.getByText('Saldo insuficiente.')).toBeTruthy();
});
