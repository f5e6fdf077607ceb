import { act, render, screen } from '@testing-library/react-native';
import { useGameStore } from '../../store/game.store';
import { TorneiosTabNavBadge } from './TorneiosTabNavBadge';

let mockAppState = 'active';
let mockChangeAppState = () => {};
jest.mock('../../platform/appState', () => ({
  currentAppState: () => mockAppState,
  subscribeAppState: (listener: () => void) => {
    mockChangeAppState = listener;
    return () => undefined;
  },
}));

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const goTo = (state: string) =>
  act(() => {
    mockAppState = state;
    mockChangeAppState();
  });

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2027-03-01T12:00:00Z') }));
afterEach(() => jest.useRealTimers());

test('follows the server clock to the start, and rests while the app is away', () => {
  useGameStore.setState({ serverOffsetMs: 30_000 });
  render(<TorneiosTabNavBadge tournaments={[{ status: 'OPEN', starts_at: '2027-03-01T12:02:00Z' }]} />);
  expect(screen.getByText('01:30')).toBeOnTheScreen();
  pass(1000);
  expect(screen.getByText('01:29')).toBeOnTheScreen();

  goTo('background');
  pass(60_000);
  expect(screen.getByText('01:29')).toBeOnTheScreen();
  goTo('active');
  expect(screen.getByText('00:29')).toBeOnTheScreen();

  pass(29_000);
  expect(screen.toJSON()).toBeNull();
});

test('agrees with the other countdowns to the same start', () => {
  useGameStore.setState({ serverOffsetMs: 400 });
  render(<TorneiosTabNavBadge tournaments={[{ status: 'OPEN', starts_at: '2027-03-01T12:02:00Z' }]} />);
  expect(screen.getByText('02:00')).toBeOnTheScreen();
});
