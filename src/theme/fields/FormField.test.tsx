import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import type { TextInput } from 'react-native';
import { FormField } from './FormField';
import { Input } from './Input';

jest.mock('../sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

test('a secret field shows its text only while the eye is open', () => {
  render(<FormField placeholder="Senha" value="praca-1930" onChangeText={jest.fn()} secureTextEntry />);
  const hidden = () => screen.getByLabelText('Senha').props.secureTextEntry;
  expect(hidden()).toBe(true);
  fireEvent.press(screen.getByRole('button', { name: 'Mostrar senha' }));
  expect(hidden()).toBe(false);
  fireEvent.press(screen.getByRole('button', { name: 'Ocultar senha' }));
  expect(hidden()).toBe(true);
});

test('hands the input what a form needs', () => {
  const input = createRef<TextInput>();
  const onSubmitEditing = jest.fn();
  const onFocus = jest.fn();
  render(
    <FormField
      ref={input}
      placeholder="E-mail"
      value=""
      keyboardType="email-address"
      autoComplete="email"
      returnKeyType="next"
      onSubmitEditing={onSubmitEditing}
      onFocus={onFocus}
    />,
  );
  const field = screen.getByLabelText('E-mail');
  expect(field.props).toMatchObject({
    keyboardType: 'email-address',
    autoComplete: 'email',
    returnKeyType: 'next',
  });
  fireEvent(field, 'focus');
  fireEvent(field, 'submitEditing');
  expect(onFocus).toHaveBeenCalled();
  expect(onSubmitEditing).toHaveBeenCalled();
  expect(input.current).not.toBeNull();
});

test.each([FormField, Input])('an error is read aloud, and again at its field', (Field) => {
  const field = { placeholder: 'E-mail', value: '', onChangeText: jest.fn() };
  const { rerender } = render(<Field {...field} />);
  const region = screen.UNSAFE_getByProps({ accessibilityLiveRegion: 'polite' });
  rerender(<Field {...field} error="Digite um e-mail válido" />);
  expect(region.findByProps({ children: 'Digite um e-mail válido' })).toBeTruthy();
  expect(region.props.id).toBeTruthy();
  expect(screen.getByLabelText('E-mail').props['aria-describedby']).toBe(region.props.id);
});
