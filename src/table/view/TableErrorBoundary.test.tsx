import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { recordTableEvent } from '../../services/diagnostics/tableTelemetry';
import { TableVisualBoundary } from './TableVisualBoundary';
import { TableErrorBoundary } from './TableErrorBoundary';

jest.mock('../../services/diagnostics/tableTelemetry', () => ({ recordTableEvent: jest.fn() }));
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const GAME = '0b7f2c1e-1111-4222-8333-444455556666';

const Broken = (): never => {
  throw new Error('undefined is not a function');
};

// React tells the console of every error that a boundary catches.
beforeEach(() => jest.spyOn(console, 'error').mockImplementation());
afterEach(() => jest.restoreAllMocks());

test('a table that cannot be drawn is built anew at a press', () => {
  function Route() {
    const [builds, setBuilds] = useState(0);
    return (
      <TableErrorBoundary gameId={GAME} onRetry={() => setBuilds(builds + 1)}>
        {builds === 0 ? <Broken /> : <Text>Mesa</Text>}
      </TableErrorBoundary>
    );
  }
  render(<Route />);
  fireEvent.press(screen.getByRole('button', { name: 'Reconectar à partida' }));
  screen.getByText('Mesa');
  expect(screen.queryByText('A mesa encontrou um erro.')).toBeNull();
  expect(jest.mocked(recordTableEvent).mock.calls).toEqual([
    ['table_render_error', { gameId: GAME }],
    ['reload_requested', { gameId: GAME, source: 'table_remount' }],
  ]);
});

test('a failed effect leaves the table as it is', () => {
  const onFailure = jest.fn();
  render(
    <>
      <Text>Mesa</Text>
      <TableVisualBoundary fallback={<Text>6:4</Text>} onFailure={onFailure}>
        <Broken />
      </TableVisualBoundary>
      <TableVisualBoundary>
        <Broken />
      </TableVisualBoundary>
    </>,
  );
  screen.getByText('Mesa');
  screen.getByText('6:4');
  expect(onFailure).toHaveBeenCalledTimes(1);
});
