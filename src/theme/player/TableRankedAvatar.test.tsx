import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { Gradient } from '../Gradient';
import { TableRankedAvatar } from './TableRankedAvatar';
import { RANK_RIM_GRADIENTS } from './leagueRims';

test.each([
  ['GOLD', 'MASTER', 'Ana, liga Ouro', 'MASTER'],
  ['silver', null, 'Ana, liga Prata', 'SILVER'],
  ['GOLD', 'LEGEND', 'Ana, liga Ouro', 'NONE'],
  ['LEGEND', undefined, 'Ana, perfil', 'NONE'],
] as const)('league %s in the frame of %s', (rank, frameRank, label, rim) => {
  render(<TableRankedAvatar name="Ana" rank={rank} frameRank={frameRank} />);
  expect(screen.getByRole('image', { name: label })).toBeVisible();
  expect(screen.UNSAFE_getByType(Gradient).props.colors).toBe(RANK_RIM_GRADIENTS[rim]);
});

test('the initial stands in for a picture that fails, until there is another', () => {
  const { rerender } = render(
    <TableRankedAvatar name=" ana" source={{ uri: 'https://cdn.example/1.png' }} />,
  );
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  rerender(<TableRankedAvatar name=" ana" source={{ uri: 'https://cdn.example/1.png' }} />);
  expect(screen.getByText('A')).toBeVisible();

  rerender(<TableRankedAvatar name=" ana" source={{ uri: 'https://cdn.example/2.png' }} />);
  expect(screen.UNSAFE_getByType(Image).props.source.uri).toContain('/2.png');
  expect(screen.queryByText('A')).toBeNull();
});
