import { setTimeout as wait } from 'node:timers/promises';
import { seededRandom } from '../../backend/seededRandom';
import { followMatch } from './followMatch';
import { openHall } from './openHall';

const PAIRS = 8;
const BREAKS_OF_EACH = 5;

export interface Reunions {
  breaks: number;
  medianMs: number;
  longestMs: number;
}

/** How long after a break of one to three seconds both players see the same table again. */
export async function measureReunions(): Promise<Reunions> {
  const hall = await openHall();
  const random = seededRandom(1);
  const measured: number[] = [];

  async function playWithBreaks(): Promise<void> {
    const clients = await hall.seatPair();
    const players = clients.map(({ playerId }) => playerId);
    const match = hall.startMatch(random() * 2 ** 32, {
      mode: 'INDIVIDUAL_1V1',
      players,
      targetScore: Infinity,
    });
    const { tables } = followMatch(match);
    const seen = ['', ''];
    clients.forEach((client, at) => {
      client.onNews = (news) => {
        if ('saw' in news) seen[at] = news.saw.table;
      };
      client.order({ play: { gameId: match.id, seed: random() * 2 ** 32 } });
    });
    const agree = async () => {
      while (!players.every((id, at) => seen[at] === tables.get(id)?.at(-1))) await wait(2);
    };

    await agree();
    for (let left = BREAKS_OF_EACH; left > 0; left -= 1) {
      await wait(500 + random() * 1000);
      const breakMs = 1000 + random() * 2000;
      hall.backend.service.line(players[0]).cut(breakMs);
      // Only what the player sees after the break counts.
      seen[0] = '';
      await wait(breakMs);
      const mendedAt = performance.now();
      await agree();
      measured.push(performance.now() - mendedAt);
    }
  }

  await Promise.all(Array.from({ length: PAIRS }, playWithBreaks));
  await hall.close();
  measured.sort((a, b) => a - b);
  return {
    breaks: measured.length,
    medianMs: measured[measured.length >> 1],
    longestMs: measured[measured.length - 1],
  };
}
