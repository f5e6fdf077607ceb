import { render, screen } from '@testing-library/react-native';
import { Platform, Text } from 'react-native';
import { callGlobalErrorHandler } from '../platform/globalErrors';
import { hideSplashScreen } from '../platform/splashScreen';
import { reportClientError } from '../services/diagnostics/clientErrorReporting';
import { AppErrorBoundary } from './AppErrorBoundary';
import { DEFAULT_STARTUP_CRASH_PROPAGATION_MS } from './startupCrash';

jest.mock('../platform/globalErrors', () => ({ callGlobalErrorHandler: jest.fn() }));
jest.mock('../platform/splashScreen', () => ({ hideSplashScreen: jest.fn() }));
jest.mock('../services/diagnostics/clientErrorReporting', () => ({ reportClientError: jest.fn() }));

const startedAt = Date.now();
const CRASH = new Error('undefined is not a function');

const BrokenScreen = (): never => {
  throw CRASH;
};

function crash(scope: 'app-boundary' | 'navigation-boundary', windowMs?: number): void {
  render(
    <AppErrorBoundary scope={scope} allowStartupCrashPropagationMs={windowMs}>
      <Text>Lobby</Text>
      <BrokenScreen />
    </AppErrorBoundary>,
  );
}

beforeEach(() => {
  // React tells the console of every error that a boundary catches.
  jest.spyOn(console, 'error').mockImplementation();
  jest.useFakeTimers();
});

afterEach(() => jest.restoreAllMocks());

test.each([
  ['the root, soon after start', 'android', 'app-boundary', 5000, false],
  ['the root, later', 'android', 'app-boundary', 13_000, true],
  ['the root of a page, which nobody would end', 'web', 'app-boundary', 5000, true],
  ['a screen, soon after start', 'android', 'navigation-boundary', 1000, true],
] as const)('a crash of %s', (_, platform, scope, ms, canReload) => {
  jest.replaceProperty(Platform, 'OS', platform);
  jest.setSystemTime(startedAt + ms);
  crash(scope, scope === 'app-boundary' ? DEFAULT_STARTUP_CRASH_PROPAGATION_MS : undefined);

  expect(screen.queryByText('Lobby')).toBeNull();
  expect(screen.queryAllByText('Erro na tela')).toHaveLength(canReload ? 1 : 0);
  expect(reportClientError).toHaveBeenCalledTimes(1);
  expect(reportClientError).toHaveBeenCalledWith(scope, CRASH, {
    componentStack: expect.stringContaining('AppErrorBoundary'),
  });
  expect(hideSplashScreen).toHaveBeenCalled();
  expect(jest.mocked(callGlobalErrorHandler).mock.calls).toEqual(canReload ? [] : [[CRASH]]);
});

test('a fatal handler that fails itself changes nothing', () => {
  jest.setSystemTime(startedAt);
  jest.mocked(callGlobalErrorHandler).mockImplementation(() => BrokenScreen());
  crash('app-boundary', DEFAULT_STARTUP_CRASH_PROPAGATION_MS);
  expect(screen.toJSON()).toBeNull();
});
