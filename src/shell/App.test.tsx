import { act, render, screen } from '@testing-library/react-native';
import { hideSplashScreen } from '../platform/splashScreen';
import { reportClientError } from '../services/diagnostics/clientErrorReporting';
import { App } from './App';
import { loadFirstRoute, noteFirstText } from './lazyParts';

jest.mock('../platform/splashScreen', () => ({ keepSplashScreen: jest.fn(), hideSplashScreen: jest.fn() }));
jest.mock('../services/diagnostics/clientErrorReporting', () => ({ reportClientError: jest.fn() }));
jest.mock('./lazyParts', () => ({
  noteFirstText: jest.fn(),
  loadFirstRoute: jest.fn(),
  loadRootHosts: async () => ({ default: () => 'Aviso' }),
  loadFrameHosts: async () => ({ default: () => null }),
}));

test('a part that cannot be loaded leaves a way out, and what stands above the screens', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  const failure = new Error('no such script');
  jest.mocked(loadFirstRoute).mockReturnValue(new Promise((_, reject) => setTimeout(reject, 100, failure)));
  render(<App />);
  expect(screen.getByText('Carregando...')).toBeTruthy();
  expect(hideSplashScreen).toHaveBeenCalled();
  expect(noteFirstText).toHaveBeenCalled();

  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(screen.getByText('Erro na tela')).toBeTruthy();
  expect(JSON.stringify(screen.toJSON())).toContain('Aviso');
  expect(reportClientError).toHaveBeenCalledWith('navigation-boundary', failure, expect.anything());
});
