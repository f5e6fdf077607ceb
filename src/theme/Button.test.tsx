import { ActivityIndicator } from 'react-native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Button } from './Button';
import { sfx } from './sound/sfx';

jest.mock('./sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const press = () => fireEvent.press(screen.getByRole('button', { name: 'Entrar' }));

test('clicks, then acts', () => {
  const steps: string[] = [];
  jest.mocked(sfx.buttonClick).mockImplementationOnce(() => steps.push('click'));
  render(<Button title="Entrar" onPress={() => steps.push('act')} />);
  press();
  expect(steps).toEqual(['click', 'act']);
});

test.each([{ loading: true }, { disabled: true }])('stays silent and still with %p', (state) => {
  const onPress = jest.fn();
  render(<Button title="Entrar" onPress={onPress} {...state} />);
  press();
  expect(onPress).not.toHaveBeenCalled();
  expect(sfx.buttonClick).not.toHaveBeenCalled();
  expect(screen.getByRole('button')).toBeDisabled();
});

test('a busy button keeps its name for screen readers', () => {
  render(<Button title="Entrar" onPress={jest.fn()} loading />);
  expect(screen.queryByText('Entrar')).toBeNull();
  expect(screen.getByRole('button', { name: 'Entrar', busy: true })).toBeOnTheScreen();
  expect(screen.UNSAFE_getByType(ActivityIndicator).props.color).toBe('#000000');
});
