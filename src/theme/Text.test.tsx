import { render, screen } from '@testing-library/react-native';
import { GrowingTexts, Text, TextInput } from './Text';

test('texts keep their size, but for those in places with room for larger ones', () => {
  render(
    <>
      <Text>Mesa</Text>
      <GrowingTexts value>
        <Text>Regras</Text>
        <Text maxFontSizeMultiplier={1.15}>Estado</Text>
        <TextInput accessibilityLabel="CPF" />
      </GrowingTexts>
    </>,
  );
  const growth = ({ props }: ReturnType<typeof screen.getByText>) =>
    props.allowFontScaling ? props.maxFontSizeMultiplier : 1;
  expect(['Mesa', 'Regras', 'Estado'].map((text) => growth(screen.getByText(text)))).toEqual([1, 1.4, 1.15]);
  expect(growth(screen.getByLabelText('CPF'))).toBe(1.4);
});
