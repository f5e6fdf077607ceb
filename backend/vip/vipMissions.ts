import { DAY_MS, dayKey, startOfDay } from '../calendar';
import { publicMatchesOn } from '../club/publicMatches';
import type { Match } from '../match/match';
import { isWonBy, type PlayedMatch } from '../records/playedMatch';
import type { Service } from '../service';

interface Counter {
  label: string;
  target: number;
  /** Another way to the same coins. */
  alternate?: true;
  count: (matches: readonly PlayedMatch[], playerId: string) => number;
}

interface Mission {
  id: string;
  title: string;
  description: string;
  coins: number;
  counters: readonly Counter[];
}

const MISSIONS: readonly Mission[] = [
  {
    id: 'wins',
    title: 'Duas vitórias',
    description: 'Vença duas partidas em qualquer mesa.',
    coins: 15,
    counters: [
      {
        label: 'Vitórias',
        target: 2,
        count: (matches, playerId) => matches.filter((match) => isWonBy(match, playerId)).length,
      },
    ],
  },
  {
    id: 'matches',
    title: 'No ritmo',
    description: 'Jogue três partidas até o fim.',
    coins: 10,
    counters: [{ label: 'Partidas', target: 3, count: (matches) => matches.length }],
  },
  {
    id: 'modes',
    title: 'Varie a mesa',
    description: 'Jogue em dois modos ou em um torneio.',
    coins: 10,
    counters: [
      { label: 'Modos', target: 2, count: (matches) => new Set(matches.map(({ mode }) => mode)).size },
      {
        label: 'Torneio',
        target: 1,
        alternate: true,
        count: (matches) => matches.filter(({ metIn }) => metIn === 'tournament').length,
      },
    ],
  },
];

const entryOf = ({ id }: Mission, day: number): string => `vip mission:${dayKey(day)}:${id}`;

/** What members can do each day for club coins. The book of the coins says what was done. */
export class VipMissions {
  constructor(private readonly service: Service) {}

  /** Once the match is among the records of its players, and before they hear of its end. */
  settle(match: Match): void {
    const { clock, clubCoins, vip } = this.service;
    const today = startOfDay(clock.now());
    for (const { id } of match.people())
      if (vip.isMember(id))
        for (const mission of MISSIONS)
          if (this.branches(id, mission, today).some(({ current, target }) => current >= target))
            clubCoins.book(id, mission.coins, 'vipMission', entryOf(mission, today));
  }

  record(playerId: string) {
    const { clock, vip } = this.service;
    const today = startOfDay(clock.now());
    const vipActive = vip.isMember(playerId);
    const done = this.doneOn(playerId, today);
    const isNew = vip.periodsOf(playerId).length === 0;
    const yesterday = today - DAY_MS;
    const items = this.doneOn(playerId, yesterday).map(({ title, coins: rewardCoins }) => ({
      title,
      rewardCoins,
    }));
    const sum = (missions: readonly Mission[]) => missions.reduce((total, { coins }) => total + coins, 0);
    return {
      hidden: !vip.isOpen,
      slots: MISSIONS.map((mission) => ({
        id: mission.id,
        title: mission.title,
        description: mission.description,
        rewardCoins: mission.coins,
        state: done.includes(mission) ? 'COMPLETED' : vipActive ? 'IN_PROGRESS' : 'PREVIEW',
        branches: this.branches(playerId, mission, today),
      })),
      earnedCoins: sum(done),
      availableCoins: sum(MISSIONS),
      preview: !vipActive && isNew,
      vipActive,
      previousDayCredits: items.length > 0 ? { dayKey: dayKey(yesterday), items } : null,
      allComplete: done.length === MISSIONS.length,
    };
  }

  private doneOn(playerId: string, day: number): Mission[] {
    return MISSIONS.filter((mission) => this.service.clubCoins.find(playerId, entryOf(mission, day)));
  }

  /** Only what was played as a member. */
  private branches(playerId: string, { counters }: Mission, day: number) {
    const { records, vip } = this.service;
    const matches = publicMatchesOn(records, playerId, day).filter(({ at }) => vip.periodAt(playerId, at));
    return counters.map(({ label, target, alternate = false, count }) => ({
      key: label,
      label,
      current: count(matches, playerId),
      target,
      alternate,
    }));
  }
}
