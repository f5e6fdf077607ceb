import type { ComponentProps, Ref } from 'react';
import { render } from '@testing-library/react-native';
import LottieView from 'lottie-react-native';
import { VectorAnimation, type VectorMotion } from './vectorAnimation';

const mockView = { play: jest.fn(), pause: jest.fn() };
jest.mock('lottie-react-native', () => ({
  __esModule: true,
  default: jest.fn(({ ref }: { ref: Ref<unknown> }) => {
    jest.requireActual<typeof import('react')>('react').useImperativeHandle(ref, () => mockView);
    return null;
  }),
}));

const source = { fr: 30, ip: 0, op: 60.5, w: 768, h: 768, layers: [] };
const onEnd = jest.fn();

const animation = (motion: VectorMotion | null) => (
  <VectorAnimation source={source} motion={motion} onReady={jest.fn()} onEnd={onEnd} onFailure={jest.fn()} />
);

const finish = (isCancelled: boolean) => {
  const view = LottieView as unknown as jest.Mock<null, [ComponentProps<typeof LottieView>]>;
  view.mock.lastCall?.[0].onAnimationFinish?.(isCancelled);
};

test('a frame that stands after the end has no end of its own', () => {
  const { rerender } = render(animation({ frame: 12, isPlaying: true }));
  expect(mockView.play).toHaveBeenLastCalledWith(12, 59);
  finish(true);
  expect(onEnd).not.toHaveBeenCalled();
  finish(false);
  expect(onEnd).toHaveBeenCalledTimes(1);

  rerender(animation({ frame: 5, isPlaying: false }));
  expect(mockView.play).toHaveBeenLastCalledWith(5, 5);
  finish(false);
  expect(onEnd).toHaveBeenCalledTimes(1);

  rerender(animation(null));
  expect(mockView.pause).toHaveBeenCalledTimes(1);
});
