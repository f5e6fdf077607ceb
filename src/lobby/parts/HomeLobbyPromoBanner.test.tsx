import { fireEvent, render, screen } from '@testing-library/react-native';
import { HomeLobbyPromoBanner } from './HomeLobbyPromoBanner';

const [WIDE, NARROW] = ['https://cdn.example/wide.png', 'https://cdn.example/narrow.png'];
const promo = { imageUrl: WIDE.replace('https', 'http'), imageUrlMobile: NARROW };

const shown = (): unknown => screen.queryByLabelText('Promoção')?.props.source[0].uri;

test.each([
  ['a phone', 390, promo, [NARROW, WIDE]],
  ['a tablet', 600, promo, [WIDE]],
  ['a phone without a picture of its own', 390, { ...promo, imageUrlMobile: null }, [WIDE]],
  ['a phone whose wide picture has no safe address', 390, { ...promo, imageUrl: 'ftp://cdn.example' }, []],
])('on %s each picture that fails gives way to the next', (_, width, given, pictures) => {
  render(<HomeLobbyPromoBanner promo={given} />);
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width } } });
  for (const picture of pictures) {
    expect(shown()).toBe(picture);
    fireEvent(screen.getByLabelText('Promoção'), 'error', { nativeEvent: { error: '404' } });
  }
  expect(shown()).toBeUndefined();
});
