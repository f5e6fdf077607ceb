import { randomUUID } from 'node:crypto';
import type { WinType } from '../../src/table/rules/resultTypes';
import type { GameMode } from '../../src/utils/gameModes';
import type { Account } from '../accounts/accounts';
import { DAY_MS, startOfMonth, startOfWeek } from '../calendar';
import { rulesOf, SEATS } from '../match/seating';
import { teamOfSeat } from '../match/round';
import { toCents } from '../money/reais';
import { prizesOf } from '../money/stakes';
import { seededRandom } from '../seededRandom';
import type { Leagues } from './leagues';
import type { PlayedMatch, PlayedRound } from './playedMatch';
import type { Records } from './records';
import type { LeaguePast } from './regulars';

/** Matches that a ready-made player has behind. */
export interface MatchPast {
  games: number;
  wins: number;
}

const MODES: readonly GameMode[] = ['INDIVIDUAL_1V1', 'INDIVIDUAL_1V1', 'FFA_4P', 'DOUBLES_SOLO'];
const STAKES = [0, 0, 2, 2, 5, 10];
const WIN_TYPES: readonly WinType[] = [
  'simples',
  'simples',
  'simples',
  'carroca',
  'carroca',
  'lelo',
  'cruzada',
];
const POINTS: Record<WinType, number> = { simples: 1, carroca: 2, lelo: 3, cruzada: 4 };

type Luck = () => number;

const pick = <Item>(items: readonly Item[], luck: Luck): Item => items[Math.floor(luck() * items.length)];

function playRounds(mode: GameMode, seats: number, winner: number, luck: Luck) {
  const { targetScore } = rulesOf({ mode, players: [] });
  const teams = [...new Set(Array.from({ length: seats }, (_, seat) => teamOfSeat(mode, seat)))];
  const scores = Object.fromEntries(teams.map((team) => [team, 0]));
  const rounds: PlayedRound[] = [];
  while (scores[winner] < targetScore) {
    const seat = Math.floor(luck() * seats);
    const team = teamOfSeat(mode, seat);
    const isBlocked = luck() < 0.12;
    const winType = isBlocked ? 'simples' : pick(WIN_TYPES, luck);
    const points = mode === 'FFA_4P' ? Math.ceil(POINTS[winType] / 2) : POINTS[winType];
    // The others stop one short of it.
    if (team !== winner && scores[team] + points >= targetScore) continue;
    scores[team] += points;
    const pips = Array.from({ length: seats }, (_, held) =>
      held === seat ? (isBlocked ? 3 : 0) : 4 + Math.floor(luck() * 20),
    );
    rounds.push({ seat, team, points, winType, isBlocked, pips });
  }
  return { scores, rounds };
}

/** Matches of one player against the others, the last one some hours ago. */
function rememberMatches(
  records: Records,
  player: Account,
  { games, wins }: MatchPast,
  company: readonly Account[],
  now: number,
): void {
  const luck = seededRandom(games);
  const results = Array.from({ length: games }, (_, game) => ({ isWon: game < wins, order: luck() }));
  results.sort((a, b) => a.order - b.order);
  results.forEach(({ isWon }, game) => {
    const mode = pick(MODES, luck);
    const stakeCents = toCents(pick(STAKES, luck));
    const offset = Math.floor(luck() * company.length);
    const others = company.filter((_, index) => (index + offset) % company.length < SEATS[mode] - 1);
    const people = [player, ...others];
    const winnerTeam = isWon ? 1 : 2;
    const seats = mode === 'DOUBLES_SOLO' ? 4 : people.length;
    const { centsPerWinner } = prizesOf(stakeCents, people.length, 1);
    const match: PlayedMatch = {
      id: randomUUID(),
      at: Math.round(now - (games - game - luck() * 0.8) * 0.45 * DAY_MS),
      mode,
      betCents: stakeCents,
      canDraw: mode === 'INDIVIDUAL_1V1' && game % 3 === 0,
      metIn: 'queue',
      ...playRounds(mode, seats, winnerTeam, luck),
      winnerTeam,
      ending: 'played',
      players: people.map(({ id, nickname }, seat) => ({
        id,
        name: nickname,
        isBot: false,
        seat,
        team: seat + 1,
        paidCents: stakeCents,
        wonCents: seat + 1 === winnerTeam ? centsPerWinner : 0,
        refundedCents: 0,
        reactions: luck() < 0.1 ? ['nice'] : [],
      })),
    };
    records.remember(match);
  });
}

function rememberPoints(leagues: Leagues, playerId: string, past: LeaguePast, now: number): void {
  const month = startOfMonth(now);
  const lastMonth = startOfMonth(month - 1);
  const monthBefore = startOfMonth(lastMonth - 1);
  const lastWeek = startOfWeek(startOfWeek(now) - 1) + DAY_MS;
  const given = new Map([
    [month, past.month - past.week],
    [lastMonth, past.lastMonth ?? 0],
    [monthBefore, past.monthBefore ?? 0],
  ]);
  // A week lies in one of the months, whose sum stays.
  const home = startOfMonth(lastWeek);
  given.set(home, (given.get(home) ?? 0) - (past.lastWeek ?? 0));
  for (const [at, points] of given) leagues.add(playerId, points, at);
  leagues.add(playerId, past.lastWeek ?? 0, lastWeek);
  leagues.add(playerId, past.week, now);
}

interface Beginner {
  account: Account;
  matchPast?: MatchPast;
  leaguePast?: LeaguePast;
}

/** Whoever is there when the service begins has been playing for a while. */
export function beginPast(records: Records, players: readonly Beginner[], now: number): void {
  const company = players.flatMap(({ account, matchPast }) => (matchPast ? [] : account));
  for (const { account, leaguePast } of players)
    if (leaguePast) rememberPoints(records.leagues, account.id, leaguePast, now);
  for (const { account, matchPast } of players)
    if (matchPast) {
      rememberMatches(records, account, matchPast, company, now);
      records.achievements.remember(account.id);
    }
}
