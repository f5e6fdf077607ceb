import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { showOverScreens } from '../../../tests/helpers/showOverScreens';
import { openRoute } from '../../navigation/navigationRef';
import { openAndroidScreen } from '../../platform/androidScreen';
import { appBuildNumber } from '../../platform/appInfo';
import { openUrl } from '../../platform/openUrl';
import { loadApkInstallerNative, type ApkNativeClient } from '../../platform/apkInstaller';
import { removeItem } from '../../platform/storage';
import { api } from '../../services/api';
import { useGameStore } from '../../store/game.store';
import { useIsOpenDialog } from '../../theme/dialogs/openDialogs';
import { useOwnTurn } from '../../theme/dialogs/useOwnTurn';
import { ApkUpdateNoticeHost } from './ApkUpdateNoticeHost';
import { UnderUpdateGuide } from '../UnderUpdateGuide';

const mockAppListeners = new Set<(state: string) => void>();
jest.mock('../../platform/appState', () => ({
  currentAppState: () => 'active',
  subscribeAppState: (listener: (state: string) => void) => {
    mockAppListeners.add(listener);
    return () => mockAppListeners.delete(listener);
  },
}));
jest.mock('../../platform/appInfo', () => ({ appBuildNumber: jest.fn() }));
jest.mock('../../platform/androidScreen', () => ({ openAndroidScreen: jest.fn() }));
jest.mock('../../platform/openUrl', () => ({ openUrl: jest.fn() }));
jest.mock('../../platform/apkInstaller', () => ({ loadApkInstallerNative: jest.fn() }));
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const NOTICE = {
  enabled: true,
  minAndroidVersionCode: 40,
  downloadUrl: 'https://pedravox.example/baixar',
  apkUrl: 'https://pedravox.example/40.apk',
  versionCode: 40,
  size: 1000,
  sha256: 'ab'.repeat(32),
};

const get = jest.spyOn(api, 'get');
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const comeBack = () => act(async () => mockAppListeners.forEach((listener) => listener('active')));
const guide = () => screen.queryByText('Atualize o Pedravox');
/** For a screen reader. */
const lobby = () => screen.queryByText('Mesas');
const gate = () => screen.queryByText(/^Para continuar no app/);

async function open(notice: object = NOTICE) {
  get.mockResolvedValue({ data: notice } as never);
  const host = (
    <>
      <UnderUpdateGuide>
        <Text>Mesas</Text>
      </UnderUpdateGuide>
      <ApkUpdateNoticeHost />
    </>
  );
  showOverScreens(host, ['Main', 'Profile']);
  await act(async () => undefined);
}

beforeEach(async () => {
  jest.mocked(appBuildNumber).mockReturnValue('39');
  jest.mocked(loadApkInstallerNative).mockReturnValue(null);
  jest.mocked(openUrl).mockResolvedValue(undefined);
  await removeItem('@pedravox/apk-update-guide-dismiss-until');
});

test('the guide leads to the download and back, and can be put off for a day', async () => {
  await open();
  expect(lobby()).toBeNull();
  await press('Atualizar agora');
  expect(openUrl).toHaveBeenCalledWith(expect.stringContaining(encodeURIComponent(NOTICE.downloadUrl)));
  await comeBack();
  const downloads = { name: 'Já baixei · Abrir Downloads' };
  expect(screen.getByRole('button', { ...downloads, selected: true })).toBeOnTheScreen();

  jest.mocked(openAndroidScreen).mockRejectedValue(new Error('No such screen'));
  await press(downloads.name);
  expect(screen.getByText('Faça assim no celular')).toBeOnTheScreen();

  await press('Agora não');
  expect(guide()).toBeNull();
  expect(lobby()).toBeOnTheScreen();
  screen.unmount();
  await open();
  expect(guide()).toBeNull();
  const tomorrow = Date.now() + 24 * 60 * 60 * 1000;
  jest.spyOn(Date, 'now').mockReturnValue(tomorrow);
  await comeBack();
  await act(async () => void openRoute('Profile'));
  expect(guide()).toBeNull();
  await act(async () => void openRoute('Main'));
  expect(guide()).toBeOnTheScreen();
  jest.mocked(Date.now).mockRestore();
});

test('the guide covers no open dialog, and nothing that comes by itself covers the guide', async () => {
  jest.useFakeTimers();
  const payment = renderHook(() => useIsOpenDialog('payment', true));
  const celebration = renderHook(useOwnTurn, { initialProps: false });
  await open();
  expect(guide()).toBeNull();
  payment.unmount();
  act(() => jest.advanceTimersByTime(600));
  expect(guide()).toBeOnTheScreen();
  celebration.rerender(true);
  expect(celebration.result.current).toBe(false);
  await press('Agora não');
  expect(celebration.result.current).toBe(true);
  jest.useRealTimers();
});

test('the gate covers every screen, but no match, and opens when the service cannot be asked', async () => {
  await open({ ...NOTICE, mandatory: true });
  await act(async () => void openRoute('Profile'));
  expect(gate()).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Agora não' })).toBeNull();
  act(() => useGameStore.getState().setQueueStatus('queuing'));
  expect(gate()).toBeNull();
  act(() => useGameStore.getState().setQueueStatus('idle'));
  expect(gate()).toBeOnTheScreen();
  get.mockRejectedValue(new Error('No connection'));
  await comeBack();
  expect(gate()).toBeNull();
});

test('a package that the system has lets the player go on, until it is refused', async () => {
  let tellStatus: (status: string) => void = () => undefined;
  const installer: ApkNativeClient = {
    readState: () => ({ sdk: 34, isPermissionDeclared: true, mayInstall: true }),
    download: async () => undefined,
    cancel: jest.fn(),
    install: async () => 'awaiting-user',
    openPermissionScreen: async () => undefined,
    subscribeInstallStatus: (listener) => {
      tellStatus = listener;
      return () => undefined;
    },
  };
  jest.mocked(loadApkInstallerNative).mockReturnValue(installer);
  await open({ ...NOTICE, mandatory: true });
  await press('Atualizar');
  expect(openUrl).not.toHaveBeenCalled();
  await press('Agora não');
  expect(gate()).toBeNull();
  await press('Continuar atualização');
  expect(gate()).toBeOnTheScreen();
  await press('Agora não');
  act(() => tellStatus('aborted'));
  expect(gate()).toBeOnTheScreen();
  expect(screen.getByText('A instalação foi cancelada.')).toBeOnTheScreen();

  // What hides the notice stops it.
  act(() => useGameStore.getState().setQueueStatus('queuing'));
  expect(installer.cancel).toHaveBeenCalled();
  act(() => useGameStore.getState().setQueueStatus('idle'));
  expect(screen.getByRole('button', { name: 'Atualizar' })).toBeOnTheScreen();
});
