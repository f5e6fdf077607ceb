import { fireEvent, render, screen } from '@testing-library/react-native';
import type { GameResult } from '../../rules/resultTypes';
import type { GamePlayer } from '../../rules/types';
import { ResultCard } from './ResultCard';

jest.mock('../../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const NAMES: Record<string, string> = { ana: 'Ana', leo: 'Leo' };
const PLAYERS = [
  { userId: 'ana', team: 1, seat: 0 } as GamePlayer,
  { userId: 'leo', team: 2, seat: 1 } as GamePlayer,
];
const onExit = jest.fn();
const onViewBoard = jest.fn();

const show = (result: GameResult) =>
  render(
    <ResultCard
      result={{ matchScores: { 1: 6, 2: 4 }, ...result }}
      userId="ana"
      fallbackPlayers={PLAYERS}
      nameForUser={(userId) => NAMES[userId]}
      onExit={onExit}
      after={{ onViewBoard }}
    />,
  );

test('shows both sides and leads to the menu or back to the table', () => {
  show({ winnerTeam: 1 });
  expect(screen.getByRole('header', { name: 'VITÓRIA' })).toBeTruthy();
  expect(screen.getByText('×', { includeHiddenElements: true })).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Ver mesa' }));
  expect(onViewBoard).toHaveBeenCalled();
  fireEvent.press(screen.getByRole('button', { name: 'Voltar ao menu' }));
  expect(onExit).toHaveBeenCalled();
});

test('lists everyone after a free-for-all', () => {
  show({ mode: 'FFA_4P', winnerId: 'leo' });
  expect(screen.getByLabelText('🏆 Leo')).toBeTruthy();
  expect(screen.getByText('Você')).toBeTruthy();
  expect(screen.queryByText('×', { includeHiddenElements: true })).toBeNull();
});
