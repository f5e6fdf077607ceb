import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Gradient } from './Gradient.web';

const COLORS = ['#000000', '#ffffff'] as const;

const paint = () =>
  (StyleSheet.flatten(screen.getByTestId('paint').props.style) as { backgroundImage: string })
    .backgroundImage;
const measure = (width: number, height: number) =>
  fireEvent(screen.getByTestId('paint'), 'layout', { nativeEvent: { layout: { width, height } } });

test('the colours run downwards, or towards any side, whatever the shape', () => {
  render(<Gradient testID="paint" colors={COLORS} locations={[0, 0.4]} />);
  expect(paint()).toBe('linear-gradient(180deg, #000000 0%, #ffffff 40%)');
  screen.rerender(<Gradient testID="paint" colors={COLORS} start={{ x: 1, y: 0 }} end={{ x: 0, y: 0 }} />);
  expect(paint()).toBe('linear-gradient(270deg, #000000, #ffffff)');
  expect(screen.getByTestId('paint').props.onLayout).toBeUndefined();
});

test('from corner to corner they follow the shape, also behind a screen that hides it', () => {
  render(<Gradient testID="paint" colors={COLORS} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} />);
  measure(100, 100);
  expect(paint()).toMatch('(135deg');
  measure(173.2, 100);
  expect(paint()).toMatch('(120.0');
  measure(0, 0);
  expect(paint()).toMatch('(120.0');
});
