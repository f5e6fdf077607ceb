import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { api } from '../services/api';
import { PauseSuggestionModal } from './PauseSuggestionModal';

jest.mock('../services/api', () => ({
  api: { get: jest.fn(async () => ({ data: {} })), post: jest.fn(async () => ({ data: {} })) },
}));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const post = jest.mocked(api.post);
const onClose = jest.fn();
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

beforeEach(() => {
  render(<PauseSuggestionModal message="Que tal?" onClose={onClose} />);
});

test('a pause that fails can be tried again', async () => {
  await press('Fazer pausa');
  post.mockRejectedValueOnce(new Error('offline'));
  await press('Pausar 7 dias');
  expect(screen.getByText(/^Não foi possível iniciar a pausa/)).toBeTruthy();
  expect(onClose).not.toHaveBeenCalled();

  await press('Pausar 7 dias');
  expect(post).toHaveBeenLastCalledWith(
    '/responsible-play/voluntary-pause',
    { hours: 168 },
    { tellsOwnErrors: true },
  );
  expect(onClose.mock.calls).toEqual([[true]]);
});

test('a no closes the question even when the server does not hear it', async () => {
  post.mockRejectedValueOnce(new Error('offline'));
  await press('Agora não');
  expect(post).toHaveBeenCalledWith('/responsible-play/pause-suggestion/dismiss');
  expect(onClose.mock.calls).toEqual([[false]]);
});
