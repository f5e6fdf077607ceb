import { useAuthStore } from '../../store/auth.store';
import { connectSocket, disconnectSocket } from '../socket';
import { clearTerminalSocketBlock, setTerminalSocketHandler, stopForTerminalKind } from './socketTerminal';

jest.mock('./socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

afterEach(() => {
  setTerminalSocketHandler(null);
  disconnectSocket();
});

test('the app is told once, until somebody signs in again', async () => {
  const told = jest.fn(() => {
    throw new Error('No screen yet');
  });
  setTerminalSocketHandler(told);
  stopForTerminalKind('self_excluded');
  stopForTerminalKind('self_excluded');
  expect(told.mock.calls).toEqual([['self_excluded']]);
  await expect(connectSocket()).rejects.toMatchObject({ code: 'UNSTABLE_CONNECTION' });

  clearTerminalSocketBlock();
  await expect(connectSocket()).rejects.toMatchObject({ code: 'SESSION_REQUIRED' });
  stopForTerminalKind('credential_setup');
  expect(told).toHaveBeenCalledTimes(2);
});

test('a banned player is signed out even before the app can be told', () => {
  const logout = jest.spyOn(useAuthStore.getState(), 'logout').mockResolvedValue();
  stopForTerminalKind('banned');
  expect(logout).toHaveBeenCalledTimes(1);
});
