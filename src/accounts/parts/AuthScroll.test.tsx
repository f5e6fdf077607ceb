import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, KeyboardAvoidingView, View } from 'react-native';
import { AuthScroll } from './AuthScroll';

test('a keyboard that was open before the screen came covers none of it', async () => {
  const endCoordinates = { screenX: 0, screenY: 450, width: 360, height: 290 };
  const open = (name: string) => (
    <View>
      <AuthScroll key={name}>{null}</AuthScroll>
    </View>
  );
  const { rerender } = render(open('phone'));
  await act(async () => void DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates }));
  rerender(open('code'));
  const [view] = screen.UNSAFE_getByType(KeyboardAvoidingView).findAllByType('View' as never);
  const layout = { x: 0, y: 0, width: 360, height: 740 };
  await act(async () => {
    fireEvent(view, 'layout', { persist: () => undefined, nativeEvent: { layout } });
  });
  expect(view).toHaveStyle({ paddingBottom: 290 });
});
