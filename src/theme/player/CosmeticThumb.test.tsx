import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image as CachingImage } from 'expo-image';
import { Image, StyleSheet } from 'react-native';
import { api, apiUrl } from '../../services/api';
import { CosmeticThumb } from './CosmeticThumb';

const get = jest.spyOn(api, 'get');
beforeEach(() => get.mockReset());

const item = {
  category: 'TITLE',
  iconText: '',
  hasImage: true,
  imageUrl: '/cosmetics/items/a',
  imageAuth: true,
};
const shownUri = () => screen.UNSAFE_queryByType(CachingImage)?.props.source.uri;
const settle = () => act(async () => undefined);

test('a picture behind the sign-in is fetched with it; until it comes the glyph shows', async () => {
  get.mockResolvedValue({ data: Uint8Array.of(1, 2, 250).buffer, headers: {} } as never);
  render(<CosmeticThumb {...item} iconText=" Pé-quente" />);
  expect(screen.getByText('Pé', { includeHiddenElements: true })).toBeOnTheScreen();
  await settle();
  expect(shownUri()).toBe('data:image/png;base64,AQL6');
});

test('a picture on another host is loaded without credentials, and leaves the glyph when it fails', async () => {
  render(<CosmeticThumb {...item} iconText="A" imageUrl="https://elsewhere.example/a.png" />);
  await settle();
  expect(shownUri()).toBe('https://elsewhere.example/a.png');
  expect(get).not.toHaveBeenCalled();
  fireEvent(screen.UNSAFE_getByType(CachingImage), 'error', { nativeEvent: {} });
  expect(screen.getByText('A', { includeHiddenElements: true })).toBeOnTheScreen();
});

test('a fetch that fails leaves the glyph, and what comes too late is dropped', async () => {
  get.mockRejectedValueOnce(new Error('Offline'));
  const { rerender } = render(<CosmeticThumb {...item} />);
  await settle();
  expect(shownUri()).toBeUndefined();
  expect(screen.UNSAFE_getByType(Image)).toBeTruthy();

  let answer: (reply: never) => void = () => undefined;
  get.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  rerender(<CosmeticThumb {...item} imageUrl="/cosmetics/items/b" />);
  rerender(<CosmeticThumb {...item} imageUrl="/cosmetics/items/c" imageAuth={false} />);
  answer({ data: new ArrayBuffer(1), headers: {} } as never);
  await settle();
  expect(shownUri()).toBe(apiUrl('/cosmetics/items/c'));
});

test.each([
  ['an emoji of two units', '🔥', '🔥', 34],
  ['a single letter', ' A ', 'A', 42],
])('%s is drawn whole', (_, iconText, text, fontSize) => {
  render(<CosmeticThumb {...item} hasImage={false} iconText={iconText} size={100} />);
  const glyph = screen.getByText(text, { includeHiddenElements: true });
  expect(StyleSheet.flatten(glyph.props.style)).toMatchObject({ fontSize });
});
