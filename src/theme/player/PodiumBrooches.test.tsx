import { Alert } from 'react-native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { PodiumBrooches } from './PodiumBrooches';

test('a brooch comes into view on the server’s clock and explains itself', () => {
  jest.useFakeTimers({ now: Date.parse('2027-03-05T11:59:00Z') });
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const honor = {
    place: 2,
    kind: 'MONTH',
    periodKey: '2027-02',
    validFrom: '2027-03-05T12:00:02Z',
    expiresAt: '2027-04-05T12:03:00Z',
  };
  render(<PodiumBrooches honors={[honor]} serverOffsetMs={60_000} />);
  expect(screen.queryByRole('button')).toBeNull();

  act(() => jest.advanceTimersByTime(2000));
  fireEvent.press(screen.getByRole('button', { name: '2º lugar mensal' }));
  expect(alert.mock.lastCall?.slice(0, 2)).toEqual([
    '2º lugar mensal',
    'Pódio do período 2027-02. Visível até 05/04/2027, 09:03.',
  ]);
  jest.useRealTimers();
});
