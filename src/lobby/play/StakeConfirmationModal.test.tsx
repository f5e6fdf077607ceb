import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Modal } from 'react-native';
import { StakeConfirmationModal } from './StakeConfirmationModal';

jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const paid = { id: 'r5', buyIn: 5, prize: 18, closedOnline: false };
const free = { id: 'free', buyIn: null, prize: 0, closedOnline: false };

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

test('only the server judges a balance that is too low', () => {
  const { onConfirm } = ask();
  expect(screen.getByText('R$\u00a00,00')).toBeOnTheScreen();
  fireEvent.press(screen.getByRole('button', { name: 'Confirmar' }));
  expect(onConfirm).toHaveBeenCalledTimes(1);
});

test('a free table has nothing to do with the balance', () => {
  ask({ confirmation: { room: free, section: '1v1' } });
  expect(screen.getByText('Grátis')).toBeOnTheScreen();
  expect(screen.queryByText(/^Saldo/)).toBeNull();
});

test('a tap beside the card and the back key leave it like "Cancelar"', () => {
  const { onCancel } = ask();
  fireEvent.press(screen.getByRole('button', { name: 'Cancelar' }));
  fireEvent.press(screen.getByRole('button', { name: 'Fechar' }));
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  expect(onCancel).toHaveBeenCalledTimes(3);
});
