import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Modal } from 'react-native';
import { useTournamentStore } from '../../store/tournament.store';
import { StakeConfirmationModal } from './StakeConfirmationModal';

jest.unmock('../../theme/dialogs/useTapGuard');
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const paid = { id: 'r5', buyIn: 5, prize: 18, closedOnline: false };
const free = { id: 'free', buyIn: null, prize: 0, closedOnline: false };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const ask = (props: Partial<ComponentProps<typeof StakeConfirmationModal>> = {}) => {
  const answers = { onConfirm: jest.fn(), onCancel: jest.fn() };
  render(
    <StakeConfirmationModal
      confirmation={{ room: paid, section: '1v1' }}
      balance={3}
      {...answers}
      {...props}
    />,
  );
  return answers;
};

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const takeAim = () => act(() => jest.advanceTimersByTime(400));

test('only the server judges a balance that is too low, and no second tap on "Jogar" confirms', () => {
  const { onConfirm } = ask();
  expect(screen.getByText('R$\u00a00,00')).toBeOnTheScreen();
  press('Confirmar');
  expect(onConfirm).not.toHaveBeenCalled();
  takeAim();
  press('Confirmar');
  expect(onConfirm).toHaveBeenCalledTimes(1);
});

test('a free table has nothing to do with the balance', () => {
  ask({ confirmation: { room: free, section: '1v1' } });
  expect(screen.getByText('Grátis')).toBeOnTheScreen();
  expect(screen.queryByText(/^Saldo/)).toBeNull();
});

test('a tap beside the card and the back key leave it like "Cancelar"', () => {
  const { onCancel } = ask();
  takeAim();
  press('Cancelar');
  press('Fechar');
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  expect(onCancel).toHaveBeenCalledTimes(3);
});

test.each([
  [6, null],
  [3.5, 'Seu torneio começa em 4 minutos.'],
  [0.5, 'Seu torneio começa em 1 minuto.'],
  [-1, 'Seu torneio já começou e pode chamar você.'],
])('a tournament that begins in %s minutes warns: %s', (minutes, text) => {
  const startsAt = new Date(Date.now() + minutes * 60_000).toISOString();
  const enrolment = { tournamentId: 'cup', tournamentName: 'Copa', startsAt, entryFee: 5 };
  useTournamentStore.setState({ activeTournament: enrolment });
  ask();
  expect(screen.queryByText(/^Seu torneio/)?.props.children ?? null).toBe(text);
  useTournamentStore.setState({ activeTournament: null });
});
