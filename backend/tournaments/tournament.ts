import { randomUUID } from 'node:crypto';
import { isSelfExcluded } from '../accounts/selfExclusion';
import { shutOut } from '../accounts/shutOut';
import { iso, MINUTE_MS } from '../calendar';
import type { Match } from '../match/match';
import { reais } from '../money/reais';
import type { Service } from '../service';
import { settings } from '../settings';
import { bracketSize, drawRound, roundsFor, shuffled, type Side } from './draw';
import { prizeType, wonText, type TournamentPlan } from './plan';
import { TournamentPurse } from './purse';

const TOO_FEW = 'Não houve inscrições suficientes';
const ODD_PLAYER = 'Faltou alguém para formar a sua dupla';

export interface Entrant {
  id: string;
  /** By lot, when the tournament begins. */
  seed: number | null;
  /** In pairs, which are formed when the tournament begins. */
  partnerId: string | null;
  /** 1 for the champion; those who lose in the same round share theirs. Null while the player is in. */
  place: number | null;
  /** Epoch ms. */
  outAt: number | null;
  hasWithdrawn: boolean;
  prizeCents: number;
}

export interface Table {
  round: number;
  sides: readonly Side[];
  match: Match;
  winner?: Side;
  /** Nobody came, and without a winner there would be no champion. */
  isDrawnByLot: boolean;
}

interface Removal {
  reason: string;
  refundCents: number;
}

type Stage = 'enrolling' | 'running' | 'finished' | 'cancelled' | 'closed';

interface TournamentEvents {
  /** The list of tournaments has changed. */
  onChange: () => void;
  /** Their places, prizes and all that follows are as they will stay. */
  onOut: (entrant: Entrant) => void;
  onChampions: () => void;
  /** The fees are back. */
  onCancelled: () => void;
}

const isOpen = ({ match }: Table): boolean => match.stage !== 'over';

/** One tournament, from the first enrolment to the champion. */
export class Tournament {
  readonly id = randomUUID();
  readonly createdAt: number;
  readonly purse: TournamentPurse;
  /** By id, in the order in which they came. */
  readonly entrants = new Map<string, Entrant>();
  /** Who was enrolled and has no part in it, with the reason. */
  readonly removed = new Map<string, Removal>();
  readonly tables: Table[] = [];
  readonly byes: { round: number; side: Side }[] = [];
  stage: Stage = 'enrolling';
  /** Epoch ms; later than planned where too few have come. */
  startsAt: number;
  endedAt: number | null = null;
  /** From 1; 0 before the start. */
  round = 0;
  totalRounds: number;
  bracketSize: number;

  /** Who is in the next round by now, or will be drawn for it. */
  private goingOn: Side[] = [];
  private extensions = 0;
  private readonly timers = new Set<unknown>();

  constructor(
    private readonly service: Service,
    readonly plan: TournamentPlan,
    private readonly random: () => number,
    private readonly pauses: number,
    private readonly events: TournamentEvents,
  ) {
    const { feeCents = 0, maxPlayers, mode, prizeCents = 0, startsAt } = plan;
    this.createdAt = service.clock.now();
    this.startsAt = startsAt;
    this.purse = new TournamentPurse(service.ledger, this.id, feeCents, prizeCents);
    const sides = mode === 'DOUBLES_2V2' ? maxPlayers / 2 : maxPlayers;
    this.totalRounds = roundsFor(mode, sides);
    this.bracketSize = bracketSize(mode, sides);
    this.awaitStart();
  }

  get isFull(): boolean {
    return this.entrants.size >= this.plan.maxPlayers;
  }

  /** Still has something to win. */
  isIn(playerId: string): boolean {
    const isOver = this.stage !== 'enrolling' && this.stage !== 'running';
    return !isOver && this.entrants.get(playerId)?.place === null;
  }

  /** Has won the table of this round, or needed none. */
  isThrough(playerId: string): boolean {
    return this.goingOn.some((side) => side.includes(playerId));
  }

  lastTableOf(playerId: string): Table | undefined {
    return this.tables.findLast(({ sides }) => sides.some((side) => side.includes(playerId)));
  }

  tablesOf(round: number): readonly Table[] {
    return this.tables.filter((table) => table.round === round);
  }

