import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../../tests/helpers/openScreen';
import { openRoute } from '../../navigation/navigationRef';
import * as appNotifications from '../../notifications/appNotifications';
import { openUrl } from '../../platform/openUrl';
import { shareText } from '../../platform/share';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import type { UserRecord } from '../../store/userRecord';
import { LiquidityAlertBar } from './LiquidityAlertBar';
import { initialAlertChoice } from './liquidityAlertSettings';

jest.mock('../../services/api', () => ({ api: { get: jest.fn(), put: jest.fn() } }));
jest.mock('../../platform/openUrl', () => ({ openUrl: jest.fn() }));
jest.mock('../../platform/share', () => ({ shareText: jest.fn(async () => undefined) }));
jest.mock('../../frame/useBottomNavContentInset', () => ({ useBottomNavContentInset: () => 0 }));

const MINUTE_MS = 60_000;
const OFF = '🔔 Me avise quando alguém quiser jogar';

const roomsOf = (...stakes: number[]) =>
  stakes.map((stake) => ({ id: `${stake}`, buyIn: stake || null, prize: 0, closedOnline: false }));

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(toast, 'warning');
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  useAuthStore.setState({ user: { id: 'ana' } as UserRecord });
});

const pass = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));
const alerts = (minutes: number, stakes: number[], pushActive = true) => ({
  data: {
    enabled: true,
    stakes,
    availableUntil: new Date(Date.now() + minutes * MINUTE_MS).toISOString(),
    pushActive,
  },
});
const NONE = { data: { enabled: false, stakes: [], availableUntil: null, pushActive: false } };

async function openLobby(settings: object, ...stakes: number[]) {
  jest.mocked(api.get).mockResolvedValue(settings as never);
  const rooms = roomsOf(...stakes);
  await openScreen('Main', () => <LiquidityAlertBar rooms={rooms} />);
  await pass();
}

async function press(name: string) {
  fireEvent.press(screen.queryByLabelText(name) ?? screen.getByText(name));
  await pass();
}

test.each<[string, number, number[], number[], number[], number]>([
  ['no alerts, usual stakes', 0, [10], [0, 2, 5, 10, 20], [0, 2, 5, 20], 60],
  ['no alerts, other stakes only', 0, [], [10, 25], [10, 25], 60],
  ['a stake that no room has any more', 91, [2.0005, 7], [0, 2, 5], [2], 120],
  ['an hour and a half', 90, [5], [5], [5], 60],
  ['46 minutes', 46, [5], [5], [5], 60],
  ['45 minutes', 45, [5], [5], [5], 30],
])('the editor opens for %s', (_, minutesLeft, saved, rooms, stakes, minutes) => {
  const settings = { endsAt: null, stakes: saved, pushActive: true };
  expect(initialAlertChoice(roomsOf(...rooms), settings, minutesLeft)).toEqual({ stakes, minutes });
});

test('what is chosen is saved and shown, until its time is over', async () => {
  await openLobby(NONE, 0, 2, 10);
  await press(OFF);
  await press('Grátis');
  await press('R$10');
  await press('30 min');
  jest.mocked(api.put).mockResolvedValue(alerts(30, [2, 10], false) as never);
  await press('ATIVAR AVISOS');
  expect(api.put).toHaveBeenCalledWith('/notifications/liquidity-alerts', {
    enabled: true,
    stakes: [2, 10],
    durationMinutes: 30,
  });
  // The wish is kept although notifications could not be turned on.
  expect(jest.mocked(toast.warning).mock.calls.flat()).toEqual([
    'Não foi possível ativar as notificações agora. Tente novamente. Código: UNKNOWN',
    'Ative as notificações neste aparelho para receber avisos de mesa aberta.',
  ]);
  await pass(1000);
  expect(screen.queryByText('Por quanto tempo?')).toBeNull();
  expect(screen.getByLabelText('🟢 Avisos ativos por 30 min')).toBeTruthy();
  expect(screen.getByText('R$2 • R$10')).toBeTruthy();

  // The server's clock is behind: it is asked once, not again and again.
  jest
    .mocked(api.get)
    .mockClear()
    .mockResolvedValue(alerts(30, [2]) as never);
  await pass(31 * MINUTE_MS);
  expect(screen.getByLabelText(OFF)).toBeTruthy();
  await pass(5 * MINUTE_MS);
  expect(api.get).toHaveBeenCalledTimes(1);
});

test('nothing is sent without a stake, and a failed save keeps the editor open', async () => {
  await openLobby(NONE, 2);
  await press(OFF);
  await press('R$2');
  await press('ATIVAR AVISOS');
  expect(toast.warning).toHaveBeenLastCalledWith('Escolha ao menos uma mesa.');
  expect(api.put).not.toHaveBeenCalled();

  await press('R$2');
  jest.mocked(api.put).mockRejectedValue(new Error('offline'));
  await press('ATIVAR AVISOS');
  expect(toast.warning).toHaveBeenLastCalledWith('Não foi possível salvar sua disponibilidade.');
  expect(screen.getByRole('checkbox', { name: 'R$2' })).toBeChecked();
});

test('active alerts can be ended, and shared with friends even without a share sheet', async () => {
  await openLobby(alerts(20, [2, 2.5]), 0, 2, 2.5);
  await press('🟢 Avisos ativos por 20 min');
  jest.mocked(shareText).mockRejectedValueOnce(new Error('no sheet'));
  await press('Compartilhar no WhatsApp');
  const [address] = jest.mocked(openUrl).mock.lastCall ?? [''];
  expect(decodeURIComponent(address)).toContain(
    'Pedravox.\nX1 de R$2 ou R$\u00a02,50.\nQuem anima?\n\nhttps://',
  );

  jest.mocked(api.put).mockResolvedValue(NONE as never);
  await press('DESATIVAR');
  expect(api.put).toHaveBeenCalledWith('/notifications/liquidity-alerts', { enabled: false });
  expect(screen.getByLabelText(OFF)).toBeTruthy();
});

test('how to be called on an iPhone is told in the lobby, and never over a table', async () => {
  jest.spyOn(appNotifications, 'requestAppNotificationActivation').mockResolvedValue({
    kind: 'ios_install_required',
  });
  await openLobby(NONE, 2);
  await press(OFF);
  jest.mocked(api.put).mockResolvedValue(alerts(30, [2]) as never);
  await press('ATIVAR AVISOS');
  await pass(1000);
  expect(screen.getByText('Entendi')).toBeTruthy();
  await act(async () => void openRoute('Game'));
  await pass(1000);
  expect(screen.queryByText('Entendi', { includeHiddenElements: true })).toBeNull();
});

test('another player does not see the settings of the one before', async () => {
  await openLobby(alerts(20, [2]), 2);
  let answer = (_: unknown) => undefined as void;
  jest.mocked(api.get).mockReturnValue(new Promise((resolve) => (answer = resolve)) as never);
  act(() => useAuthStore.setState({ user: { id: 'bia' } as UserRecord }));
  expect(screen.getByLabelText(OFF)).toBeTruthy();
  await act(async () => answer(alerts(60, [2])));
  expect(screen.getByLabelText('🟢 Avisos ativos por 60 min')).toBeTruthy();
});
