import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { readLocationPermission, requestLocationPermission } from '../platform/location';
import { openAppSettings } from '../platform/openUrl';
import { useSettingsStore } from '../store/settings.store';
import { useToastStore } from '../store/toast.store';
import { SettingsModal } from './SettingsModal';
import { registerSettingsSection } from './settingsSections';

jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../platform/location');
jest.mock('../platform/openUrl');

const pressLocation = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await act(async () => {});
};
const lastToast = () => useToastStore.getState().toasts.at(-1)?.message;

beforeEach(() => {
  jest.useFakeTimers();
  useToastStore.setState({ toasts: [] });
});
afterEach(() => jest.useRealTimers());

test('the switches show and write the stored settings', async () => {
  render(<SettingsModal visible onClose={jest.fn()} />);
  await act(async () => {});
  fireEvent.press(screen.getByRole('switch', { name: 'Som' }));
  expect(useSettingsStore.getState()).toMatchObject({ soundOn: false, showTilePlacementFx: true });
  expect(screen.getByRole('switch', { name: 'Som', checked: false })).toBeOnTheScreen();
});

test('sections of other rooms stand in the order of the dialog, whichever came first', async () => {
  registerSettingsSection('depositLimits', () => <Text>Limites:</Text>);
  registerSettingsSection('music', () => <Text>Música:</Text>);
  render(<SettingsModal visible onClose={jest.fn()} />);
  await act(async () => {});
  expect(screen.getAllByText(/:$/).map(({ props }) => props.children)).toEqual([
    'Som:',
    'Mostrar efeitos de colocação:',
    'Música:',
    'Limites:',
    'Localização:',
  ]);
});

test('a granted location stays marked while the dialog is closed', async () => {
  jest.mocked(readLocationPermission).mockResolvedValue(false);
  jest.mocked(requestLocationPermission).mockResolvedValue(true);
  const { rerender } = render(<SettingsModal visible onClose={jest.fn()} />);
  await pressLocation('Ativar localização');
  expect(lastToast()).toBe('Localização ativada!');
  rerender(<SettingsModal visible={false} onClose={jest.fn()} />);
  rerender(<SettingsModal visible onClose={jest.fn()} />);
  expect(screen.getByText('Ativada')).toBeOnTheScreen();
});

test.each([
  ['granted before', true, false, 'Localização já está ativada', 0],
  ['refused', false, false, undefined, 1],
])('location %s', async (_, granted, grants, message, visitsToSettings) => {
  jest.mocked(readLocationPermission).mockResolvedValue(granted);
  jest.mocked(requestLocationPermission).mockResolvedValue(grants);
  render(<SettingsModal visible onClose={jest.fn()} />);
  await pressLocation('Ativar localização');
  expect(lastToast()).toBe(message);
  expect(openAppSettings).toHaveBeenCalledTimes(visitsToSettings);
  expect(screen.getByText('Ativar')).toBeOnTheScreen();
});
