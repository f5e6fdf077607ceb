import { getOpenTableGameId, setOpenTableGameId, subscribeOpenTable } from './gameIdSignals';

test('tells everybody of every change, and of nothing else', () => {
  const heard: (string | null)[] = [];
  subscribeOpenTable(() => {
    throw new Error('deaf');
  });
  const stop = subscribeOpenTable((gameId) => heard.push(gameId));
  setOpenTableGameId(' game-1 ');
  setOpenTableGameId('game-1');
  setOpenTableGameId('  ');
  setOpenTableGameId(undefined);
  stop();
  setOpenTableGameId('game-2');
  expect(heard).toEqual([null, 'game-1', null]);
  expect(getOpenTableGameId()).toBe('game-2');
});
