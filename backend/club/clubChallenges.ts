import type { Account } from '../accounts/accounts';
import { isNameless } from '../accounts/nicknames';
import { isSelfExcluded } from '../accounts/selfExclusion';
import { DAY_MS, dayKey, startOfDay } from '../calendar';
import type { Match } from '../match/match';
import type { Service } from '../service';
import { EVERYDAY, GOALS, PASSPORT, type ChallengePlan, type PassportPlan } from './challengePlans';
import { givePrize, prizeRecord, type PrizeRecord } from './prizes';
import { publicMatchesOn } from './publicMatches';

/** Days are known by the midnight with which they begin. */
export interface Passport extends PassportPlan {
  startsAt: number;
}

/** What there is to do on a day. */
interface Task extends ChallengePlan {
  passport?: Passport;
  /** In the passport, from 1. */
  dayIndex?: number;
}

interface Celebration {
  id: string;
  type: 'CHALLENGE' | 'BONUS';
  kind: 'EVENT' | 'DAILY';
  /** How many stamps the passport has by then. */
  dayIndex?: number;
  totalDays?: number;
  reward: PrizeRecord;
}

/** What a player has done, and got for it. */
interface Card {
  /** By day. */
  done: Map<number, { branch: 'PRIMARY' | 'ALT'; reward: PrizeRecord }>;
  /** For whole passports, by their first day. */
  gifts: Map<number, PrizeRecord>;
  /** Oldest first, until the player has seen them. */
  celebrations: Celebration[];
}

/** What a player has done before the service began: it was paid and celebrated then. */
export interface ChallengePast {
  /** Everyday challenges in a row. */
  streak: number;
  /** Days of the passport, from 1. */
  stamps: readonly number[];
}

const countStamps = ({ startsAt, days }: Passport, done: Card['done']): number =>
  days.filter((_, index) => done.has(startsAt + index * DAY_MS)).length;

/** One challenge a day: while a passport runs it is that day's, else one of those for every day. */
export class ClubChallenges {
  isOn = true;
  /** What is played meanwhile counts when they go on. */
  isPaused = false;
  /** They take turns. */
  everyday: readonly ChallengePlan[] = EVERYDAY;
  /** Oldest first. */
  private readonly passports: Passport[] = [];
  private readonly cards = new Map<string, Card>();

  constructor(private readonly service: Service) {}

  today(): number {
    return startOfDay(this.service.clock.now());
  }

  /** That runs or comes next. */
  passport(): Passport | undefined {
    const last = this.passports.at(-1);
    return last && last.startsAt + last.days.length * DAY_MS > this.today() ? last : undefined;
  }

  /** In place of the one that runs. The day before it is for rest. */
  openPassport(startsAt: number, plan = PASSPORT): void {
    this.endPassport();
    this.passports.push({ ...plan, startsAt: startOfDay(startsAt) });
  }

  /** Today is a day like any other again; those that have passed stay what they were. */
  endPassport(): void {
    const passport = this.passport();
    if (!passport) return;
    const past = Math.max(0, this.today() - passport.startsAt) / DAY_MS;
    passport.days = passport.days.slice(0, past);
    if (past === 0) this.passports.pop();
  }

  taskOn(day: number): Task | null {
    for (const passport of this.passports) {
      const index = (day - passport.startsAt) / DAY_MS;
      if (index === -1) return null;
      if (index in passport.days) return { ...passport.days[index], passport, dayIndex: index + 1 };
    }
    return this.everyday[Math.floor(day / DAY_MS) % this.everyday.length];
  }

  goalsOn(playerId: string, day: number) {
    const matches = publicMatchesOn(this.service.records, playerId, day);
    return (this.taskOn(day)?.goals ?? []).map(({ kind, target }, index) => {
      const { label, includes } = GOALS[kind];
      const current = matches.filter((match) => includes(match, playerId)).length;
      return { kind, target, current, label, alternate: index > 0 };
    });
  }

  cardOf(playerId: string): Card {
    const card = this.cards.get(playerId) ?? { done: new Map(), gifts: new Map(), celebrations: [] };
    this.cards.set(playerId, card);
    return card;
  }

  /** Why the player takes no part. */
  exclusionOf(account: Account): 'NICKNAME' | 'SELF_EXCLUDED' | undefined {
    if (isSelfExcluded(account, this.service.clock.now())) return 'SELF_EXCLUDED';
    return isNameless(account) ? 'NICKNAME' : undefined;
  }

  /** Once the match is among the records of its players, and before they hear of its end. */
  settle(match: Match): void {
    for (const { id } of match.people()) {
      const account = this.service.accounts.find(id);
      if (account && !this.service.matches.isOfTheHouse(id)) this.review(account);
    }
  }

  /** Rewards what has been reached today. */
  review(account: Account): void {
    if (!this.isOn || this.isPaused || this.exclusionOf(account)) return;
    const goal = this.reachedGoal(account.id, this.today());
    if (goal) this.credit(account.id, goal.alternate ? 'ALT' : 'PRIMARY');
  }

  /** Today's challenge is done, once. */
  credit(playerId: string, branch: 'PRIMARY' | 'ALT' = 'PRIMARY'): void {
    const today = this.today();
    const { done, celebrations } = this.cardOf(playerId);
    const task = this.taskOn(today);
    if (!task || done.has(today)) return;
    const { passport, prize } = task;
    const reward = givePrize(this.service, playerId, prize, `club challenge:${dayKey(today)}`);
    done.set(today, { branch, reward });
    const kind = passport ? 'EVENT' : 'DAILY';
    const totalDays = passport?.days.length;
    const dayIndex = passport && countStamps(passport, done);
    celebrations.push({ id: dayKey(today), type: 'CHALLENGE', kind, dayIndex, totalDays, reward });
    if (passport) this.reviewPassport(playerId, passport);
  }

  acknowledge(playerId: string, ids: readonly string[]): void {
    const card = this.cardOf(playerId);
    card.celebrations = card.celebrations.filter(({ id }) => !ids.includes(id));
  }

  remember(playerId: string, { streak, stamps }: ChallengePast): void {
    const { done } = this.cardOf(playerId);
    const recall = (day: number) => {
      const task = this.taskOn(day);
      if (!task) return;
      const reward = { ...prizeRecord(this.service, playerId, task.prize), outcome: 'GRANTED' };
      done.set(day, { branch: 'PRIMARY', reward });
    };
    const passport = this.passport();
    if (passport) for (const stamp of stamps) recall(passport.startsAt + (stamp - 1) * DAY_MS);
    let left = streak;
    for (let day = this.today() - DAY_MS; left > 0; day -= DAY_MS) {
      const task = this.taskOn(day);
      if (!task || task.passport) continue;
      recall(day);
      left -= 1;
    }
    if (this.reachedGoal(playerId, this.today())) recall(this.today());
  }

  private reachedGoal(playerId: string, day: number) {
    return this.goalsOn(playerId, day).find(({ current, target }) => current >= target);
  }

  private reviewPassport(playerId: string, passport: Passport): void {
    const { startsAt, days, gift } = passport;
    const { done, gifts, celebrations } = this.cardOf(playerId);
    if (countStamps(passport, done) < days.length) return;
    const id = `passport-${dayKey(startsAt)}`;
    const reward = givePrize(this.service, playerId, gift.prize, `club challenge:${id}`);
    gifts.set(startsAt, reward);
    const totalDays = days.length;
    celebrations.push({ id, type: 'BONUS', kind: 'EVENT', dayIndex: totalDays, totalDays, reward });
  }
}
