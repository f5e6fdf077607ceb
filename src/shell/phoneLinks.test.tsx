/*
 * Plays invite, identity and referral links against the real stack, the link hook and
 * `followWantedScreen`, and checks that a tap is followed once and a window made anew follows
 * nothing. `mockIntent` is the state they share: `getInitialURL` reads it, `tap` sets it and calls
 * the listeners, and the mocked native module clears it. Two origins and three ways of arriving
 * give the six cases of `everyWay`.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Linking } from 'react-native';
import { navigationRef, resetStackTo } from '../navigation/navigationRef';
import { clearPendingInviteToken } from '../referral/pendingInvite';
import { getStoredReferralCode } from '../referral/referralCapture';
import { api } from '../services/api';
import { writeStoredTokens } from '../services/tokenStorage';
import { AppStack } from './AppStack';
import { useNativeAppLinks } from './useNativeAppLinks';
import { followWantedScreen } from './wantedScreen';

/** The link in the activity's intent: `scripts/keepNewestLink.ts` and `modules/launch-link`. */
let mockIntent: string | null;
// Jest lifts these factories above the imports and refuses outer variables in them unless the name
// starts with `mock`, so `mockIntent` must keep its prefix.
jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  requireOptionalNativeModule: () => ({
    forget: async (link: string) => {
      // Clears the intent only while it still holds that link; a newer one, tapped in the
      // meantime, has to survive.
      if (mockIntent === link) mockIntent = null;
    },
  }),
}));
jest.mock('../services/api', () => ({
  api: { get: jest.fn(), post: jest.fn(async () => ({})) },
  apiPathSegment: encodeURIComponent,
}));
jest.mock('../lobby/consent', () => ({ hasConsent: async () => true }));
// The real loader waits for `noteFirstText` and the services before it gives out the module.
jest.mock('./lazyParts', () => ({ loadFirstRoute: async () => require('./splash/firstRoute') }));
jest.mock('./splash/SplashCard', () => ({ SplashCard: () => null }));
jest.mock('./routeTable', () => {
  const NoScreen = () => null;
  // Runs the real session hook, because the request that it sends to a path ending in `/sync` is
  // what `syncs` counts.
  const KYC = () => {
    require('../identity/didit/useDiditSession').useDiditSession(async () => undefined);
    return null;
  };
  const routes = ['Login', 'Main', 'ChallengeInvite'].map((name) => [name, { component: NoScreen }]);
  return {
    routeTable: { ...Object.fromEntries(routes), KYC: { component: KYC } },
    preloadRoute: jest.fn(),
  };
});

/**
 * The profile is complete, so an invite can open at once instead of leading to "Register" first.
 */
const ANA = { id: 'ana', phone: '+5511988887777', profile_complete: true, wallet: {} };
/**
 * A little more than the 2400 ms after which the splash shows the first screen.
 */
const START_MS = 2500;

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

function Hosts() {
  useNativeAppLinks();
  useEffect(followWantedScreen, []);
  return null;
}

async function openWindow(): Promise<void> {
  render(
    <NavigationContainer ref={navigationRef}>
      <AppStack />
      <Hosts />
    </NavigationContainer>,
  );
  await pass(START_MS);
}

const listeners = new Set<(event: { url: string }) => void>();

async function tap(url: string): Promise<void> {
  // The intent changes before the listeners hear of the link. The other way round, `forget` could
  // run too early, find another link and leave this one to be followed again.
  mockIntent = url;
  await act(async () => listeners.forEach((hear) => hear({ url })));
  await pass(START_MS);
}

const syncs = () => jest.mocked(api.post).mock.calls.filter(([path]) => path.endsWith('/sync')).length;

beforeEach(async () => {
  jest.useFakeTimers();
  mockIntent = null;
  // Reads the variable at each call, so a window opened later sees what is left of the intent by
  // then.
  jest.spyOn(Linking, 'getInitialURL').mockImplementation(async () => mockIntent);
  jest.spyOn(Linking, 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener);
    // Removing takes the listener out of the set, so `tap` no longer reaches a window that was
    // unmounted.
    return { remove: () => void listeners.delete(listener) } as never;
  });
  jest
    .mocked(api.get)
    .mockImplementation(async (path) => ({ data: path === '/auth/me' ? ANA : {} }) as never);
  // The splash finds a stored session, and `/auth/me` answers it with `ANA`.
  await writeStoredTokens('access', 'refresh');
  await clearPendingInviteToken();
});

afterEach(() => jest.restoreAllMocks());

type Way = (link: string) => Promise<void>;

const start: Way = async (link) => {
  mockIntent = link;
  await openWindow();
};

/** The player is done with what the link has opened. */
async function leave(): Promise<void> {
  await clearPendingInviteToken();
  await act(async () => void resetStackTo('Main'));
}

const WAYS: [string, Way][] = [
  ['starts the app', start],
  ['comes while the app runs', async (link) => openWindow().then(() => tap(link))],
  [
    'comes after Android has ended the app that another one had started',
    async (link) => {
      // Unmounting ends only the window. The modules and what they remember live on until the
      // second link starts the app.
      await start('pedravox://convite/first');
      await leave();
      screen.unmount();
      await start(link);
    },
  ],
];

const everyWay = ['https://app.pedravox.example/', 'pedravox://'].flatMap((origin) =>
  WAYS.map(([way, follow]) => [way, origin, follow] as const),
);

test.each(everyWay)('a link that %s at %s is followed once for each tap', async (_, origin, follow) => {
  const route = () => navigationRef.getCurrentRoute();
  const invite = `${origin}convite/abc`;
  const check = `${origin}identidade?verificationSessionId=abc`;

  for (const [link, isFollowed] of [
    [invite, () => expect(route()).toMatchObject({ name: 'ChallengeInvite', params: { token: 'abc' } })],
    [check, (times: number) => expect([route()?.name, syncs()]).toEqual(['KYC', times])],
  ] as const) {
    await follow(link);
    isFollowed(1);
    await leave();
    await tap(link);
    // The same link, tapped again, counts as new: the identity link goes from one sync to two. For
    // the invite the number plays no part.
    isFollowed(2);
    await leave();
    screen.unmount();
    // Opens with whatever the intent still holds. "Main" shows that the link was forgotten after
    // it was followed.
    await openWindow();
    expect(route()?.name).toBe('Main');
    screen.unmount();
  }
  // Both syncs come from the two taps on the identity link; the windows made anew have added none.
  expect(syncs()).toBe(2);
});

test('the referral of each link is kept, disturbs nobody and counts once', async () => {
  for (const [index, [, origin, follow]] of everyWay.entries()) {
    // The codes run from DUDU2 to DUDU7, so one kept from an earlier round cannot pass for the
    // current one.
    const code = `DUDU${index + 2}`;
    await follow(`${origin}?ref=${code}`);
    expect([await getStoredReferralCode(), navigationRef.getCurrentRoute()?.name]).toEqual([code, 'Main']);
    expect(mockIntent).toBeNull();
    screen.unmount();
  }
});
