import type { PodiumHonor } from '../../src/theme/player/podiumHonors';
import type { LeagueRank } from '../../src/utils/leagueRanks';
import { DAY_MS, iso, monthKey, startOfMonth, startOfNextMonth, startOfWeek, weekKey } from '../calendar';
import type { Service } from '../service';
import { higherRank, LADDER, PODIUM_COINS, POINTS, stepFor, type Period } from './leagueTable';
import { isAmongPeople, isArranged, isInEarnest, isWonBy, type PlayedMatch } from './playedMatch';

/** Whoever comes later is on nobody's screen. */
const LONGEST_RANKING = 500;

interface Gain {
  playerId: string;
  points: number;
  at: number;
}

interface Ranked {
  playerId: string;
  points: number;
}

const dateText = (at: number, parts?: Intl.DateTimeFormatOptions): string =>
  new Date(at).toLocaleDateString('pt-BR', { ...parts, timeZone: 'America/Sao_Paulo' });

const monthName = (at: number): string => {
  const name = dateText(at, { month: 'long' });
  return name[0].toUpperCase() + name.slice(1);
};

/** As "21/12 a 27/12/2026"; the first day has a year only where it is another one. */
function weekName(start: number): string {
  const [first, last] = [dateText(start), dateText(start + 6 * DAY_MS)];
  return `${first.replace(last.slice(-5), '')} a ${last}`;
}

/** Keys are for the books, names for the players. */
const PERIODS = {
  week: {
    startOf: startOfWeek,
    endOf: (start: number) => start + 7 * DAY_MS,
    keyOf: weekKey,
    nameOf: weekName,
    kind: 'WEEK',
  },
  month: {
    startOf: startOfMonth,
    endOf: startOfNextMonth,
    keyOf: monthKey,
    nameOf: (start: number) => dateText(start, { month: 'long', year: 'numeric' }),
    kind: 'MONTH',
  },
} as const;

/** The points of paid matches, and what weeks and months make of them. */
export class Leagues {
  /** Oldest first, but for those that the service began with. */
  private readonly gains: Gain[] = [];
  /** By period, until the next gain. */
  private readonly rankings = new Map<string, readonly Ranked[]>();
  /** By period, once it has closed. */
  private readonly results = new Map<string, readonly Ranked[]>();
  private firstAt = Infinity;
  private readonly openedAt: number;
  private nextCloseAt = 0;

  constructor(private readonly service: Pick<Service, 'accounts' | 'clock' | 'clubCoins'>) {
    this.openedAt = service.clock.now();
  }

  add(playerId: string, points: number, at = this.service.clock.now()): void {
    if (points <= 0) return;
    this.gains.push({ playerId, points, at });
    this.firstAt = Math.min(this.firstAt, at);
    this.rankings.clear();
  }

  settle(match: PlayedMatch): void {
    if (match.betCents === 0 || isArranged(match) || !isAmongPeople(match) || !isInEarnest(match)) return;
    const others = Object.entries(match.scores).filter(([team]) => Number(team) !== match.winnerTeam);
    const isFlawless = match.ending === 'played' && others.every(([, points]) => points === 0);
    for (const { id, forfeit } of match.players) {
      const won = isWonBy(match, id);
      const finished = match.ending === 'played' && !forfeit;
      this.add(
        id,
        (won ? POINTS.win : 0) + (finished ? POINTS.finished : 0) + (won && isFlawless ? POINTS.flawless : 0),
      );
    }
  }

  /** The first of those who are in the running. */
  ranking(period: Period): Ranked[] {
    return this.running(period).slice(0, LONGEST_RANKING);
  }

  standing(playerId: string, period: Period) {
    const now = this.service.clock.now();
    const place = this.running(period).findIndex((ranked) => ranked.playerId === playerId);
    const monthPoints = this.pointsOf(playerId, 'month', startOfMonth(now));
    const step = stepFor(monthPoints);
    // Leagues go by the month: the points of a week lead to none.
    const next = period === 'month' ? LADDER.at(LADDER.indexOf(step) + 1) : undefined;
    const lastMonth = startOfMonth(startOfMonth(now) - 1);
    const played = this.gains.some((gain) => gain.playerId === playerId && gain.at < startOfMonth(now));
    return {
      rank: step.rank,
      display_rank: this.frameRank(playerId),
      position: place < 0 ? null : place + 1,
      points: period === 'month' ? monthPoints : this.pointsOf(playerId, 'week', startOfWeek(now)),
      next_rank: next?.rank ?? null,
      points_to_next: next ? next.min - monthPoints : null,
      highest_rank: this.highestRank(playerId),
      ...(played && {
        previous_rank: stepFor(this.pointsOf(playerId, 'month', lastMonth)).rank,
        previous_rank_month: monthName(lastMonth),
      }),
      monthly_coins_enabled: true,
      monthly_coin_reward: step.coins,
    };
  }

