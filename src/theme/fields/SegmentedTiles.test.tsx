import { fireEvent, render, screen } from '@testing-library/react-native';
import { SegmentedTiles } from './SegmentedTiles';

jest.mock('../sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

test('only another part than the chosen one changes the choice', () => {
  const onChange = jest.fn();
  render(
    <SegmentedTiles
      accessibilityLabel="Comprar peças"
      value="no"
      onChange={onChange}
      options={[
        { value: 'no', label: 'Não' },
        { value: 'yes', label: 'Sim' },
      ]}
    />,
  );
  fireEvent.press(screen.getByRole('radio', { name: 'Não', checked: true }));
  expect(onChange).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('radio', { name: 'Sim', checked: false }));
  expect(onChange).toHaveBeenCalledWith('yes');
});
