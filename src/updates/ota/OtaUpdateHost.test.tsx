import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { showOverScreens } from '../../../tests/helpers/showOverScreens';
import { reloadApp } from '../../platform/scriptUpdates';
import { useGameStore } from '../../store/game.store';
import { downloadOtaUpdate } from './otaUpdate';
import { OtaUpdateHost } from './OtaUpdateHost';

jest.mock('../../platform/newerScripts', () => ({ canUpdateScripts: () => true }));
jest.mock('../../platform/scriptUpdates', () => ({ reloadApp: jest.fn() }));
jest.mock('./otaUpdate', () => ({
  ...jest.requireActual<object>('./otaUpdate'),
  downloadOtaUpdate: jest.fn(),
}));
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const button = () => screen.queryByRole('button', { name: 'Atualizar agora' });

test('the newest scripts are offered outside of matches, and start on a tap alone', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const comeBack = () =>
    act(async () => listen.mock.calls.forEach(([event, tell]) => event === 'change' && tell('active')));
  const found = jest.mocked(downloadOtaUpdate);
  found.mockResolvedValue('new');
  showOverScreens(<OtaUpdateHost />, ['Main']);
  await act(async () => undefined);
  expect(button()).toBeOnTheScreen();
  act(() => useGameStore.getState().setQueueStatus('queuing'));
  expect(button()).toBeNull();
  act(() => useGameStore.getState().setQueueStatus('idle'));

  found.mockRejectedValue(new Error('No connection'));
  await comeBack();
  expect(button()).toBeOnTheScreen();

  // The answer to an earlier question comes last.
  let answerLate: (id: string | null) => void = () => undefined;
  found.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve))).mockResolvedValue('newer');
  await comeBack();
  await comeBack();
  await act(async () => answerLate(null));
  expect(button()).toBeOnTheScreen();

  expect(reloadApp).not.toHaveBeenCalled();
  await act(async () => fireEvent.press(button()!));
  expect(reloadApp).toHaveBeenCalledTimes(1);
});
