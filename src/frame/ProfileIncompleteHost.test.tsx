import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { isProfileIncompletePromptPending, requestProfileIncompletePrompt } from '../services/profilePrompt';
import { ProfileIncompleteHost } from './ProfileIncompleteHost';

const mockOpenRoute = jest.fn();
jest.mock('../navigation/navigationRef', () => ({
  openRoute: (...args: unknown[]) => mockOpenRoute(...args),
}));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

test('a request from before the start is shown, and again after every new one', () => {
  requestProfileIncompletePrompt();
  render(<ProfileIncompleteHost />);
  fireEvent.press(screen.getByRole('button', { name: 'Agora não' }));
  expect(screen.queryByText('Complete seu cadastro')).toBeNull();
  expect(isProfileIncompletePromptPending()).toBe(false);

  act(requestProfileIncompletePrompt);
  fireEvent.press(screen.getByRole('button', { name: 'Completar cadastro' }));
  expect(screen.queryByText('Complete seu cadastro')).toBeNull();
  expect(mockOpenRoute).toHaveBeenCalledWith('Register', { completeProfile: true });
});