  /** Of those who lose in this round. */
  placeOfLosers(): number {
    const byes = this.byes.filter(({ round }) => round === this.round);
    return this.tablesOf(this.round).length + byes.length + 1;
  }

  /** The fee is taken with it. */
  enrol(id: string): void {
    this.purse.takeFee(id);
    this.entrants.set(id, {
      id,
      seed: null,
      partnerId: null,
      place: null,
      outAt: null,
      hasWithdrawn: false,
      prizeCents: 0,
    });
    this.events.onChange();
  }

  /** Before the start, with the fee back. */
  leave(playerId: string): void {
    this.entrants.delete(playerId);
    this.purse.refund(playerId);
    this.send(playerId, 'tournament:withdrew');
    this.events.onChange();
  }

  /** After the start: the others go on. */
  withdraw(playerId: string): void {
    const table = this.lastTableOf(playerId);
    this.entrants.get(playerId)!.hasWithdrawn = true;
    if (table?.match.isIn(playerId)) {
      const others = table.sides.filter((side) => !side.includes(playerId)).flat();
      table.match.leave(playerId);
      for (const id of others) this.send(id, 'tournament:opponent_withdrew');
    } else {
      const side = this.goingOn.find((one) => one.includes(playerId));
      if (side) this.strike(side);
    }
    this.send(playerId, 'tournament:withdrew');
  }

  /** Now, with the house players that are there. */
  start(): void {
    if (this.stage !== 'enrolling') return;
    this.clearTimers();
    if (this.plan.venue) return this.close();
    this.callHouse(this.plan.maxPlayers);
    const missing = Math.min(settings.tournaments.fewestPlayers, this.plan.maxPlayers) - this.entrants.size;
    if (missing > 0) return this.extend(missing);
    this.stage = 'running';
    this.startsAt = Math.min(this.startsAt, this.service.clock.now());
    this.goingOn = this.formSides();
    this.totalRounds = roundsFor(this.plan.mode, this.goingOn.length);
    this.bracketSize = bracketSize(this.plan.mode, this.goingOn.length);
    for (const id of this.entrants.keys()) this.send(id, 'tournament:started');
    this.events.onChange();
    this.beginRound();
  }

  cancel(reason: string): void {
    if (this.stage !== 'enrolling') return;
    this.clearTimers();
    this.end('cancelled');
    for (const id of this.entrants.keys()) this.remove(id, reason, 'tournament:cancelled');
    this.events.onCancelled();
    this.events.onChange();
  }

  /** House players enrol until so many are in. */
  callHouse(players: number): void {
    const { matches, queue } = this.service;
    if (!queue.isHouseHere) return;
    const free = matches.houseIds().filter((id) => !this.entrants.has(id));
    for (const id of shuffled(free, this.random).slice(0, Math.max(0, players - this.entrants.size)))
      this.enrol(id);
  }

  private awaitStart(): void {
    const leftMs = this.startsAt - this.service.clock.now();
    for (const minutes of settings.tournaments.reminderMinutes)
      if (leftMs > minutes * MINUTE_MS) this.after(leftMs - minutes * MINUTE_MS, () => this.remind(minutes));
    this.after(leftMs, () => this.start());
  }

  private remind(minutes: (typeof settings.tournaments.reminderMinutes)[number]): void {
    const reminder = {
      tournamentName: this.plan.name,
      minutes,
      type: `TOURNAMENT_REMINDER_${minutes}` as const,
      dedupeKey: `tournament-start:${this.id}:${minutes}`,
    };
    for (const id of this.entrants.keys()) {
      this.send(id, 'tournament:reminder', reminder);
      this.service.push.send(id, {
        title: `Seu torneio começa em ${minutes} minutos`,
        body: this.plan.name,
        data: { ...reminder, tournamentId: this.id },
        lifeMs: minutes * MINUTE_MS,
      });
    }
  }

  private extend(missing: number): void {
    const { extensionMs, mostExtensions } = settings.tournaments;
    if (this.extensions === mostExtensions) return this.cancel(TOO_FEW);
    this.extensions += 1;
    this.startsAt = this.service.clock.now() + extensionMs;
    const startsAt = iso(this.startsAt);
    for (const id of this.entrants.keys()) this.send(id, 'tournament:extended', { startsAt, missing });
    this.after(extensionMs, () => this.start());
    this.events.onChange();
  }

