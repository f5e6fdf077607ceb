import { act, screen } from '@testing-library/react-native';
import { openScreen } from '../../../tests/helpers/openScreen';
import { api } from '../../services/api';
import { useMatchReadyUiStore } from '../../store/matchReadyUi.store';
import { storeConsent } from '../consent';
import { LobbyNotices } from './LobbyNotices';

jest.mock('../../services/api', () => ({
  ...jest.requireActual('../../services/api'),
  api: { get: jest.fn() },
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const call = (isOn: boolean) =>
  act(async () => {
    useMatchReadyUiStore.getState().setBlocksOverlays(isOn);
    await jest.advanceTimersByTimeAsync(1000);
  });
const asks = () => screen.queryByText('Orçamento de perda mensal') !== null;

test('a question of the house makes way for a call to a tournament table, and comes back', async () => {
  jest.mocked(api.get).mockResolvedValue({ data: { shouldShow: true } } as never);
  await storeConsent();
  await openScreen('Main', () => <LobbyNotices isFocused />);
  await call(false);
  expect(asks()).toBe(true);
  await call(true);
  expect(asks()).toBe(false);
  await call(false);
  expect(asks()).toBe(true);
});