  rank(playerId: string): LeagueRank {
    return stepFor(this.pointsOf(playerId, 'month', startOfMonth(this.service.clock.now()))).rank;
  }

  /** Nobody loses the frame of last month on the first of the next. */
  frameRank(playerId: string): LeagueRank {
    const lastMonth = startOfMonth(startOfMonth(this.service.clock.now()) - 1);
    return higherRank(this.rank(playerId), stepFor(this.pointsOf(playerId, 'month', lastMonth)).rank);
  }

  /** All places on the podium, the last ones first. Each is worn while the period after it lasts. */
  honors(playerId: string): PodiumHonor[] {
    const now = this.service.clock.now();
    const honors = (['month', 'week'] as const).flatMap((period) => {
      const { startOf, endOf, nameOf, kind } = PERIODS[period];
      const found: (PodiumHonor & { end: number })[] = [];
      for (let start = startOf(Math.min(now, this.firstAt)); endOf(start) <= now; start = endOf(start)) {
        const place = 1 + this.result(period, start).findIndex((ranked) => ranked.playerId === playerId);
        const end = endOf(start);
        if (place >= 1 && place <= 3)
          found.push({
            place,
            kind,
            periodKey: nameOf(start),
            validFrom: iso(end),
            expiresAt: iso(endOf(end)),
            end,
          });
      }
      return found;
    });
    return honors.sort((a, b) => b.end - a.end).map(({ end: _, ...honor }) => honor);
  }

  currentHonors(playerId: string): PodiumHonor[] {
    const now = this.service.clock.now();
    return this.honors(playerId).filter(({ expiresAt }) => Date.parse(expiresAt) > now);
  }

  /** What closed periods owe their players. Those before the service began are settled. */
  payClosedPeriods(): void {
    const now = this.service.clock.now();
    if (now < this.nextCloseAt) return;
    this.nextCloseAt = Math.min(...Object.values(PERIODS).map(({ startOf, endOf }) => endOf(startOf(now))));
    for (const period of ['week', 'month'] as const) {
      const { startOf, endOf } = PERIODS[period];
      for (let start = startOf(this.openedAt); endOf(start) <= now; start = endOf(start))
        this.payPeriod(period, start);
    }
  }

  private payPeriod(period: Period, start: number): void {
    const { clubCoins } = this.service;
    const key = PERIODS[period].keyOf(start);
    this.result(period, start).forEach(({ playerId, points }, index) => {
      const podium = PODIUM_COINS[period].at(index);
      if (podium) clubCoins.book(playerId, podium, 'podium', `podium:${key}`);
      const { coins } = stepFor(points);
      if (period === 'month' && coins > 0) clubCoins.book(playerId, coins, 'league', `league:${key}`);
    });
  }

  private running(period: Period): Ranked[] {
    return this.inTheRunning(period, PERIODS[period].startOf(this.service.clock.now()));
  }

  private inTheRunning(period: Period, start: number): Ranked[] {
    const { accounts } = this.service;
    return this.ranked(period, start).filter(({ playerId }) => accounts.find(playerId)?.status === 'ACTIVE');
  }

  /** Places stay as they were at the close, whoever is sent away later. */
  private result(period: Period, start: number): readonly Ranked[] {
    const key = PERIODS[period].keyOf(start);
    const result = this.results.get(key) ?? this.inTheRunning(period, start);
    this.results.set(key, result);
    return result;
  }

  private highestRank(playerId: string): LeagueRank {
    const months = new Map<number, number>();
    for (const gain of this.gains)
      if (gain.playerId === playerId) {
        const month = startOfMonth(gain.at);
        months.set(month, (months.get(month) ?? 0) + gain.points);
      }
    return stepFor(Math.max(0, ...months.values())).rank;
  }

  private pointsOf(playerId: string, period: Period, start: number): number {
    return this.ranked(period, start).find((ranked) => ranked.playerId === playerId)?.points ?? 0;
  }

  /** With equal points whoever had them first comes first. */
  private ranked(period: Period, start: number): readonly Ranked[] {
    const { endOf, keyOf } = PERIODS[period];
    const key = keyOf(start);
    const known = this.rankings.get(key);
    if (known) return known;
    const sums = new Map<string, Ranked & { at: number }>();
    for (const { playerId, points, at } of this.gains)
      if (at >= start && at < endOf(start))
        sums.set(playerId, { playerId, points: (sums.get(playerId)?.points ?? 0) + points, at });
    const ranked = [...sums.values()].sort((a, b) => b.points - a.points || a.at - b.at);
    this.rankings.set(key, ranked);
    return ranked;
  }
}