  /** The rest happens at the venue. */
  private close(): void {
    this.end('closed');
    this.purse.pay([], 'real');
    this.events.onChange();
  }

  private formSides(): Side[] {
    const ids = [...this.entrants.keys()];
    const isInPairs = this.plan.mode === 'DOUBLES_2V2';
    if (isInPairs && ids.length % 2 === 1) {
      const last = ids.pop()!;
      this.remove(last, ODD_PLAYER, 'tournament:unseated');
      this.entrants.delete(last);
    }
    const drawn = shuffled(ids, this.random);
    drawn.forEach((id, place) => (this.entrants.get(id)!.seed = place + 1));
    if (!isInPairs) return drawn.map((id) => [id]);
    const pairs = drawn.flatMap((id, place) => (place % 2 === 0 ? [[id, drawn[place + 1]]] : []));
    for (const [one, other] of pairs) {
      this.entrants.get(one)!.partnerId = other;
      this.entrants.get(other)!.partnerId = one;
    }
    return pairs;
  }

  private beginRound(): void {
    if (this.round > 0) this.dismissUnfit();
    if (this.stage !== 'running') return;
    this.round += 1;
    const { tables, byes } = drawRound(this.plan.mode, this.goingOn);
    this.goingOn = [...byes];
    this.byes.push(...byes.map((side) => ({ round: this.round, side })));
    for (const id of byes.flat()) this.send(id, 'tournament:bye', { round: this.round });
    for (const sides of tables) this.seat(sides);
  }

  /** Since the last round an account may have been closed, or its player has chosen to stay away. */
  private dismissUnfit(): void {
    const { accounts, clock } = this.service;
    const isUnfit = (id: string): boolean => {
      const account = accounts.find(id);
      return !account || shutOut(account) !== undefined || isSelfExcluded(account, clock.now());
    };
    for (const side of this.goingOn) if (this.stage === 'running' && side.some(isUnfit)) this.strike(side);
  }

  private seat(sides: readonly Side[]): void {
    const { matches, proposals } = this.service;
    const { mode, name } = this.plan;
    const { id: tournamentId, round } = this;
    const [one, other] = sides;
    const players = mode === 'DOUBLES_2V2' ? [one[0], other[0], one[1], other[1]] : sides.flat();
    for (const id of players) {
      const proposal = proposals.pendingFor(id);
      if (proposal) proposals.decline(id, proposal.id);
    }
    const match = matches.start({
      mode,
      players,
      owner: {
        marks: { tournamentId, round },
        title: name,
        feeCents: this.plan.feeCents,
        callMs: settings.tournaments.callMs,
        bringsNoCoins: !this.plan.feeCents,
        // Of four, some may have missed the call.
        onBegun: (begun) =>
          players
            .filter((id) => begun.isIn(id))
            .forEach((id) => this.send(id, 'tournament:match_begin', { gameId: begun.id })),
        onForfeit: (id, reason) => {
          this.knockOut([id], this.placeOfLosers());
          if (reason === 'NO_SHOW') this.send(id, 'tournament:wo');
        },
        onEnded: (ended) => this.settle(ended),
      },
    });
    this.tables.push({ round, sides, match, isDrawnByLot: false });
    if (!match.entryWait) return;
    const deadlineAt = iso(match.entryWait.deadlineAt);
    for (const id of players) {
      const call = { gameId: match.id, tournamentName: name, round, deadlineAt };
      this.send(id, 'tournament:match_ready', call);
      this.service.push.send(id, {
        title: 'Sua mesa do torneio está pronta',
        body: `${name}: entre em até ${settings.tournaments.callMs / MINUTE_MS} minutos.`,
        data: { type: 'TOURNAMENT_MATCH_READY', gameId: match.id, tournamentId },
        lifeMs: settings.tournaments.callMs,
      });
      if (round > 1) this.send(id, 'tournament:next_game', { gameId: match.id });
    }
  }

  private settle(match: Match): void {
    const table = this.tables.find((known) => known.match === match)!;
    const winner = this.winnerOf(table);
    table.winner = winner;
    if (winner) this.goingOn.push(winner);
    const place = this.placeOfLosers();
    // Whose place is known has given up before the end.
    const losers = table.sides.flat().filter((id) => !winner?.includes(id) && this.isIn(id));
    if (!match.hasBegun) for (const id of losers) this.send(id, 'tournament:wo');
    this.knockOut(losers, place);
    if (!this.tablesOf(this.round).some(isOpen)) this.closeRound();
  }

