import { MINUTE_MS } from '../calendar';
import type { GameMode } from '../../src/utils/gameModes';
import { HOUSE_PLAYERS } from '../match/housePlayers';
import type { Match } from '../match/match';
import { HOUSE_ID } from '../money/stakes';
import { seededRandom } from '../seededRandom';
import { Service } from '../service';
import { settings } from '../settings';
import type { Connection } from '../socket/connection';
import type { TournamentPlan } from '../tournaments/plan';
import type { Tournament } from '../tournaments/tournament';
import { manualClock, type ManualClock } from './manualClock';
import { VERIFIED } from './openLobby';
import { playTurn } from './playOut';

const OPENING_CENTS = 10_000;
/** No tournament takes longer, whoever stays away. */
const MOST_STEPS = 200_000;

interface Person {
  id: string;
  /** How likely the player does each of these things whenever there is an occasion. */
  habits: { ignoresCalls: number; leaves: number; cutsLine: number; restarts: number };
  isConnected: boolean;
  heard: Map<string, number>;
}

export interface TournamentReport {
  faults: string[];
  players: number;
  mode: GameMode;
  /** How often each thing happened. */
  done: Record<string, number>;
}

/**
 * One tournament among people who do not come, leave, withdraw, lose their line or start their app anew, with some
 * house players between them. Whatever they do, it has to end as it should.
 */
class World {
  readonly faults: string[] = [];
  readonly done: Record<string, number> = {};
  readonly mode: GameMode;
  private readonly clock: ManualClock = manualClock();
  private readonly service: Service;
  private readonly people = new Map<string, Person>();
  private readonly random: () => number;
  private tournament!: Tournament;
  /** Nobody ever comes to a table. */
  private readonly isDeserted: boolean;

  constructor(seed: number) {
    this.random = seededRandom(seed);
    this.service = new Service(this.clock, seededRandom(seed + 1), 0);
    this.mode = this.oneOf(settings.gameModes);
    this.isDeserted = this.chance(0.03);
  }

  async play(): Promise<number> {
    const players = 4 + Math.floor(125 * this.random() ** 3);
    this.tournament = this.service.tournaments.add(this.plan(players));
    if (this.chance(0.5)) await this.hireHouse();
    for (let come = 0; come < players; come += 1) await this.enrolPerson();
    this.clock.advance(5 * MINUTE_MS);
    for (let steps = 0; this.tournament.endedAt === null; steps += 1) {
      if (steps > MOST_STEPS) throw new Error('It does not end');
      if (!this.step()) this.clock.advance(5000);
    }
    this.clock.advance(0);
    this.judge();
    return this.tournament.entrants.size;
  }

  private chance(part: number): boolean {
    return this.random() < part;
  }

  private oneOf<Item>(items: readonly Item[]): Item {
    return items[Math.floor(this.random() * items.length)];
  }

  private count(what: string, times = 1): void {
    this.done[what] = (this.done[what] ?? 0) + times;
  }

  private plan(maxPlayers: number): TournamentPlan {
    const prizeCents = this.oneOf([0, 0, 1000, 77_777]);
    return {
      name: 'Copa',
      mode: this.mode,
      startsAt: this.clock.now() + 5 * MINUTE_MS,
      maxPlayers,
      feeCents: this.oneOf([0, 200, 333, 1000]),
      prizeCents,
      ...(prizeCents > 0 && this.chance(0.3) && { bonusTimesToPlay: 2 }),
      participantItem: 'insignia-sol',
    };
  }

  private async hireHouse(): Promise<void> {
    const { accounts, ledger, matches } = this.service;
    for (const { name } of HOUSE_PLAYERS) {
      const account = await accounts.add({ name, ...VERIFIED });
      ledger.book(
        { playerId: account.id, purse: 'real', cents: OPENING_CENTS, kind: 'demoCredit' },
        'opening',
      );
      matches.hire(account);
    }
  }

  private async enrolPerson(): Promise<void> {
    const { accounts, ledger, tournaments } = this.service;
    const account = await accounts.add({ name: 'Ana', ...VERIFIED });
    const { id } = account;
    ledger.book({ playerId: id, purse: 'real', cents: OPENING_CENTS, kind: 'demoCredit' }, 'opening');
    const isSteady = this.chance(0.6);
    const habit = (part: number) => (isSteady ? 0 : part * this.random());
    const habits = {
      ignoresCalls: this.isDeserted ? 1 : habit(this.oneOf([0.2, 1])),
      leaves: habit(0.01),
      cutsLine: habit(0.02),
      restarts: habit(0.02),
    };
    const person: Person = { id, habits, isConnected: false, heard: new Map() };
    this.people.set(id, person);
    this.connect(person);
    tournaments.join(account, this.tournament, {});
    if (this.tournament.entrants.size <= 4 || !this.chance(0.1)) return;
    tournaments.leave(id, this.tournament);
    this.count('left before the start');
    if (ledger.balanceCents(id, 'real') !== OPENING_CENTS) this.faults.push('no fee came back');
    if (this.chance(0.5)) tournaments.join(account, this.tournament, {});
  }

  private connect(person: Person): void {
    let drop = () => undefined as void;
    const { matches, players } = this.service;
    players.add({
      playerId: person.id,
      rooms: new Set(),
      send: (event: string) => person.heard.set(event, (person.heard.get(event) ?? 0) + 1),
      onClosed: (react: () => void) => (drop = react),
      hangUp: () => drop(),
    } as unknown as Connection);
    person.isConnected = true;
    matches.welcome(person.id);
  }

