import type { ActiveGame } from '../../src/services/activeGamePoll';
import type { RoundBanner } from '../../src/table/rules/resultTypes';
import type { Account } from '../accounts/accounts';
import { iso } from '../calendar';
import {
  payPrizes,
  payShares,
  playableCents,
  refundEntries,
  takeEntries,
  type Stakes,
} from '../money/stakes';
import type { Service } from '../service';
import { entryNews } from './entryNews';
import { HousePlayers, type Occasion } from './housePlayers';
import { Match } from './match';
import { matchResult } from './matchResult';
import { takesNoBonus } from './matchSetup';
import { rulesOf, seatPlayers, SEATS, type NewMatch } from './seating';
import { TableTalk } from './tableTalk';
import { reais, toCents } from '../money/reais';

const stakesOf = (match: Match): Stakes => ({
  gameId: match.id,
  playerIds: match.people().map(({ id }) => id),
  cents: match.rules.betCents,
  isWithoutBonus: takesNoBonus(match.owner),
});

const occasionOf = ({ winnerTeam }: Partial<RoundBanner>, team: number): Occasion | null =>
  typeof winnerTeam === 'number' ? (winnerTeam === team ? 'won' : 'lost') : null;

/** The tables of the service: who sits where, and what is won and lost. */
export class Matches {
  /** House players in the order in which they come to a table. */
  private house: Account[] = [];
  /** By player. The last one stays when it is over: clients still ask about it. */
  private readonly byPlayer = new Map<string, readonly Match[]>();
  readonly housePlayers: HousePlayers;
  readonly talk: TableTalk;

  constructor(
    private readonly service: Service,
    private readonly pauses: number,
  ) {
    this.housePlayers = new HousePlayers(service.clock, service.newRandom(), pauses);
    this.talk = new TableTalk(service, (match, targetId) => this.react(match, targetId, 'hit'));
  }

  hire(account: Account): void {
    this.house.push(account);
  }

  houseIds(): string[] {
    return this.house.map(({ id }) => id);
  }

  isOfTheHouse(playerId: string): boolean {
    return this.house.some(({ id }) => id === playerId);
  }

  /** The same table with house players on the seats that they are to fill. */
  callHouse<Table extends NewMatch>(table: Table): Table {
    if (table.fill !== 'house') return table;
    const free = Math.max(0, SEATS[table.mode] - table.players.length);
    const { ledger } = this.service;
    const canPay = (id: string) => playableCents(ledger, id) >= toCents(table.betAmount ?? 0);
    const company = this.house.flatMap(({ id }) => (!table.players.includes(id) && canPay(id) ? id : []));
    this.house.push(...this.house.splice(0, 1));
    return { ...table, players: [...table.players, ...company.slice(0, free)], fill: undefined };
  }

  start(given: NewMatch): Match {
    const { accounts, clock, ledger, players, queue } = this.service;
    const wanted = this.callHouse(given);
    const found = wanted.players.map((id) => accounts.find(id));
    if (!found.every((account) => account !== undefined)) throw new RangeError('No such player');
    const people = wanted.players.filter((id) => !this.isOfTheHouse(id));
    const isCalled = wanted.owner?.callMs !== undefined;
    // A call does not wait until its players have time.
    if (!isCalled && people.some((id) => this.service.gameOf(id)))
      throw new RangeError('One match at a time');

    const match: Match = new Match(
      {
        id: wanted.id,
        rules: rulesOf(wanted),
        owner: wanted.owner,
        players: seatPlayers(wanted, found, this.service),
        clock,
        random: this.service.newRandom(),
        pauses: this.pauses,
      },
      {
        send: (playerId, event, payload) => {
          players.send(playerId, event, payload);
          if (event === 'game:round_ended')
            this.react(match, playerId, occasionOf(payload, match.teamOf(playerId)));
        },
        onTurn: (playerId) => {
          if (!people.includes(playerId)) this.housePlayers.takeTurn(match, playerId, people.length === 0);
        },
        onOffer: (playerId) => {
          if (!people.includes(playerId)) this.housePlayers.answerOffer(match, playerId);
        },
        onEnd: () => this.settle(match),
      },
    );
    if (!takeEntries(ledger, stakesOf(match))) throw new RangeError('Not everybody can pay the entry');
    this.service.club.freezeTerms(match);
    this.service.social.challenges.noteMatch(people);
    this.service.walkovers.begin(people);
    for (const id of people) {
      this.byPlayer.set(id, [...this.tablesOf(id), match]);
      queue.forget(id);
    }
    // To a paid table the people have to come; those of the house are there.
    match.start(match.rules.betCents > 0 || isCalled ? people : []);
    for (const id of people) {
      if (players.isConnected(id)) match.welcome(id);
      else match.miss(id);
    }
    return match;
  }

  /** Only for somebody who has a seat there: to others the match does not exist. */
  find(gameId: unknown, playerId: string): Match | null {
    return this.byPlayer.get(playerId)?.find(({ id }) => id === gameId) ?? null;
  }

  activeGame(playerId: string): ActiveGame | null {
    const tables = this.tablesOf(playerId);
    const match = tables.find(({ hasBegun }) => hasBegun) ?? tables.at(0);
    if (!match) return null;
    const { mode, betCents } = match.rules;
    const { callMs, marks } = match.owner;
    const status = match.hasBegun ? 'PLAYING' : 'WAITING';
    const deadlineAt = !match.hasBegun && callMs !== undefined && match.entryWait?.deadlineAt;
    return {
      id: match.id,
      status,
      mode,
      betAmount: reais(betCents),
      ...marks,
      ...(deadlineAt && { acceptDeadlineAt: iso(deadlineAt) }),
    };
  }

  /** The player is connected again. */
  welcome(playerId: string): void {
    this.tablesOf(playerId).forEach((match) => match.welcome(playerId));
  }

  miss(playerId: string): void {
    this.tablesOf(playerId).forEach((match) => match.miss(playerId));
  }

  private react(match: Match, playerId: string, occasion: Occasion | null): void {
    if (!occasion || !this.isOfTheHouse(playerId)) return;
    this.housePlayers.react(playerId, occasion, (reactionId) => this.talk.say(match, playerId, reactionId));
  }

  /** Where the player sits. */
  private tablesOf(playerId: string): readonly Match[] {
    return (this.byPlayer.get(playerId) ?? []).filter((match) => match.isIn(playerId));
  }

  /** First the money, then whoever counts matches: clients ask for all of it as soon as they hear of the end. */
  private settle(match: Match): void {
    const { bonuses, club, clubChallenges, ledger, players, records, vipMissions, walkovers } = this.service;
    const stakes = stakesOf(match);
    const winnerIds = match.winners().map(({ id }) => id);
    if (match.agreedShares) payShares(ledger, stakes, match.agreedShares);
    else if (winnerIds.length > 0) payPrizes(ledger, stakes, winnerIds);
    else refundEntries(ledger, stakes);
    walkovers.note(match);
    bonuses.settle(match);
    club.settle(match);
    records.settle(match);
    clubChallenges.settle(match);
    vipMissions.settle(match);
    match.owner.onEnded?.(match);
    for (const { id } of match.people()) {
      if (match.hasBegun || match.winnerTeam !== null) players.send(id, 'game:ended', matchResult(match, id));
      else players.send(id, ...entryNews(match));
    }
  }
}