  private winnerOf(table: Table): Side | undefined {
    const { match, sides } = table;
    const [winner] = match.winners();
    if (winner) return sides.find((side) => side.includes(winner.id));
    if (this.goingOn.length > 0 || this.tablesOf(this.round).some(isOpen)) return undefined;
    // The first are so by lot. Half a pair that came is more than none.
    table.isDrawnByLot = true;
    const present = (side: Side) => side.filter((id) => !match.forfeits.has(id)).length;
    const inPlay = sides.filter((side) => side.every((id) => this.isIn(id)));
    return inPlay.sort((side, other) => present(other) - present(side))[0];
  }

  private closeRound(): void {
    const byes = this.byes.filter(({ round }) => round === this.round).map(({ side }) => side);
    const inOrder = [...byes, ...this.tablesOf(this.round).flatMap(({ sides }) => sides)];
    this.goingOn = inOrder.filter((side) => this.goingOn.includes(side));
    if (this.goingOn.length === 1) this.crown(this.goingOn[0]);
    else this.after(settings.tournaments.roundPauseMs * this.pauses, () => this.beginRound());
  }

  /** It was in the next round already. */
  private strike(side: Side): void {
    this.goingOn = this.goingOn.filter((one) => one !== side);
    this.knockOut(side, this.placeOfLosers() - 1);
    if (this.goingOn.length === 1 && !this.tablesOf(this.round).some(isOpen)) this.crown(this.goingOn[0]);
  }

  private knockOut(ids: readonly string[], place: number): void {
    for (const id of ids) {
      this.place(id, place);
      const result = { prize: 0, finalPosition: place, totalPlayers: this.entrants.size };
      // Who has withdrawn is back in the lobby.
      if (!this.entrants.get(id)!.hasWithdrawn)
        this.later(() => this.send(id, 'tournament:eliminated', result));
    }
  }

  private crown(side: Side): void {
    const { plan, purse, service } = this;
    this.clearTimers();
    this.end('finished');
    const { bonusTimesToPlay } = plan;
    const cents = purse.pay(side, bonusTimesToPlay === undefined ? 'real' : 'bonus');
    for (const id of side) {
      if (bonusTimesToPlay !== undefined) service.bonuses.bind(id, cents, bonusTimesToPlay);
      this.entrants.get(id)!.prizeCents = cents;
      this.place(id, 1);
      this.later(() => {
        // The app stops listening to the tournament when it hears of its end.
        if (side.length > 1 && cents > 0) {
          const message = `Prêmio dividido com a sua dupla: ${wonText(plan, cents)} para cada um.`;
          this.send(id, 'tournament:prize_split', { message, amount: reais(cents) });
        }
        const prize = { prize: reais(cents), prizeType: prizeType(plan) };
        this.send(id, 'tournament:champion', { ...prize, status: 'FINISHED' });
      });
    }
    this.events.onChampions();
    this.events.onChange();
  }

  private place(playerId: string, place: number): void {
    const entrant = this.entrants.get(playerId)!;
    entrant.place = place;
    entrant.outAt = this.service.clock.now();
    this.events.onOut(entrant);
  }

  private remove(playerId: string, reason: string, event: string): void {
    const refundCents = this.purse.refund(playerId);
    this.removed.set(playerId, { reason, refundCents });
    this.send(playerId, event, { reason, refundAmount: reais(refundCents) });
  }

  private end(stage: Stage): void {
    this.stage = stage;
    this.endedAt = this.service.clock.now();
  }

  private send(playerId: string, event: string, payload: object = {}): void {
    this.service.players.send(playerId, event, { tournamentId: this.id, ...payload });
  }

  /** The table shows its own end first. */
  private later(tell: () => void): void {
    this.service.clock.setTimer(tell, 0);
  }

  private after(delayMs: number, action: () => void): void {
    const timer = this.service.clock.setTimer(() => {
      this.timers.delete(timer);
      action();
    }, delayMs);
    this.timers.add(timer);
  }

  private clearTimers(): void {
    for (const timer of this.timers) this.service.clock.clearTimer(timer);
    this.timers.clear();
  }
}
