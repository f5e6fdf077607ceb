import { forgetLaunchLink, getLaunchLink, subscribeLinkEvents } from '../platform/launchLinks';
import { noteFollowedLink, subscribeNativeAppLinks } from './arrivingLinks';

jest.mock('../platform/launchLinks');

const settle = () => new Promise(setImmediate);

function subscribe(launchLink: () => Promise<string | null>) {
  jest.mocked(getLaunchLink).mockImplementation(launchLink);
  jest.mocked(subscribeLinkEvents).mockReturnValue(jest.fn());
  const heard: string[] = [];
  const unsubscribe = subscribeNativeAppLinks((url) => heard.push(url));
  const arrive = jest.mocked(subscribeLinkEvents).mock.lastCall![0];
  return { heard, arrive, unsubscribe };
}

test.each([
  ['the launch link and its repeat', async () => 'a', ['a', 'a', 'b'], ['a', 'b']],
  ['another link before the launch link', async () => 'a', ['b', 'a'], ['b', 'a']],
  ['links of an app that no link launched', async () => null, [null, 'a'], ['a']],
  ['links when the launch link is unknown', () => Promise.reject(new Error('no link')), ['a'], ['a']],
])('delivers %s', async (_, launchLink, events, delivered) => {
  const { heard, arrive } = subscribe(launchLink);
  events.forEach(arrive);
  await settle();
  expect(heard).toEqual(delivered);
});

test('delivers a launch link that is tapped again after it was followed', async () => {
  const { heard, arrive } = subscribe(async () => 'a');
  jest.mocked(forgetLaunchLink).mockResolvedValue();
  noteFollowedLink('a');
  arrive('a');
  await settle();
  expect(heard).toEqual(['a']);
});

test('drops what still waits when the subscription ends', async () => {
  const { heard, arrive, unsubscribe } = subscribe(async () => null);
  arrive('a');
  unsubscribe();
  await settle();
  expect(heard).toEqual([]);
});
