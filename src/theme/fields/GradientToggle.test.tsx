import { fireEvent, render, screen } from '@testing-library/react-native';
import { GradientToggle } from './GradientToggle';

test('asks for the other state and tells its own', () => {
  const onValueChange = jest.fn();
  render(<GradientToggle value accessibilityLabel="Som" onValueChange={onValueChange} />);
  fireEvent.press(screen.getByRole('switch', { name: 'Som', checked: true }));
  expect(onValueChange).toHaveBeenCalledWith(false);
});

test('does nothing while disabled', () => {
  const onValueChange = jest.fn();
  render(<GradientToggle value={false} disabled accessibilityLabel="Som" onValueChange={onValueChange} />);
  fireEvent.press(screen.getByRole('switch', { checked: false, disabled: true }));
  expect(onValueChange).not.toHaveBeenCalled();
});
