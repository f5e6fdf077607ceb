import { act, renderHook } from '@testing-library/react-native';
import { getItem, removeItem, setItem } from '../platform/storage';
import { useAuthStore } from '../store/auth.store';
import type { UserRecord } from '../store/userRecord';
import { outcomeOf, type ActivationKind } from './activationOutcome';
import { areAppNotificationsActive, requestAppNotificationActivation } from './appNotifications';
import { usePushNotificationReminder } from './usePushNotificationReminder';

jest.mock('./appNotifications', () => ({
  areAppNotificationsActive: jest.fn(async () => false),
  requestAppNotificationActivation: jest.fn(),
}));

const KEY = '@pedravox_push_reminder_last_shown';
const HOUR_MS = 3_600_000;

async function openLobby(isTime = true) {
  const { result, rerender } = renderHook(usePushNotificationReminder, { initialProps: isTime });
  await act(async () => undefined);
  const activate = async (kind: ActivationKind) => {
    jest.mocked(requestAppNotificationActivation).mockResolvedValue(outcomeOf(kind));
    await act(async () => result.current.card.onActivate());
    return result.current;
  };
  return { result, rerender, activate };
}

test('asks once while the app runs, three days after the last answer, and only whom no call reaches', async () => {
  useAuthStore.setState({ user: { id: 'ana' } as UserRecord });
  const answered = (hoursAgo: number) => setItem(KEY, String(Date.now() - hoursAgo * HOUR_MS));
  const isOpen = async () => (await openLobby()).result.current.isOpen;

  await answered(71);
  expect(await isOpen()).toBe(false);
  await answered(72);
  jest.mocked(areAppNotificationsActive).mockResolvedValueOnce(true);
  expect(await isOpen()).toBe(false);

  const { result, rerender, activate } = await openLobby(false);
  expect(result.current.isOpen).toBe(false);
  await act(async () => rerender(true));
  expect(result.current.isOpen).toBe(true);

  // A no of the system may be taken back at once; what the player cannot change waits three days.
  const before = await getItem(KEY);
  expect(await activate('permission_denied')).toMatchObject({
    isOpen: true,
    card: { feedback: expect.stringContaining('PERMISSION_DENIED') },
  });
  expect(await getItem(KEY)).toBe(before);
  expect((await activate('timeout')).isOpen).toBe(true);
  expect(await getItem(KEY)).not.toBe(before);
  expect(await activate('ios_install_required')).toMatchObject({ isOpen: false, showsInstall: true });

  await removeItem(KEY);
  expect(await isOpen()).toBe(false);
});
