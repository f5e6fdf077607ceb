import { act, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { showAtTable } from '../../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../../store/game.store';
import { RoundResultBanner } from '../../results/RoundResultBanner';
import type { RoundBanner } from '../../rules/resultTypes';
import { RoundBannerLayer } from './RoundBannerLayer';

jest.mock('../../results/RoundResultBanner', () => ({ RoundResultBanner: jest.fn() }));
jest.mock('../../../services/diagnostics/tableTelemetry', () => ({ recordTableEvent: jest.fn() }));

const roundEnds = (winEventKey: string | null) =>
  act(() => useGameStore.setState({ roundBanner: winEventKey ? ({ winEventKey } as RoundBanner) : null }));

test('a result that cannot be drawn does not keep the next one away', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.mocked(RoundResultBanner).mockImplementation(({ banner }) => {
    if (banner.winEventKey === 'broken') throw new Error('Broken');
    return <Text>{banner.winEventKey}</Text>;
  });
  const table = tableOnTurn([]);
  showAtTable(table, <RoundBannerLayer />);
  roundEnds('broken');
  roundEnds('second');
  expect(screen.getByText('second')).toBeOnTheScreen();

  act(() => jest.mocked(RoundResultBanner).mock.lastCall?.[0].onPhaseChange?.('batida-impact'));
  expect(table.state.getState().roundPhase).toBe('batida-impact');
  roundEnds(null);
  await waitFor(() => expect(table.state.getState().roundPhase).toBeNull());
  expect(screen.queryByText('second')).toBeNull();
});
