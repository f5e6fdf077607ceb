import { render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { HomeInfoRow } from './HomeInfoRow';

jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

type Props = ComponentProps<typeof HomeInfoRow>;

const row: Props = {
  section: '1v1',
  hasConfig: true,
  pieceDraw: 'choice',
  allowPieceDraw: false,
  onPieceDraw: jest.fn(),
  onHowToPlay: jest.fn(),
};

test.each<[Partial<Props>, RegExp | null]>([
  [{}, /^Comprar peças/],
  [{ pieceDraw: 'note' }, /^Contra bot/],
  [{ pieceDraw: null }, null],
  [{ section: 'ffa' }, /^4 jogadores/],
  [{ section: 'ffa', hasConfig: false }, null],
  [{ section: 'duo' }, /^2 jogadores/],
  [{ section: '2v2' }, null],
])('with %p stands %p', (props, text) => {
  render(<HomeInfoRow {...row} {...props} />);
  const told = screen.queryAllByText(/^(Comprar|Contra|\d jogadores)/);
  expect(told).toHaveLength(text ? 1 : 0);
  if (text) expect(told[0]).toHaveTextContent(text);
});
