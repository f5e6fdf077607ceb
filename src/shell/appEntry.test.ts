const mockRegisterRoot = jest.fn();
const mockHideSplash = jest.fn();
const mockReport = jest.fn();

jest.mock('expo', () => ({ ...jest.requireActual('expo'), registerRootComponent: mockRegisterRoot }));
jest.mock('../platform/splashScreen', () => ({ hideSplashScreen: mockHideSplash }));
jest.mock('../services/diagnostics/clientErrorReporting', () => ({
  installClientErrorReporting: () => undefined,
  reportClientError: mockReport,
}));
jest.mock('../frame/ReloadScreen', () => ({ ReloadScreen: 'reload screen' }));
jest.mock('./App', () => {
  throw new Error('undefined is not a function');
});

function start(platform: 'android' | 'web'): void {
  jest.isolateModules(() => {
    const { Platform } = require('react-native') as typeof import('react-native');
    Platform.OS = platform;
    require('../../index');
  });
}

test('a module that throws while it loads ends the app on the phone, before anything is drawn', () => {
  expect(() => start('android')).toThrow('undefined is not a function');
  expect(mockHideSplash).toHaveBeenCalled();
  expect(mockRegisterRoot).not.toHaveBeenCalled();
});

test('and leaves a page with a way to reload', () => {
  jest.spyOn(console, 'info').mockImplementation();
  start('web');
  expect(mockReport).toHaveBeenCalledTimes(1);
  expect(mockRegisterRoot).toHaveBeenCalledWith('reload screen');
});
