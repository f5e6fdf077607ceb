import type { Account } from '../accounts/accounts';
import { DAY_MS, dayKey, iso, startOfDay, startOfWeek } from '../calendar';
import type { Service } from '../service';
import { EVERYDAY_COINS } from './challengePlans';
import type { Passport } from './clubChallenges';
import { prizeRecord } from './prizes';

/** A day of the player's, as long as it has a challenge. */
function dayRecord(service: Service, playerId: string, day: number) {
  const { clubChallenges } = service;
  const task = clubChallenges.taskOn(day);
  if (!task) return null;
  const today = clubChallenges.today();
  const goals = clubChallenges.goalsOn(playerId, day);
  const done = clubChallenges.cardOf(playerId).done.get(day);
  const progress = done ? 1 : Math.max(...goals.map(({ current, target }) => Math.min(1, current / target)));
  const openState = progress > 0 ? 'IN_PROGRESS' : 'AVAILABLE';
  const stateThen = day < today ? 'MISSED' : day > today ? 'FUTURE' : openState;
  return {
    kind: task.passport ? 'EVENT' : 'DAILY',
    state: done ? 'COMPLETED' : stateThen,
    title: task.title,
    description: task.description,
    goals,
    completedBranch: done?.branch,
    reward: done?.reward ?? prizeRecord(service, playerId, task.prize),
    progress,
  };
}

function passportRecord(service: Service, playerId: string, passport: Passport) {
  const { clubChallenges } = service;
  const { startsAt, title, gift } = passport;
  const { done, gifts } = clubChallenges.cardOf(playerId);
  const today = clubChallenges.today();
  const midnights = passport.days.map((_, index) => startsAt + index * DAY_MS);
  const received = gifts.get(startsAt);
  const hasMissed = midnights.some((day) => day < today && !done.has(day));
  return {
    title,
    phase: startsAt > today ? 'SCHEDULED' : 'RUNNING',
    total: midnights.length,
    completedCount: midnights.filter((day) => done.has(day)).length,
    days: midnights.map((day, index) => ({
      dayKey: dayKey(day),
      index: index + 1,
      ...dayRecord(service, playerId, day),
    })),
    bonus: {
      state: received ? 'COMPLETED' : hasMissed ? 'MISSED' : 'OPEN',
      title: gift.title,
      description: gift.description,
      reward: received ?? prizeRecord(service, playerId, gift.prize),
    },
  };
}

/** The player's everyday challenges. Days of a passport neither lengthen the streak nor end it. */
function streakRecord({ clubChallenges }: Service, { id, createdAt }: Account) {
  const today = clubChallenges.today();
  const { done } = clubChallenges.cardOf(id);
  const isEveryday = (day: number) => {
    const task = clubChallenges.taskOn(day);
    return task !== null && !task.passport;
  };
  const firstDay = startOfDay(createdAt);

  let streak = 0;
  for (let day = today; day >= firstDay; day -= DAY_MS) {
    if (!isEveryday(day)) continue;
    if (done.has(day)) streak += 1;
    else if (day < today) break;
  }
  let startsOn = today;
  while (!isEveryday(startsOn)) startsOn += DAY_MS;

  const stateOf = (day: number) => {
    if (isEveryday(day) && done.has(day)) return 'DONE';
    if (day === today) return 'TODAY';
    return isEveryday(day) && day < today && day >= firstDay ? 'MISSED' : 'NONE';
  };
  // Calendars in Brazil begin with the Sunday.
  const sunday = startOfWeek(today + DAY_MS) - DAY_MS;
  const week = Array.from({ length: 7 }, (_, index) => sunday + index * DAY_MS);
  return {
    streak,
    week: week.map((day) => ({ dayKey: dayKey(day), state: stateOf(day) })),
    startsOn: startsOn > today ? dayKey(startsOn) : undefined,
    rewardCoins: EVERYDAY_COINS,
  };
}

/** All that the player's challenges show. */
export function challengesRecord(service: Service, account: Account) {
  const { clock, clubChallenges } = service;
  clubChallenges.review(account);
  const today = clubChallenges.today();
  const passport = clubChallenges.passport();
  const exclusion = clubChallenges.exclusionOf(account);
  return {
    enabled: clubChallenges.isOn,
    serverNow: iso(clock.now()),
    resetsAt: iso(today + DAY_MS),
    todayKey: dayKey(today),
    eligible: exclusion === undefined,
    ineligibleReason: exclusion,
    suspended: clubChallenges.isPaused,
    // Nobody who has asked to be kept from playing is invited to it.
    showLobbyCard: exclusion !== 'SELF_EXCLUDED',
    today: dayRecord(service, account.id, today),
    event: passport ? passportRecord(service, account.id, passport) : null,
    daily: streakRecord(service, account),
    celebrations: clubChallenges.cardOf(account.id).celebrations,
  };
}
