import { fireEvent, render, screen } from '@testing-library/react-native';
import { useSettingsStore } from '../store/settings.store';
import { MusicSettingsSection } from './MusicSettingsSection';

const slider = () => screen.queryByRole('adjustable', { name: 'Volume da música' });
const volume = () => useSettingsStore.getState().musicVolume;

test('the volume can be set while there is music', () => {
  useSettingsStore.setState({ musicOn: false, musicVolume: 0.5 });
  render(<MusicSettingsSection rowStyle={null} labelStyle={null} />);
  expect(slider()).toBeNull();
  fireEvent.press(screen.getByRole('switch', { name: 'Música' }));

  fireEvent(slider()!, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  expect(volume()).toBe(0.55);
  fireEvent(slider()!, 'layout', { nativeEvent: { layout: { width: 220 } } });
  fireEvent(slider()!, 'responderGrant', { nativeEvent: { locationX: 163 } });
  expect(volume()).toBe(0.75);
  fireEvent(slider()!, 'responderMove', { nativeEvent: { locationX: 400 } });
  expect(volume()).toBe(1);
});
