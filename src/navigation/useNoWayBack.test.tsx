import { CommonActions, StackActions } from '@react-navigation/native';
import { act } from '@testing-library/react-native';
import { BackHandler, DeviceEventEmitter } from 'react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { navigationRef, openRoute, replaceByRoute, resetStackTo } from './navigationRef';
import { useNoWayBack } from './useNoWayBack';

function HeldScreen() {
  useNoWayBack();
  return null;
}

const HELD = ['Login', 'Main', 'NicknameChange'];
const open = () => openScreen('NicknameChange', HeldScreen, { below: ['Login', 'Main'] });
const dispatch = (action: Parameters<typeof navigationRef.dispatch>[0]) => () =>
  navigationRef.dispatch(action);

/** What a browser's history remembers of the screens before. */
const browserStep = () => navigationRef.resetRoot({ index: 0, routes: [{ name: 'Login' }] });

test.each<[string, () => void]>([
  ['go-back', dispatch(CommonActions.goBack())],
  ['pop', dispatch(StackActions.pop(2))],
  ['pop-to-top', dispatch(StackActions.popToTop())],
  ["the browser's button", browserStep],
])('%s is refused', async (_, step) => {
  await open();
  await act(async () => step());
  expect(openRoutes()).toEqual(HELD);
});

test.each<[string, () => void, string[]]>([
  ['a reset', () => void resetStackTo('Login'), ['Login']],
  ['a replace', () => navigationRef.dispatch(replaceByRoute('Register')), ['Login', 'Main', 'Register']],
  ['a navigation to a screen below', () => void openRoute('Main'), ['Login', 'Main']],
])('%s goes on', async (_, step, routes) => {
  await open();
  await act(async () => step());
  expect(openRoutes()).toEqual(routes);
});

test('the hardware key does nothing here, and works again elsewhere', async () => {
  const leaveApp = jest.spyOn(BackHandler, 'exitApp').mockImplementation(() => undefined);
  const pressBack = () => act(async () => void DeviceEventEmitter.emit('hardwareBackPress'));
  await openScreen('NicknameChange', HeldScreen);
  await pressBack();
  expect(leaveApp).not.toHaveBeenCalled();

  await act(async () => void openRoute('Register'));
  await pressBack();
  expect(openRoutes()).toEqual(['NicknameChange']);

  await act(async () => void resetStackTo('Login'));
  await pressBack();
  expect(leaveApp).toHaveBeenCalledTimes(1);
});
