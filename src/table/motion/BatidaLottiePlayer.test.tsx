/*
 * Drives the player by hand against a faked clock. The mocked animation draws nothing, so the
 * tests read the props of its last render and call its onReady and onEnd themselves. Date.now
 * stands still until pass moves it, which makes the expected frames exact. The mocked app state is
 * a plain variable that the player asks for, together with the one listener it has subscribed.
 */
import { act, render } from '@testing-library/react-native';
import type { AppStateStatus } from '../../platform/appState';
import { VectorAnimation } from '../../platform/vectorAnimation';
import { BatidaLottiePlayer } from './BatidaLottiePlayer';

/**
 * Jest lifts the mock factories above the imports and lets them use outer variables only if their
 * names begin with "mock".
 */
let mockAppState: AppStateStatus = 'active';
let mockReport: ((state: AppStateStatus) => void) | undefined;

jest.mock('../../platform/vectorAnimation', () => ({ VectorAnimation: jest.fn(() => null) }));
jest.mock('../../platform/appState', () => ({
  currentAppState: () => mockAppState,
  subscribeAppState: (listener: typeof mockReport) => {
    mockReport = listener;
    return () => (mockReport = undefined);
  },
}));

const POSTER = { frame: 45, isPlaying: false };
/**
 * 60 frames at 30 a second last 2000 ms. The end frame is exclusive, so 59 is the last one to
 * stand on.
 */
const source = { fr: 30, ip: 0, op: 60, w: 768, h: 768, layers: [] };
const onReady = jest.fn();
const onFailure = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  mockAppState = 'active';
});
afterEach(() => jest.useRealTimers());

/**
 * Gives the props of one render, so it has to be called again after each change.
 */
const view = () => jest.mocked(VectorAnimation).mock.lastCall![0];
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

const player = ({ elapsedMs = 0, reducedMotion = false, posterFrame = 45, isHere = true } = {}) => (
  <BatidaLottiePlayer
    source={source}
    isHere={isHere}
    startedAtMs={Date.now() - elapsedMs}
    posterFrame={posterFrame}
    reducedMotion={reducedMotion}
    onReady={onReady}
    onFailure={onFailure}
  />
);
const show = (state?: Parameters<typeof player>[0]) => render(player(state));

/**
 * The state is set before it is reported, because the player ignores the argument and asks
 * currentAppState.
 */
function switchTo(state: AppStateStatus) {
  mockAppState = state;
  act(() => mockReport?.(state));
}

// 500 ms at 30 frames a second is frame 15. A start that lies ahead counts as frame 0, 3000 ms is
// past the end, and a poster frame beyond the document is held to 59.
test.each([
  [{ elapsedMs: 0 }, { frame: 0, isPlaying: true }],
  [{ elapsedMs: 500 }, { frame: 15, isPlaying: true }],
  [{ elapsedMs: -300 }, { frame: 0, isPlaying: true }],
  [{ elapsedMs: 3000 }, POSTER],
  [
    { elapsedMs: 3000, posterFrame: 1e9 },
    { frame: 59, isPlaying: false },
  ],
  [{ elapsedMs: 0, reducedMotion: true }, POSTER],
])('with %j it begins at %j', (state, motion) => {
  show(state);
  expect(view().motion).toBeNull();
  act(() => view().onReady());
  expect(view().motion).toEqual(motion);
  expect(onReady).toHaveBeenCalledTimes(1);
});

test('it is made ready before it is seen, and then begins', () => {
  const { rerender } = show({ isHere: false });
  act(() => view().onReady());
  pass(500);
  expect(view().motion).toBeNull();
  // The new element takes its start from the clock as it is now, so the 500 ms spent waiting do
  // not count.
  rerender(player());
  expect(view().motion).toEqual({ frame: 0, isPlaying: true });
});

test('after its last frame it stands on the poster frame', () => {
  show();
  act(() => view().onReady());
  act(() => view().onEnd());
  expect(view().motion).toEqual(POSTER);
});

test('it rests in the background and returns to where the clock is', () => {
  const { unmount } = show();
  act(() => view().onReady());
  pass(500);
  switchTo('background');
  expect(view().motion).toBeNull();
  pass(1000);
  switchTo('active');
  // The clock ran on in the background: 500 + 1000 ms is frame 45. That is also the poster's
  // number, but here it still plays.
  expect(view().motion).toEqual({ frame: 45, isPlaying: true });
  unmount();
  expect(mockReport).toBeUndefined();
});

test('it gives up when the picture does not come, but not later', () => {
  show();
  pass(1199);
  expect(onFailure).not.toHaveBeenCalled();
  pass(1);
  expect(onFailure).toHaveBeenCalledTimes(1);
  onFailure.mockClear();

  // Being ready clears the timer, so even 5000 ms later nothing is reported.
  show();
  act(() => view().onReady());
  pass(5000);
  expect(onFailure).not.toHaveBeenCalled();
});
