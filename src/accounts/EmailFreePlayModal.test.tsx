import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { EmailFreePlayModal } from './EmailFreePlayModal';

jest.mock('../services/api', () => ({ api: { post: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const FAILURE = /^Ainda não confirmamos este e-mail/;

const modal = (visible: boolean, onConfirmed: () => Promise<boolean>) => (
  <EmailFreePlayModal
    visible={visible}
    email="ana@exemplo.com"
    onClose={jest.fn()}
    onConfirmed={onConfirmed}
  />
);

test('checks once at a time and says when the e-mail still is not confirmed, until it is closed', async () => {
  let answer: (confirmed: boolean) => void = () => undefined;
  const onConfirmed = jest.fn(() => new Promise<boolean>((resolve) => (answer = resolve)));
  const { rerender } = render(modal(true, onConfirmed));
  const button = screen.getByRole('button', { name: 'Já confirmei' });
  act(() => {
    button.props.onClick();
    button.props.onClick();
  });
  expect(onConfirmed).toHaveBeenCalledTimes(1);
  expect(button).toBeDisabled();
  await act(async () => answer(false));
  expect(screen.getByText(FAILURE)).toBeTruthy();

  rerender(modal(false, onConfirmed));
  rerender(modal(true, onConfirmed));
  expect(screen.queryByText(FAILURE)).toBeNull();

  fireEvent.press(screen.getByRole('button', { name: 'Já confirmei' }));
  await act(async () => answer(true));
  expect(onConfirmed).toHaveBeenCalledTimes(2);
  expect(screen.queryByText(FAILURE)).toBeNull();
});
