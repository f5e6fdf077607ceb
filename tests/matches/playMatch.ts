import { setTimeout as wait } from 'node:timers/promises';
import type { NewMatch } from '../../backend/match/seating';
import { seededRandom } from '../../backend/seededRandom';
import { followMatch } from './followMatch';
import { judgeMatch, type Account, type MatchReport } from './judgeMatch';
import type { Hall } from './openHall';
import type { Client } from './startClient';
import { troubleLine } from './troubleLine';

const LIMIT_MS = 10 * 60_000;
const GIVEN_UP_SHARE = 0.05;

function chooseRules(luck: number): Pick<NewMatch, 'mode' | 'allowPieceDraw'> {
  if (luck < 0.15) return { mode: 'DOUBLES_SOLO' };
  return { mode: 'INDIVIDUAL_1V1', allowPieceDraw: luck < 0.25 };
}

function listen(client: Client): Account {
  const { playerId } = client;
  const account: Account = { playerId, sights: [], plays: [], read: [], result: null };
  client.onNews = (news) => {
    if ('saw' in news) account.sights.push(news.saw);
    else if ('played' in news) account.plays.push(news.played);
    else if ('read' in news) account.read.push(news.read);
    else if ('result' in news) account.result = news.result;
  };
  return account;
}

/** Lets two clients play a match over lines that the seed makes bad. */
export async function playMatch(
  hall: Hall,
  clients: readonly Client[],
  seed: number,
  targetScore?: number,
): Promise<MatchReport> {
  const random = seededRandom(seed);
  const players = clients.map(({ playerId }) => playerId);
  const match = hall.startMatch(seed, { ...chooseRules(random()), players, targetScore });
  const course = followMatch(match);
  const accounts = clients.map(listen);
  const givesUpAfter = random() < GIVEN_UP_SHARE ? Math.ceil(random() * 60) : undefined;
  const lines = new AbortController();
  const troubles = clients.map(({ playerId, order }, at) => {
    const play = { gameId: match.id, seed: random() * 2 ** 32 };
    order({ play: at === 0 ? { ...play, givesUpAfter } : play });
    return troubleLine(hall.backend.service.line(playerId), seededRandom(random() * 2 ** 32), lines.signal);
  });

  const isGivenUp = () => match.forfeits.get(players[0]) === 'PLAYER_LEFT';
  const hasSeenEnd = ({ playerId, result, sights }: Account) =>
    result !== null && (isGivenUp() || sights.at(-1)?.table === course.tables.get(playerId)?.at(-1));
  const isOver = () => course.endedAt > 0 && accounts.every(hasSeenEnd);
  const limit = Date.now() + LIMIT_MS;
  while (!isOver() && Date.now() < limit) await wait(20);
  const report = judgeMatch(seed, accounts, course, Date.now() - (course.endedAt || limit));
  if (!isOver()) report.faults.push('The match did not end for both');
  if (match.forfeits.size > 0 && !isGivenUp())
    report.faults.push(`A player lost by ${[...match.forfeits.values()].join()}`);

  lines.abort();
  await Promise.all([...troubles, ...clients.map(({ goHome }) => goHome())]);
  return report;
}
