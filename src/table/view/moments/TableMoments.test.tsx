import { act, screen, waitFor } from '@testing-library/react-native';
import { showAtTable } from '../../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { viewCapture } from '../../../platform/viewCapture';
import { api } from '../../../services/api';
import { useMomentsStore } from '../../../social/moments.store';
import { useGameStore } from '../../../store/game.store';
import { ViewResultPill } from '../modals/ViewResultPill';
import { CaptureOutcome } from './CaptureControls';
import { TableMoments } from './TableMoments';

jest.mock('../../../services/api', () => ({ api: { post: jest.fn() } }));
jest.mock('../../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../../../platform/viewCapture', () => ({ viewCapture: { take: jest.fn(), release: jest.fn() } }));

const take = (viewCapture as unknown as { take: jest.Mock }).take;
const post = api.post as jest.Mock;
const TEXTS = ['Vitória', 'Derrota', 'Fim de partida', 'Ver resultado'];
const shownTexts = () => TEXTS.filter((text) => screen.queryByText(text));

test('only the picture of a finished match tells its end, and only the player can go back to it', async () => {
  useMomentsStore.setState({ status: { enabled: true }, loadedAt: Date.now() });
  post.mockResolvedValue({ data: {} });
  const table = tableOnTurn([]);
  const size = { x: 0, y: 0, width: 360, height: 740 };
  table.views.screen.current = { getBoundingClientRect: () => size } as never;
  const inPicture: string[][] = [];
  take.mockImplementation(async () => {
    inPicture.push(shownTexts());
    return 'file:///moment.jpg';
  });
  showAtTable(
    table,
    <>
      <CaptureOutcome />
      <ViewResultPill />
      <TableMoments />
    </>,
  );
  const save = async () => {
    const saved = post.mock.calls.length + 1;
    act(() => table.state.getState().saveMoment?.());
    await waitFor(() => expect(post).toHaveBeenCalledTimes(saved), { timeout: 60_000 });
    await waitFor(() => expect(table.state.getState().capturing).toBeNull());
  };

  await save();
  act(() => {
    useGameStore.setState({ gameResult: { winnerId: 'other' } });
    table.state.setState({ resultOpen: true, viewingBoard: true });
  });
  await save();
  expect(inPicture).toEqual([[], ['Derrota']]);
  expect(post.mock.calls.map(([, form]) => (form as FormData).get('phase'))).toEqual(['PLAYING', 'RESULT']);
  expect(shownTexts()).toEqual(['Ver resultado']);
});
