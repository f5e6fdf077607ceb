import { act, fireEvent, screen } from '@testing-library/react-native';
import { openWire } from '../../../../tests/helpers/openWire';
import { showAtTable } from '../../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../../store/game.store';
import { normalizeGameState } from '../../rules/normalizeGameState';
import type { GameSnapshot, Tile } from '../../rules/types';
import { onGameError } from '../../session/join/onGameError';
import { playTile } from '../../session/moves/playTile';
import { TileDragProvider } from '../drag/TileDragProvider';
import { TileHandImage } from '../tiles/TileHandImage';
import { PortraitDock } from './PortraitDock';

jest.mock('../../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn(), tileSelect: jest.fn() } }));
jest.mock('../tiles/TileHandImage', () => ({
  TileHandImage: jest.fn(jest.requireActual('../tiles/TileHandImage').TileHandImage),
}));

const ON_BOARD = { board: [{ tile: [6, 3], side: 'right', flipped: false }], firstPlayMade: true };
const FITS: Tile = [3, 1];
const HAND: Tile[] = [FITS, [1, 1], [2, 0]];

function showDock(snapshot: GameSnapshot = {}) {
  const table = tableOnTurn(HAND, { ...ON_BOARD, ...snapshot });
  showAtTable(
    table,
    <TileDragProvider>
      <PortraitDock />
    </TileDragProvider>,
  );
  return table;
}

const tile = (name: string) => screen.queryByRole('button', { name: new RegExp(`^${name}`) });

test('a state that leaves the hand as it was draws none of its tiles anew', () => {
  showDock();
  const drawn = jest.mocked(TileHandImage).mock.calls.length;
  expect(drawn).toBeGreaterThan(0);
  const players = [
    { userId: 'me', seat: 0, hand: HAND.map((held) => [...held]) },
    { userId: 'other', seat: 1, hand: [null] },
  ];
  act(() => useGameStore.setState({ currentGame: normalizeGameState({ id: 'g1', players, ...ON_BOARD }) }));
  expect(TileHandImage).toHaveBeenCalledTimes(drawn);
});

const DUO = ['me', 'other', 'me', 'other'].map((userId, seat) => ({
  userId,
  seat,
  hand: seat ? [null] : HAND,
}));

test.each<[string, GameSnapshot, string[]]>([
  ['on turn', {}, ['Carroça de 1', 'Peça 2 e 0']],
  ['between two turns', { currentPlayerIndex: 1 }, ['Peça 3 e 1', 'Carroça de 1', 'Peça 2 e 0']],
  [
    'while the other hand of a duo player is to play',
    { mode: 'DOUBLES_SOLO', players: DUO, currentPlayerIndex: 2 },
    ['Peça 3 e 1', 'Carroça de 1', 'Peça 2 e 0'],
  ],
])('%s, each tile that cannot be played says so', (_, snapshot, names) => {
  showDock(snapshot);
  const said = screen.getAllByRole('button', { name: /não pode ser jogada agora$/ });
  expect(said.map(({ props }) => props.accessibilityLabel)).toEqual(
    names.map((name) => `${name}, não pode ser jogada agora`),
  );
});

test('a tile is chosen, and played with the button or kept', () => {
  showDock();
  expect(tile('Jogar')).toBeNull();
  fireEvent.press(tile('Peça 3 e 1')!);
  expect(useGameStore.getState().selectedTile).toEqual({ tile: FITS, handIndex: 0 });
  expect(tile('Jogar')).toBeOnTheScreen();
  fireEvent.press(tile('Cancelar')!);
  expect(useGameStore.getState().selectedTile).toBeNull();
  expect(tile('Jogar')).toBeNull();
});

test('a tile that was played cannot be seen in the hand until it is refused', async () => {
  const table = showDock();
  table.presentation.isStill = true;
  table.link.socket = openWire().socket;
  await act(() => playTile(table, FITS, { side: 'right', flipped: false }));
  expect(tile('Peça 3 e 1')).toBeNull();
  expect(tile('Carroça de 1')).toBeOnTheScreen();
  act(() => onGameError(table, { message: 'Não foi possível jogar' }));
  expect(tile('Peça 3 e 1')).toBeOnTheScreen();
});
