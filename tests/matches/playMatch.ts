import { setTimeout as wait } from 'node:timers/promises';
import type { NewMatch } from '../../backend/match/seating';
import { seededRandom } from '../../backend/seededRandom';
import { settings } from '../../backend/settings';
import { followMatch } from './followMatch';
import { deadlineErrors, findFaults, type Account } from './judge';
import type { Hall } from './openHall';
import type { Client } from './startClient';
import { troubleLine } from './troubleLine';

const LIMIT_MS = 10 * 60_000;
/** No line is bad enough to cost a player the whole time of a turn. */
const STUCK_AFTER_MS = settings.turnMs;
const DEADLINES_APART_MS = 1500;
const GIVEN_UP_SHARE = 0.05;

export interface MatchReport {
  seed: number;
  faults: string[];
  moves: number;
  longestWaitMs: number;
  /** From the last tile until both players had seen the end. */
  endMs: number;
  deadlinesApartMs: number;
  read: string[];
}

function chooseRules(luck: number): Pick<NewMatch, 'mode' | 'allowPieceDraw'> {
  if (luck < 0.15) return { mode: 'DOUBLES_SOLO' };
  return { mode: 'INDIVIDUAL_1V1', allowPieceDraw: luck < 0.25 };
}

function listen(client: Client): Account {
  const account: Account = { sights: [], plays: [], read: [], result: null };
  client.onNews = (news) => {
    if ('saw' in news) account.sights.push(news.saw);
    else if ('played' in news) account.plays.push(news.played);
    else if ('read' in news) account.read.push(news.read);
    else if ('result' in news) account.result = news.result;
  };
  return account;
}

/** Lets two clients play a match over lines that the seed makes bad, and finds what went wrong. */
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
  const quitterGivesUpAfter = random() < GIVEN_UP_SHARE ? Math.ceil(random() * 60) : undefined;
  const accounts = clients.map(listen);
  const lines = new AbortController();
  const troubles = clients.map(({ playerId, order }, at) => {
    const givesUpAfter = at === 0 ? quitterGivesUpAfter : undefined;
    order({ play: { gameId: match.id, seed: random() * 2 ** 32, givesUpAfter } });
    return troubleLine(hall.backend.line(playerId), seededRandom(random() * 2 ** 32), lines.signal);
  });

  const isGivenUp = () => match.forfeits.get(players[0]) === 'PLAYER_LEFT';
  const hasSeenEnd = ({ result, sights }: Account, at: number) =>
    result !== null && (isGivenUp() || sights.at(-1)?.table === course.tables.get(players[at])?.at(-1));
  const isOver = () => course.endedAt > 0 && accounts.every(hasSeenEnd);
  const limit = Date.now() + LIMIT_MS;
  while (!isOver() && Date.now() < limit) await wait(20);
  const endMs = course.endedAt && Date.now() - course.endedAt;
  const faults = isOver() ? [] : ['The match did not end for both'];
  lines.abort();
  await Promise.all([...troubles, ...clients.map(({ goHome }) => goHome())]);

  accounts.forEach((account, at) => {
    for (const fault of findFaults(players[at], account, course)) faults.push(`Player ${at + 1} ${fault}`);
  });
  const errors = accounts.flatMap((account) => deadlineErrors(account, course));
  const deadlinesApartMs = Math.max(0, ...errors) - Math.min(0, ...errors);
  const results = accounts.map(({ result }) => JSON.stringify(result));
  const { longestWaitMs } = course;
  if (results[0] !== results[1]) faults.push(`The results differ: ${results.join(' ')}`);
  if (match.forfeits.size > 0 && !isGivenUp()) faults.push(`Lost by ${[...match.forfeits.values()].join()}`);
  if (deadlinesApartMs >= DEADLINES_APART_MS) faults.push(`The deadlines are ${deadlinesApartMs} ms apart`);
  if (longestWaitMs >= STUCK_AFTER_MS) faults.push(`Nothing happened for ${longestWaitMs} ms`);
  if (endMs >= STUCK_AFTER_MS) faults.push(`The end was seen after ${endMs} ms`);
  const moves = [...course.plays.values()].flat().length;
  const read = accounts.flatMap((account) => account.read);
  return { seed, faults, moves, longestWaitMs, endMs, deadlinesApartMs, read };
}
