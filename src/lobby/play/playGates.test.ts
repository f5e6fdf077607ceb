import { getForegroundPermissionsAsync } from 'expo-location';
import { openRoute } from '../../navigation/navigationRef';
import { removeItem } from '../../platform/storage';
import { readProtection } from '../../protection/paidPlayProtection';
import { useProtectionStore } from '../../protection/protection.store';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { useToastStore } from '../../store/toast.store';
import { storeConsent } from '../consent';
import { lobby, setLobby, useLobbyStore } from '../lobby.store';
import { confirmEmailForFreePlay } from './emailConfirmation';
import { handleSelectRoom } from './handleSelectRoom';

jest.mock('expo-location');
jest.mock('../../services/api', () => ({ api: { get: jest.fn() } }));
jest.mock('../../navigation/navigationRef', () => ({ currentRouteName: () => 'Main', openRoute: jest.fn() }));

const room = (buyIn: number | null) => ({ id: `room-${buyIn}`, buyIn, prize: 0, closedOnline: false });
const FREE = room(null);
const PAID = room(5);

const NEWCOMER = { id: 'ana', phone_verified: false, email_verified: false, kyc_document_status: 'PENDING' };
const VERIFIED = { id: 'ana', phone_verified: true, kyc_document_status: 'APPROVED', cpf_verified: true };

/** The player as the server knows them. */
let profile: object;
const allowLocation = (granted: boolean) =>
  jest.mocked(getForegroundPermissionsAsync).mockResolvedValue({ granted, canAskAgain: false } as never);

beforeEach(async () => {
  jest.useFakeTimers();
  jest.mocked(api.get).mockImplementation(async () => ({ data: profile }) as never);
  profile = VERIFIED;
  allowLocation(true);
  await storeConsent();
  useAuthStore.setState({ user: null });
  useToastStore.setState({ toasts: [] });
  setLobby(useLobbyStore.getInitialState(), true);
  useProtectionStore.setState({ protection: null });
});

const told = () => useToastStore.getState().toasts.map(({ message }) => message);

/** What stands before the player. */
function stop(): string | undefined {
  const { asksForEmail, locationPrompt, confirmation } = lobby();
  if (confirmation) return 'stake';
  if (asksForEmail) return 'e-mail';
  if (locationPrompt) return 'location';
  if (told()[0]?.includes('Termos')) return 'terms';
  return jest.mocked(openRoute).mock.lastCall?.[0] === 'KYC' ? 'identity' : undefined;
}

/** What the player does about it. */
const HELP: Record<string, () => unknown> = {
  terms: storeConsent,
  identity: () => (profile = VERIFIED),
  location: () => allowLocation(true),
  'e-mail': () => (profile = { ...profile, email_verified: true }),
};

/** Where the gate leads by itself. */
const SCREENS: Record<string, [[route: string, params: object]]> = {
  terms: [['Terms', { showAccept: true }]],
  identity: [['KYC', { reason: 'play' }]],
};

test.each([
  ['for money and four', 'ffa', PAID, ['terms', 'identity', 'location', 'stake']],
  ['for money and two', '1v1', PAID, ['terms', 'identity', 'stake']],
  ['for nothing', 'ffa', FREE, ['terms', 'e-mail', 'stake']],
] as const)('a newcomer to a table %s meets one gate after the other', async (_, section, table, gates) => {
  await removeItem('@pedravox_consent_v1');
  profile = NEWCOMER;
  allowLocation(false);
  for (const gate of gates) {
    useToastStore.setState({ toasts: [] });
    setLobby({ asksForEmail: false, locationPrompt: null });
    await handleSelectRoom(table, section);
    expect(stop()).toBe(gate);
    await HELP[gate]?.();
  }
  expect(jest.mocked(openRoute).mock.calls).toEqual(gates.flatMap((gate) => SCREENS[gate] ?? []));
});

test('the free table is gone on with once the e-mail is confirmed, and not before', async () => {
  profile = NEWCOMER;
  await handleSelectRoom(FREE, 'ffa');
  expect(await confirmEmailForFreePlay()).toBe(false);
  expect(stop()).toBe('e-mail');
  profile = { ...NEWCOMER, email_verified: true };
  expect(await confirmEmailForFreePlay()).toBe(true);
  await jest.advanceTimersByTimeAsync(0);
  expect(lobby()).toMatchObject({ asksForEmail: false, confirmation: { room: FREE, section: 'ffa' } });
});

test('a position that may be read after all leads straight to the stake', async () => {
  allowLocation(false);
  await handleSelectRoom(PAID, 'ffa');
  lobby().locationPrompt?.then();
  expect(lobby().confirmation).toMatchObject({ room: PAID, section: 'ffa' });
});

test('a profile that does not come is not waited for', async () => {
  useAuthStore.setState({ user: VERIFIED });
  let answer = () => {};
  jest
    .mocked(api.get)
    .mockReturnValue(new Promise((resolve) => (answer = () => resolve({ data: VERIFIED } as never))));
  const pressed = handleSelectRoom(PAID, '1v1');
  await jest.advanceTimersByTimeAsync(7999);
  expect([stop(), told()]).toEqual([undefined, []]);
  await jest.advanceTimersByTimeAsync(1);
  await pressed;
  expect([stop(), told()]).toEqual(['stake', [expect.stringContaining('Seguimos com os dados salvos')]]);
  answer();
  await jest.advanceTimersByTimeAsync(0);
});

test('of two presses the first one counts, also while its stake is asked for', async () => {
  await Promise.all([handleSelectRoom(PAID, '1v1'), handleSelectRoom(FREE, '1v1')]);
  await handleSelectRoom(FREE, '1v1');
  expect(lobby()).toMatchObject({ confirmation: { room: PAID }, selectingRoomId: null });
});

test('a stake that responsible play closes is told before anything else is asked', async () => {
  useProtectionStore.setState({
    protection: readProtection({ state: 'RESTRICTED', stakeCapBrl: 2, message: 'Até R$ 2.' }),
  });
  await removeItem('@pedravox_consent_v1');
  await handleSelectRoom(PAID, '1v1');
  expect([stop(), told()]).toEqual([undefined, ['Até R$ 2.']]);
});

test.each([
  ['1v1', undefined, true],
  ['1v1', false, false],
  ['ffa', undefined, undefined],
] as const)('in %s, a card with the choice %s of buying tiles asks with %s', async (section, own, asked) => {
  setLobby({ allowPieceDraw: true });
  await handleSelectRoom(PAID, section, { allowPieceDraw: own, cardSearchId: 'bia' });
  expect(lobby().confirmation).toEqual({ room: PAID, section, allowPieceDraw: asked, cardSearchId: 'bia' });
});
