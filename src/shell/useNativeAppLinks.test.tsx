import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, renderHook } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import type { RouteName, RouteParams } from '../navigation/routes';
import { subscribeLinkEvents } from '../platform/launchLinks';
import { takeStagedNativeAppLink } from '../referral/arrivingLinks';
import { getStoredReferralCode } from '../referral/referralCapture';
import { useNativeAppLinks } from './useNativeAppLinks';

jest.mock('../platform/launchLinks', () => ({
  getLaunchLink: async () => null,
  forgetLaunchLink: async () => undefined,
  subscribeLinkEvents: jest.fn(() => () => undefined),
}));

const Stack = createNativeStackNavigator<RouteParams>();
const NoScreen = () => null;
const moves = jest.fn();

async function openNavigator(initial: RouteName): Promise<void> {
  render(
    <NavigationContainer ref={navigationRef} onStateChange={moves}>
      <Stack.Navigator initialRouteName={initial}>
        <Stack.Screen name="Splash" component={NoScreen} />
        <Stack.Screen name="Game" component={NoScreen} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(async () => undefined);
}

function listen(): (url: string) => Promise<void> {
  renderHook(useNativeAppLinks);
  const [[tell]] = jest.mocked(subscribeLinkEvents).mock.calls;
  return (url) => act(async () => tell(url));
}

const openRoutes = () => navigationRef.getRootState()?.routes ?? [];

test.each<RouteName>(['Game', 'Splash'])(
  'an invite that arrives on %s begins with a new splash',
  async (route) => {
    await openNavigator(route);
    const [{ key }] = openRoutes();
    const arrive = listen();
    await arrive('pedravox://convite/abc');
    expect(openRoutes()).toEqual([{ name: 'Splash', key: expect.not.stringContaining(key) }]);
    expect(takeStagedNativeAppLink()).toContain('/convite/abc');
  },
);

test('invites that arrive before there is a navigator lead to one new splash, with the last of them', async () => {
  const arrive = listen();
  await arrive('pedravox://convite/first');
  await arrive('pedravox://convite/last');
  await openNavigator('Game');
  expect(openRoutes()).toMatchObject([{ name: 'Splash' }]);
  expect(moves).toHaveBeenCalledTimes(1);
  expect(takeStagedNativeAppLink()).toContain('/convite/last');
});

test('a referral code is kept, and nobody is disturbed', async () => {
  await openNavigator('Game');
  const arrive = listen();
  await arrive('pedravox://?ref=dudu');
  await arrive('pedravox://carteira');
  expect(await getStoredReferralCode()).toBe('DUDU');
  expect(moves).not.toHaveBeenCalled();
});
