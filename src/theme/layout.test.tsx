import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, KeyboardAvoidingView, Platform } from 'react-native';
import { screenColumnStyle, socialKeyboardBehavior } from './layout';
import { useKeyboardOpen } from './useKeyboardOpen';

const Page = () => (
  <KeyboardAvoidingView
    testID="page"
    behavior={socialKeyboardBehavior(Platform.OS, useKeyboardOpen())}
    style={screenColumnStyle}
  />
);

test('a phone that was turned keeps all its room above the keyboard', async () => {
  render(<Page />);
  for (const height of [360, 800]) {
    const layout = { x: 0, y: 0, width: 1160 - height, height };
    await act(async () => {
      fireEvent(screen.getByTestId('page'), 'layout', { persist: () => undefined, nativeEvent: { layout } });
    });
  }
  const endCoordinates = { screenX: 0, screenY: 510, width: 360, height: 290 };
  await act(async () => void DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates }));
  expect(screen.getByTestId('page')).toHaveStyle({ flex: 1, paddingBottom: 290 });
  await act(async () => void DeviceEventEmitter.emit('keyboardDidHide', {}));
  expect(screen.getByTestId('page')).not.toHaveStyle({ paddingBottom: 290 });
});
