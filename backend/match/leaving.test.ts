import type { GameMode } from '../../src/utils/gameModes';
import { openTable } from '../testing/openTable';

test.each<[GameMode, string, number]>([
  ['INDIVIDUAL_1V1', 'p0', 2],
  ['DOUBLES_SOLO', 'p1', 1],
  ['DOUBLES_2V2', 'p2', 2],
])('%s ends when %s leaves', (mode, leaver, winnerTeam) => {
  const { match, clock } = openTable(mode);
  match.leave('stranger');
  expect(match.stage).toBe('playing');
  match.leave(leaver);
  expect(match).toMatchObject({ stage: 'over', winnerTeam });
  expect(match.isIn(leaver)).toBe(false);
  expect(clock.waiting()).toBe(0);
});

describe('a free-for-all', () => {
  test('goes on without who has left, in this round and the next', () => {
    const { match, clock, current, view, heard, act, playRound } = openTable('FFA_4P', { targetScore: 99 });
    act();
    const leaver = current();
    const seat = match.round.turn;
    const [watcher] = match.people().filter(({ id }) => id !== leaver);
    match.leave(leaver);
    expect(current()).not.toBe(leaver);
    expect(heard(watcher.id, 'game:player_forfeited')).toEqual([{ userId: leaver }]);
    expect(view(watcher.id).players[seat]).toMatchObject({ controller: 'OUT', hand: [] });

    const seenByLeaver = heard(leaver, 'game:state').length;
    for (let round = 0; round < 3; round += 1) {
      playRound();
      clock.advance(7000);
    }
    const turns = heard(watcher.id, 'game:state')
      .slice(seenByLeaver)
      .map((table) => table.currentPlayerIndex);
    expect(new Set(turns).size).toBe(4);
    expect(turns).not.toContain(seat);
    expect(heard(leaver, 'game:state')).toHaveLength(seenByLeaver);
    expect(match.isIn(leaver)).toBe(false);
  });

  test('is opened by the next one when the winner of the last round has left', () => {
    const { match, clock, playRound } = openTable('FFA_4P', { targetScore: 99 });
    let banner = playRound();
    while (!banner.winnerId) {
      clock.advance(7000);
      banner = playRound();
    }
    const winner = match.seats.findIndex(({ id }) => id === banner.winnerId);
    match.leave(banner.winnerId);
    clock.advance(7000);
    expect(match.round).toMatchObject({ turn: (winner + 1) % 4, board: [] });
    expect(match.round.hands[winner]).toEqual([]);
  });

  test('is won by the last one left, whether the others left, fell asleep or lost their connection', () => {
    const { match, clock, act, current } = openTable('FFA_4P');
    match.leave('p3');
    match.miss('p2');
    // Everybody but one plays, until that one has used up all the time.
    while (match.isIn('p1')) {
      if (match.stage === 'playing' && current() !== 'p1') act();
      else clock.advance(10_000);
    }
    expect(match.forfeits.get('p1')).toBe('AFK_TIMEOUT');
    expect(match.stage).not.toBe('over');
    while (match.stage !== 'over') {
      if (match.stage === 'playing') act();
      clock.advance(10_000);
    }
    expect(match.forfeits.get('p2')).toBe('DISCONNECT_TIMEOUT');
    expect(match.winnerTeam).toBe(1);
  });
});
