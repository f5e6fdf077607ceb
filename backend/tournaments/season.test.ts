import { MINUTE_MS } from '../calendar';
import { openLobby } from '../testing/openLobby';
import { openSeason } from './season';

test('at any time a tournament begins within minutes, also after one was started early', async () => {
  const { clock, service } = await openLobby(0);
  openSeason(service);
  const soon = () =>
    service.tournaments
      .all()
      .find(
        ({ isFull, stage, startsAt }) =>
          stage === 'enrolling' && !isFull && startsAt <= clock.now() + 5 * MINUTE_MS,
      );
  soon()!.start();
  for (let minutes = 0; minutes < 60; minutes += 1) {
    clock.advance(MINUTE_MS);
    expect(Boolean(soon())).toBe(true);
  }
  const begun = service.tournaments.all().filter(({ round }) => round > 0);
  expect(begun.length).toBeGreaterThan(10);
  expect(begun.filter(({ stage }) => stage === 'running').length).toBeLessThan(3);
});