  private disconnect(person: Person): void {
    const { matches, players } = this.service;
    players.hangUp(person.id);
    person.isConnected = false;
    matches.miss(person.id);
  }

  /** Everybody does at most one thing. False when only time can go on. */
  private step(): boolean {
    let hasMoved = false;
    for (const { match } of this.tournament.tablesOf(this.tournament.round)) {
      if (match.stage === 'waiting') hasMoved = this.answerCalls(match) || hasMoved;
      else if (match.stage === 'playing') hasMoved = this.takeTurn(match) || hasMoved;
    }
    const between = [...this.people.values()].filter(
      ({ id, habits }) => habits.leaves > 0 && this.tournament.isThrough(id) && this.tournament.isIn(id),
    );
    for (const { id, habits } of between)
      if (this.chance(habits.leaves) && this.tournament.isIn(id)) this.withdraw(id);
    this.clock.advance(0);
    return hasMoved;
  }

  private answerCalls(match: Match): boolean {
    let hasMoved = false;
    for (const { id } of match.people()) {
      const person = this.people.get(id);
      if (!person || match.arrived().includes(id) || !match.isIn(id)) continue;
      const game = this.service.gameOf(id);
      if (game?.tournamentId !== this.tournament.id || !game.acceptDeadlineAt) this.faults.push('no call');
      if (this.chance(person.habits.ignoresCalls)) continue;
      if (this.chance(person.habits.leaves)) this.withdraw(id);
      else match.enter(id);
      hasMoved = true;
    }
    return hasMoved;
  }

  private takeTurn(match: Match): boolean {
    const { id } = match.seats[match.round.turn];
    const person = this.people.get(id);
    if (!person) return true;
    const { cutsLine, leaves, restarts } = person.habits;
    if (!person.isConnected) {
      if (this.chance(0.5)) this.connect(person);
      return false;
    }
    if (this.chance(leaves)) {
      this.withdraw(id);
      return true;
    }
    if (this.chance(cutsLine)) {
      this.count('cut lines');
      this.disconnect(person);
      return false;
    }
    if (this.chance(restarts)) {
      this.count('restarts');
      this.disconnect(person);
      this.connect(person);
      const active = this.service.tournaments.activeOf(id);
      if (active !== this.tournament) this.faults.push('a restart lost the tournament');
    }
    playTurn(match);
    return true;
  }

  private withdraw(id: string): void {
    this.count('withdrew');
    this.service.tournaments.withdraw(id, this.tournament);
    if (this.tournament.isIn(id)) this.faults.push('who withdrew is still in');
  }

  private judge(): void {
    const { tournament } = this;
    const { entrants, plan, stage, tables } = tournament;
    if (stage !== 'finished') return void this.faults.push(`it is ${stage}`);
    const champions = [...entrants.values()].filter(({ place }) => place === 1);
    if (champions.length !== (plan.mode === 'DOUBLES_2V2' ? 2 : 1))
      this.faults.push(`${champions.length} champions`);
    if ([...entrants.values()].some(({ place }) => !place)) this.faults.push('somebody has no place');
    for (const { id } of champions)
      if ((this.people.get(id)?.heard.get('tournament:champion') ?? 1) !== 1)
        this.faults.push('the champion was not told once');
    for (const { id, habits, heard } of this.people.values()) {
      const told = heard.get('tournament:eliminated') ?? 0;
      const entrant = entrants.get(id);
      const isOut = entrant && entrant.place !== 1 && !entrant.hasWithdrawn;
      // Whose line is cut hears of it later, by asking.
      if (told > (isOut ? 1 : 0) || (isOut && told === 0 && habits.cutsLine === 0))
        this.faults.push(`a loser was told ${told} times`);
    }
    this.count('walkovers', tables.filter(({ match }) => match.forfeits.size > 0).length);
    this.count('drawn by lot', tables.filter(({ isDrawnByLot }) => isDrawnByLot).length);
    this.judgeMoney(champions.map(({ id }) => id));
  }

  private judgeMoney(championIds: readonly string[]): void {
    const { ledger } = this.service;
    const { id: tournamentId, entrants, plan, purse } = this.tournament;
    const ids = [HOUSE_ID, ...this.people.keys(), ...this.service.matches.houseIds()];
    const moved = (id: string) =>
      ledger
        .entriesOf(id)
        .filter((entry) => entry.tournamentId === tournamentId)
        .reduce((sum, { cents }) => sum + cents, 0);
    const left = ids.reduce((sum, id) => sum + moved(id), 0);
    if (left !== 0) this.faults.push(`${left} cents too many`);
    const prize = Math.floor(purse.prizeCents / championIds.length);
    for (const id of ids.slice(1)) {
      const fee = entrants.has(id) ? (plan.feeCents ?? 0) : 0;
      const won = championIds.includes(id) ? prize : 0;
      if (moved(id) !== won - fee) this.faults.push(`${moved(id)} cents in place of ${won - fee}`);
    }
  }
}

export async function playTournament(seed: number): Promise<TournamentReport> {
  const world = new World(seed);
  const { faults, mode, done } = world;
  let players = 0;
  try {
    players = await world.play();
  } catch (error) {
    faults.push((error as Error).stack ?? String(error));
  }
  return { faults, mode, done, players };
}
