import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useAuthStore } from '../../store/auth.store';
import { useGameStore } from '../../store/game.store';
import { LEAVE_MS } from '../../theme/motion/presenceTimes';
import { emitMatchAccept, emitMatchDecline } from '../matchConfirmation';
import { cancelProposal } from './heldProposal';
import { MatchProposalModal } from './MatchProposalModal';

jest.unmock('../../theme/dialogs/useTapGuard');
jest.mock('../../services/api', () => ({ api: { get: jest.fn() } }));
jest.mock('../../services/socket', () => ({ observeSocket: () => () => undefined }));
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../matchConfirmation', () => ({
  emitMatchAccept: jest.fn(),
  emitMatchDecline: jest.fn(async () => ({ ok: false, message: 'Tempo esgotado.' })),
}));

const press = (label: string) =>
  act(async () => void fireEvent.press(screen.getByRole('button', { name: label })));
const buttons = () => screen.queryAllByRole('button').map(({ props }) => props.accessibilityLabel);

test('asks, follows the answer, and tells why no match came of it', async () => {
  jest.useFakeTimers();
  useAuthStore.setState({ user: { id: 'ana' } });
  let answer = (_: { ok: true; waiting: boolean }) => undefined as void;
  jest.mocked(emitMatchAccept).mockReturnValue(new Promise((resolve) => (answer = resolve)));
  render(<MatchProposalModal />);
  expect(screen.toJSON()).toBeNull();

  act(() =>
    useGameStore.getState().setMatchProposal({
      gameId: 'game-1',
      betAmount: 5,
      mode: 'FFA_4P',
      deadlineAt: new Date(Date.now() + 20_000).toISOString(),
      requiresDeviceAdmission: true,
      privateInvite: false,
    }),
  );
  await act(() => jest.advanceTimersByTimeAsync(5000));
  screen.getByText('0/4 confirmaram · 15s');
  expect(buttons()).toEqual(['Confirmar', 'Recusar']);
  await press('Confirmar');
  expect(emitMatchAccept).toHaveBeenCalledWith(
    'game-1',
    expect.objectContaining({ mode: 'FFA_4P', betAmount: 5 }),
  );
  expect(buttons()).toEqual(['Validando dispositivo…', 'Recusar']);
  await act(async () => answer({ ok: true, waiting: true }));
  expect(buttons()).toEqual(['Cancelar']);
  // The second tap of a hasty finger.
  await press('Cancelar');
  expect(emitMatchDecline).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(400));
  await press('Cancelar');
  expect(emitMatchDecline).toHaveBeenCalledWith('game-1');

  act(() => cancelProposal('game-1', 'expired'));
  screen.getByText('Nem todos confirmaram. A partida não começou.');
  await press('Entendi');
  expect(buttons()).toEqual([]);
  await act(() => jest.advanceTimersByTimeAsync(LEAVE_MS));
  expect(screen.toJSON()).toBeNull();
});
