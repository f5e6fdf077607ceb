import { Image } from 'react-native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { AvatarAppearance, DEFAULT_AVATAR_SOURCE } from './AvatarAppearance';

const avatar = 'https://cdn.example/avatar.png';
const background = 'https://cdn.example/background.png';
const composed = 'https://cdn.example/composed.png';

const layers = () => screen.UNSAFE_queryAllByType(Image);
const shown = () => layers().map(({ props }) => props.source.uri ?? props.source);
const fail = (uri: string) => {
  const layer = layers().find(({ props }) => props.source.uri === uri);
  if (!layer) throw new Error(`${uri} is not shown`);
  fireEvent(layer, 'error');
};

test('each picture that fails brings in the next, down to the packaged tile', () => {
  const { rerender } = render(
    <AvatarAppearance avatarUrl={avatar} backgroundUrl={background} composedUrl={composed} />,
  );
  expect(shown()).toEqual([background, avatar]);
  fail(avatar);
  expect(shown()).toEqual([composed]);
  fail(composed);
  expect(shown()).toEqual([background, DEFAULT_AVATAR_SOURCE]);

  rerender(<AvatarAppearance avatarUrl={avatar} composedUrl={composed} />);
  expect(shown()).toEqual([avatar]);
});
