import type { GamePlayer } from '../../rules/types';
import { connectionBanner, TABLE_STATE_ERROR, type ConnectionBanner } from './connectionBanner';

const PLAYERS = [{ userId: 'leo', name: 'Léo' } as GamePlayer];
const ALL_WELL = {
  tableStateError: false,
  connectionLost: false,
  isReconnectingLong: false,
  ownDisconnectDeadline: null,
  opponentDisconnectDeadlines: {},
};
const LOST = { connectionLost: true, ownDisconnectDeadline: 9, opponentDisconnectDeadlines: { leo: 5 } };

const sentence = (banner: ConnectionBanner | null) => banner && `${banner.name ?? ''}${banner.text}`;

test.each([
  ['nothing wrong', {}, null],
  [
    'a broken state before a lost connection',
    { ...LOST, tableStateError: true },
    [TABLE_STATE_ERROR, 'rebuild'],
  ],
  ['a lost connection', { connectionLost: true }, ['Reconectando...']],
  ['one that stays lost', { isReconnectingLong: true }, ['Reconectando...', 'reconnect']],
  ['the own grace before an opponent’s', LOST, ['Reconectando... Você perde a partida em ', undefined, 9]],
  [
    'the opponent who left last',
    { opponentDisconnectDeadlines: { ana: 5, leo: 7 } },
    ['Léo desconectado — derrota por W.O. em ', undefined, 7],
  ],
  [
    'an opponent without a seat',
    { opponentDisconnectDeadlines: { ana: 5 } },
    ['Adversário desconectado — derrota por W.O. em ', undefined, 5],
  ],
])('%s', (_, connection, expected) => {
  const banner = connectionBanner({ ...ALL_WELL, ...connection }, PLAYERS, false);
  if (!expected) expect(banner).toBeNull();
  else
    expect([sentence(banner), banner?.link, banner?.deadline]).toEqual(
      Object.assign(Array(3).fill(undefined), expected),
    );
});

test('the others of a free-for-all play on', () => {
  const away = { ...ALL_WELL, opponentDisconnectDeadlines: { leo: 5 } };
  expect(sentence(connectionBanner(away, PLAYERS, true))).toBe('Léo desconectado — sai da partida em ');
  expect(connectionBanner({ ...ALL_WELL, ...LOST }, PLAYERS, true)?.text).toMatch(/Você sai da partida em $/);
});
