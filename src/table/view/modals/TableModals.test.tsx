import { act, fireEvent, screen } from '@testing-library/react-native';
import { openWire } from '../../../../tests/helpers/openWire';
import { showAtTable } from '../../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { getLastActiveGameSnapshot } from '../../../services/activeGamePoll';
import { assignSocket } from '../../../services/realtime/socketState';
import { useAuthStore } from '../../../store/auth.store';
import { useGameStore } from '../../../store/game.store';
import { useMatchReadyUiStore } from '../../../store/matchReadyUi.store';
import { useSettingsStore } from '../../../store/settings.store';
import { useTournamentStore } from '../../../store/tournament.store';
import { noteTournamentTable } from '../../../store/tournamentTable';
import type { GameSnapshot } from '../../rules/types';
import { followMatchCall } from '../../session/ends/followMatchCall';
import type { GameTableState } from '../../session/gameTable.store';
import { TileDragProvider } from '../drag/TileDragProvider';
import { TableModals } from './TableModals';

jest.mock('../../../services/activeGamePoll', () => ({
  ...jest.requireActual<object>('../../../services/activeGamePoll'),
  getLastActiveGameSnapshot: jest.fn(() => null),
}));
jest.mock('../../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
// Their script comes after the table, in the middle of a test.
jest.mock('../moments/LateMoments', () => ({ LateMoments: () => null }));

function open(state: Partial<GameTableState>, snapshot?: GameSnapshot) {
  useGameStore.getState().clearGame();
  useAuthStore.setState({ refreshUser: async () => true });
  const table = tableOnTurn([], snapshot);
  const { socket, sent } = openWire();
  assignSocket(socket);
  const leave = jest.spyOn(table.route, 'leave');
  table.state.setState(state);
  showAtTable(
    table,
    <TileDragProvider>
      <TableModals />
    </TileDragProvider>,
  );
  return { table, sent, leave };
}

const CUP = { tournamentId: 'cup', tournamentName: 'Copa', startsAt: '2027-01-01T12:00:00Z', entryFee: 5 };

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const isShown = (text: string | RegExp) => screen.queryByText(text) !== null;

test('the player is asked before a match is given up', () => {
  const { sent } = open({ settingsOpen: true });
  press('Abandonar partida');
  expect(isShown('Configurações')).toBe(false);
  expect(isShown(/Você sai da disputa/)).toBe(false);
  press('Cancelar');
  expect(isShown('Tem certeza que deseja sair?')).toBe(false);
  expect(sent).toEqual([]);
});

/** What the service has told of the player's game. */
const tellGame = (game: object | null) =>
  jest.mocked(getLastActiveGameSnapshot).mockReturnValue(game && ({ game } as never));

test.each([
  ['paid', 5, true],
  ['free', 0, false],
])('who leaves a %s table is told of the entry that is lost: %s', (_, stake, isTold) => {
  tellGame({ id: 'g1', status: 'PLAYING' });
  const { table } = open({});
  table.ends.stake = stake;
  act(() => table.state.setState({ leaveConfirmOpen: true }));
  expect(isShown(/Você perderá o valor da entrada!/)).toBe(isTold);
});

const OUT_AND_FEE = 'Você será eliminado do torneio e perde a\u00a0inscrição.';
const PERHAPS = 'Se for uma partida de torneio, você perde a\u00a0inscrição.';

test.each([
  ['has a fee', 'cup', { ...CUP, entryFee: 5 }, OUT_AND_FEE],
  ['has none', 'cup', { ...CUP, entryFee: 0 }, 'Você será eliminado do\u00a0torneio.'],
  ['was entered on another device', 'cup', null, OUT_AND_FEE],
  ['nobody has told of yet', null, { ...CUP, entryFee: 5 }, PERHAPS],
])(
  'who gives up a match of a tournament that %s is told what goes with it',
  (_, id, activeTournament, loss) => {
    tellGame(id ? { id: 'g1', status: 'PLAYING', tournamentId: id } : null);
    useTournamentStore.setState({ activeTournament });
    const { table } = open({});
    table.ends.stake = 0;
    act(() => table.state.setState({ leaveConfirmOpen: true }));
    expect(isShown(loss)).toBe(true);
  },
);

test('who was called to the table of a tournament need not wait for the service to tell so', () => {
  tellGame(null);
  noteTournamentTable('g1', 'cup');
  const { table } = open({});
  table.ends.stake = 0;
  act(() => table.state.setState({ leaveConfirmOpen: true }));
  expect(isShown(OUT_AND_FEE)).toBe(true);
  noteTournamentTable('another', 'cup');
});

test('a match given up shows its result, which steps aside for the table', () => {
  const { sent, leave } = open({ leaveConfirmOpen: true });
  press('Sair');
  expect(sent[0]).toMatchObject({ name: 'game:leave', payload: { gameId: 'g1' } });
  expect(isShown('Derrota')).toBe(true);
  press('Ver mesa');
  expect(isShown('Derrota')).toBe(false);
  press('Ver resultado');
  expect(isShown('Derrota')).toBe(true);
  expect(leave).not.toHaveBeenCalled();
  press('Voltar ao menu');
  expect(leave).toHaveBeenCalledTimes(1);
  expect(useGameStore.getState().currentGame).toBeNull();
});

test('who leaves a free-for-all is told so until its result comes', () => {
  const { table } = open({ leaveConfirmOpen: true }, { mode: 'FFA_4P', rules: { playerCount: 2 } });
  expect(isShown(/Você sai da disputa/)).toBe(true);
  press('Sair');
  expect(isShown('Você saiu da partida')).toBe(true);
  act(() => {
    useGameStore.setState({ gameResult: { mode: 'FFA_4P', winnerId: 'other' } });
    table.state.setState({ resultOpen: true });
  });
  expect(isShown('Você saiu da partida')).toBe(false);
  expect(isShown('Derrota')).toBe(true);
});

test('a match that ended without the player leads back to the lobby', () => {
  const { leave } = open({ matchOverNoticeOpen: true });
  expect(isShown('Esta partida já terminou')).toBe(true);
  press('Voltar ao menu');
  expect(leave).toHaveBeenCalledTimes(1);
});

/** A match of a tournament has ended. */
function endMatch(winnerId: string) {
  const opened = open({});
  const stop = followMatchCall(opened.table);
  act(() => {
    useGameStore.setState({
      gameResult: { tournamentId: 'cup', winnerId, matchScores: { 1: 6, 2: 3 } },
    });
    opened.table.state.setState({ resultOpen: true });
  });
  return { ...opened, stop };
}

test.each([
  [CUP, CUP],
  [{ ...CUP, tournamentId: 'other cup' }, { tournamentId: 'cup' }],
])('the winner of a tournament’s match goes on to its waiting room', (activeTournament, params) => {
  useTournamentStore.setState({ activeTournament });
  const { leave } = endMatch('me');
  expect(isShown('VOCÊ VENCEU')).toBe(true);
  press('Sala de espera →');
  expect(leave).toHaveBeenCalledWith({ name: 'TournamentWaiting', params });
  expect(useGameStore.getState().currentGame).toBeNull();
});

test('who loses a tournament’s match is out, and goes back to the lobby', () => {
  const { leave } = endMatch('other');
  expect(isShown('Você foi eliminado')).toBe(true);
  press('Voltar ao menu');
  expect(leave).toHaveBeenCalledWith();
});

test('a result makes way for the call to another table', () => {
  const call = (blocksOverlays: boolean) => act(() => useMatchReadyUiStore.setState({ blocksOverlays }));
  call(true);
  const { table, stop } = endMatch('me');
  expect(isShown('VOCÊ VENCEU')).toBe(false);
  expect(isShown('Ver resultado')).toBe(false);
  call(false);
  expect(isShown('VOCÊ VENCEU')).toBe(true);
  call(true);
  expect(isShown('VOCÊ VENCEU')).toBe(false);

  // Any other match's result comes back only when the player wants it.
  act(() => useGameStore.setState({ gameResult: { winnerId: 'me' } }));
  call(false);
  act(() => table.state.setState({ viewingBoard: false }));
  expect(isShown('VITÓRIA')).toBe(true);
  call(true);
  call(false);
  expect(isShown('VITÓRIA')).toBe(false);
  press('Ver resultado');
  expect(isShown('VITÓRIA')).toBe(true);
  stop();
});

test('the settings of the table are those of the app', () => {
  open({ settingsOpen: true });
  fireEvent.press(screen.getByRole('switch', { name: 'Som' }));
  expect(useSettingsStore.getState().soundOn).toBe(false);
  press('Fechar configurações');
  expect(isShown('Configurações')).toBe(false);
});
