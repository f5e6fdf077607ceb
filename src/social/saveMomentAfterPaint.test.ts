/*
 * Runs saveMomentAfterPaint with the upload and the platform's capture mocked, while the moments
 * store is the real one. The mocks check, at the moment they are called, what the caller has been
 * told to draw and what the player reads. Because the store and the lock outlive a test, the
 * feedback is reset before each test and every save is awaited.
 */
import type { View } from 'react-native';
import { viewCapture } from '../platform/viewCapture';
import { api } from '../services/api';
import { pictureSize } from './moments/momentCapture';
import { useMomentsStore } from './moments.store';
import { saveMomentAfterPaint } from './saveMomentAfterPaint';

jest.mock('../services/api', () => ({ api: { post: jest.fn() } }));
jest.mock('../platform/viewCapture', () => ({ viewCapture: { take: jest.fn(), release: jest.fn() } }));

const post = api.post as jest.Mock;
const capture = viewCapture as unknown as { take: jest.Mock; release: jest.Mock };
const viewOf = (width: number, height: number) =>
  ({ getBoundingClientRect: () => ({ x: 0, y: 0, width, height }) }) as unknown as View;

const phases: boolean[] = [];
const save = (view: View | null = viewOf(360, 740)) =>
  saveMomentAfterPaint({
    gameId: 'g1',
    phase: 'RESULT',
    findView: () => view,
    onCapturing: (isCapturing) => phases.push(isCapturing),
  });
const feedback = () => useMomentsStore.getState().feedback;

// What the player is told goes by itself after seconds.
beforeAll(() => void jest.useFakeTimers({ advanceTimers: true }));
beforeEach(() => {
  // Emptied in place, since the onCapturing callback pushes into this same array.
  phases.length = 0;
  post.mockReset().mockResolvedValue({ data: {} });
  capture.take.mockReset().mockResolvedValue('file:///moment.jpg');
  capture.release.mockReset();
  useMomentsStore.setState({ feedback: null, revision: 0 });
});

// At ratio 3, 412 × 915 would be 1236 × 2745; brought down to a height of 1280 it is 576 wide.
// 1200 × 900 stays as it is.
test.each([
  [412, 915, 3, 576, 1280],
  [360, 780, 2, 591, 1280],
  [800, 600, 1.5, 1200, 900],
])('a view of %d × %d at ratio %d gives %d × %d pixels', (width, height, ratio, ...pixels) => {
  expect(Object.values(pictureSize({ width, height }, ratio))).toEqual(pixels);
});

test('two quick taps save one picture, and what is drawn for it is gone before it is sent', async () => {
  capture.take.mockImplementation(async () => {
    expect([phases, feedback()]).toEqual([[true], null]);
    return 'file:///moment.jpg';
  });
  // By now the second phase must be false, and the file must still exist, as the upload reads it.
  // A failed expectation in here counts as a failed upload, so the results below differ too.
  post.mockImplementation(async () => {
    expect([phases, feedback()?.tone]).toEqual([[true, false], 'busy']);
    expect(capture.release).not.toHaveBeenCalled();
  });
  // The first call sets its lock before it first waits, so the second returns false at once.
  expect(await Promise.all([save(), save()])).toEqual([true, false]);
  expect(post).toHaveBeenCalledTimes(1);
  expect(feedback()?.text).toBe('Momento salvo');
  expect(capture.release).toHaveBeenCalledWith('file:///moment.jpg');
});

const FULL = 'Você já tem 10 momentos salvos.';

test.each([
  ['lost once', [new Error('Network Error')], 2, 'Momento salvo', 1],
  ['lost twice', [new Error('1'), new Error('2')], 2, 'Não foi possível salvar o momento.', 0],
  ['refused', [{ response: { status: 409, data: { error: FULL } } }], 1, FULL, 0],
])('an upload that is %s', async (_, failures, tries, text, revision) => {
  // Queued rejections are used up first; after them post succeeds again by its default.
  failures.forEach((failure) => post.mockRejectedValueOnce(failure));
  await save();
  const keys = post.mock.calls.map(([, form]) => (form as FormData).get('requestId'));
  // One requestId for both tries lets the server tell a repeated upload from a new one.
  expect([keys.length, new Set(keys).size]).toEqual([tries, 1]);
  expect([feedback()?.text, useMomentsStore.getState().revision]).toEqual([text, revision]);
  expect(capture.release).toHaveBeenCalledTimes(1);
});

test.each([
  ['gone', null],
  ['too small', viewOf(40, 740)],
])('a view that is %s gives no picture, and the next one can be taken', async (_, view) => {
  expect(await save(view)).toBe(false);
  expect([phases, feedback()?.text]).toEqual([[true, false], 'A tela não está visível para captura.']);
  expect(capture.take).not.toHaveBeenCalled();
  // Works only if the failed save has given back the lock.
  expect(await save()).toBe(true);
});
