import { randomUUID } from 'node:crypto';
import type { Scores } from '../../src/table/rules/types';
import type { Shares } from '../money/stakes';
import { settings } from '../settings';
import { Absences } from './absences';
import { EntryWait } from './entryWait';
import { Agreement } from './agreement';
import type {
  ForfeitReason,
  MatchEvents,
  MatchOwner,
  MatchPlayer,
  MatchRules,
  MatchSetup,
} from './matchSetup';
import type { PlayedRound } from '../records/playedMatch';
import { findPlay, type MoveAnswer, type MoveRequest } from './moveRequest';
import {
  dealRound,
  drawTile,
  leaveRound,
  legalPlays,
  mayDraw,
  pipsOf,
  passTurn,
  playTile,
  resultOf,
  teamOfSeat,
  type Round,
  type RoundResult,
} from './round';
import { roundEnd, roundPauseMs } from './roundEnd';
import { tableView } from './tableView';
import { TurnClock } from './turnClock';

/** How long a duo hand that cannot play stays on turn: the eye has to see whose it is. */
const AUTO_PASS_MS = 900;

const RESERVE_WARNING = 'Sua reserva de tempo está correndo. Jogue agora.';

/** The authority over one table: takes what players do, and tells them what comes of it. */
export class Match {
  readonly id: string;
  readonly rules: MatchRules;
  readonly owner: MatchOwner;
  /** By seat. A duo player holds two. */
  readonly seats: readonly MatchPlayer[];
  readonly scores: Scores;
  readonly turnClock: TurnClock;
  readonly absences: Absences;
  readonly agreement: Agreement;
  /** Who has left or lost by time, and how. */
  readonly forfeits = new Map<string, ForfeitReason>();

  /** Those that are over. */
  readonly rounds: PlayedRound[] = [];
  /** What each player has said, by player id. */
  readonly reactions = new Map<string, Set<string>>();

  round: Round;
  roundNumber = 1;
  stage: 'waiting' | 'playing' | 'result' | 'over' = 'waiting';
  /** Never, where somebody has not come. */
  hasBegun = false;
  entryWait: EntryWait | null = null;
  winnerTeam: number | null = null;
  /** What each player receives when they have agreed to end it. */
  agreedShares: Shares | null = null;
  /** Rises with everything that is shown to the table. */
  seq = 0;
  private markEnded!: () => void;
  readonly ended = new Promise<void>((resolve) => (this.markEnded = resolve));

  private readonly acceptedMoves = new Set<string>();
  private isAttended = false;
  /** Those who have answered a call and lost the connection since: they keep their seat. */
  private readonly missing = new Set<string>();
  /** What the match does next by itself: a pass, or the next deal. */
  private nextStep: unknown = null;

  constructor(
    private readonly setup: MatchSetup,
    private readonly events: MatchEvents,
  ) {
    const { players, rules, clock } = setup;
    this.id = setup.id ?? randomUUID();
    this.rules = rules;
    this.owner = setup.owner ?? {};
    this.seats = rules.mode === 'DOUBLES_SOLO' ? [...players, ...players] : players;
    this.scores = Object.fromEntries(this.seats.map((_, seat) => [teamOfSeat(rules.mode, seat), 0]));
    this.turnClock = new TurnClock(clock, {
      onReserve: (playerId) => this.startReserve(playerId),
      onTimeUp: (playerId) => this.forfeit(playerId, 'AFK_TIMEOUT'),
    });
    const graceMs = rules.mode === 'FFA_4P' ? settings.ffaDisconnectGraceMs : settings.disconnectGraceMs;
    this.absences = new Absences(clock, graceMs, (playerId) => this.forfeit(playerId, 'DISCONNECT_TIMEOUT'));
    this.agreement = new Agreement(this, setup, events);
    this.round = this.deal(null);
  }

  /** At once, or when all who are awaited have entered. */
  start(awaited: readonly string[] = []): void {
    if (awaited.length === 0) return this.begin();
    const { callMs } = this.owner;
    this.entryWait = new EntryWait(this.setup.clock, awaited, callMs ?? settings.entryWaitMs, {
      onAllHere: () => this.begin(),
      onNoShow: () => (callMs ? this.beginWithout(awaited) : this.end(null)),
    });
  }

  enter(playerId: string): void {
    if (this.stage !== 'waiting') return;
    this.isAttended = true;
    this.entryWait?.enter(playerId);
  }

  /** Who has come to a table that waits, and has not left again. */
  arrived(): string[] {
    return this.people().flatMap(({ id }) => (this.entryWait?.isAwaited(id) ? [] : id));
  }

  /** Everybody at the table, each once. */
  people(): MatchPlayer[] {
    return [...new Set(this.seats)];
  }

  winners(): MatchPlayer[] {
    return this.people().filter(({ id }) => this.teamOf(id) === this.winnerTeam);
  }

  /** Who was there until the match was won by play. */
  finishers(): MatchPlayer[] {
    const { winnerTeam, scores, rules } = this;
    const isPlayedOut = winnerTeam !== null && scores[winnerTeam] >= rules.targetScore;
    return isPlayedOut ? this.present() : [];
  }

  teamOf(playerId: string): number {
    const seat = this.seats.findIndex(({ id }) => id === playerId);
    return teamOfSeat(this.rules.mode, seat);
  }

  now(): number {
    return this.setup.clock.now();
  }

  /** Still plays: has not left, and the match is not over. */
  isIn(playerId: string): boolean {
    const holdsSeat = this.seats.some(({ id }) => id === playerId);
    return holdsSeat && this.stage !== 'over' && !this.forfeits.has(playerId);
  }

  /** Only duo players name a seat. */
  isTurnOf(playerId: string, seat?: unknown): boolean {
    const { turn } = this.round;
    return this.stage === 'playing' && this.seats[turn].id === playerId && (seat ?? turn) === turn;
  }

  play(playerId: string, request: MoveRequest): MoveAnswer {
    const { clientMoveId } = request;
    if (typeof clientMoveId !== 'string') return { ok: false, code: 'MOVE_REJECTED' };
    // Who missed the answer asks again, perhaps when the round or the match has moved on.
    const key = `${playerId} ${clientMoveId}`;
    if (this.acceptedMoves.has(key)) return { ok: true };
    const play = findPlay(this, playerId, request);
    if (typeof play === 'string') return { ok: false, code: play };
    this.acceptedMoves.add(key);
    this.goOn(playTile(this.round, play));
    return { ok: true };
  }

  /** A pass names no turn and can come late or twice: it counts where the hand on turn has no play. */
  pass(playerId: string, seat?: unknown): void {
    if (this.isTurnOf(playerId, seat) && legalPlays(this.round).length === 0) this.goOn(passTurn(this.round));
  }

  draw(playerId: string): void {
    if (!this.isTurnOf(playerId) || !mayDraw(this.round)) return;
    this.round = drawTile(this.round);
    this.showTable();
    this.awaitAction();
  }

  leave(playerId: string): void {
    this.forfeit(playerId, 'PLAYER_LEFT');
  }

  endByAgreement(shares: Shares): void {
    this.agreedShares = shares;
    this.end(null);
  }

  /** The player has no connection; the clock of the table keeps running. */
  miss(playerId: string): void {
    if (!this.isIn(playerId)) return;
    if (this.stage === 'waiting')
      return this.owner.callMs ? void this.missing.add(playerId) : this.entryWait?.miss(playerId);
    this.tell('game:player_disconnected', { userId: playerId, deadlineAt: this.absences.begin(playerId) });
    this.showTable();
  }

  welcome(playerId: string): void {
    this.isAttended = true;
    this.missing.delete(playerId);
    if (!this.absences.end(playerId)) return;
    this.tell('game:player_reconnected', { userId: playerId });
    this.showTable();
  }

  private begin(): void {
    this.entryWait?.end();
    this.stage = 'playing';
    this.hasBegun = true;
    // The tiles of those who have not come.
    if (this.forfeits.size > 0) this.round = this.deal(null);
    this.owner.onBegun?.(this);
    this.beginTurn();
    for (const id of this.missing) this.miss(id);
  }

  /** The call is over. */
  private beginWithout(awaited: readonly string[]): void {
    const absent = awaited.filter((id) => this.isIn(id) && this.entryWait?.isAwaited(id));
    for (const id of absent) this.forfeits.set(id, 'NO_SHOW');
    const { mode } = this.rules;
    const complete = Object.keys(this.scores)
      .map(Number)
      .filter((team) => this.seats.every(({ id }) => this.teamOf(id) !== team || this.isIn(id)));
    if (mode !== 'FFA_4P' || complete.length < 2) return this.end(complete[0] ?? null);
    for (const id of absent) this.owner.onForfeit?.(id, 'NO_SHOW');
    this.begin();
  }

  private deal(opener: number | null): Round {
    const { mode, variant, canDraw } = this.rules;
    const outSeats = this.seats.flatMap(({ id }, seat) => (this.forfeits.has(id) ? seat : []));
    const seats = this.seats.length;
    return dealRound({ mode, variant, canDraw, random: this.setup.random, seats, opener, outSeats });
  }

  private goOn(round: Round): void {
    this.round = round;
    const result = resultOf(round);
    if (result) this.endRound(result);
    else this.beginTurn();
  }

  private beginTurn(): void {
    this.turnClock.start(this.seats[this.round.turn].id);
    this.showTable();
    this.awaitAction();
  }

  private awaitAction(): void {
    const { round, setup } = this;
    setup.clock.clearTimer(this.nextStep);
    if (legalPlays(round).length === 0 && !mayDraw(round)) {
      const isDuo = this.rules.mode === 'DOUBLES_SOLO';
      this.doNext(() => this.passByItself(), isDuo ? AUTO_PASS_MS * setup.pauses : settings.absentPassMs);
    }
    this.events.onTurn(this.seats[round.turn].id);
  }

  private passByItself(): void {
    const { turn } = this.round;
    const { id } = this.seats[turn];
    if (this.rules.mode === 'DOUBLES_SOLO')
      this.tell('game:auto_pass', { gameId: this.id, userId: id, seat: turn, handSlot: turn < 2 ? 1 : 2 });
    this.pass(id);
  }

  private endRound(result: RoundResult): void {
    this.stage = 'result';
    this.turnClock.stop();
    this.agreement.drop();
    const { seat, team, points, winType, block } = result;
    const pips = this.round.hands.map(pipsOf);
    this.rounds.push({ seat, team, points, winType, isBlocked: block !== null, pips });
    if (result.team !== null) {
      this.scores[result.team] += result.points;
      if (this.scores[result.team] >= this.rules.targetScore) this.winnerTeam = result.team;
    }
    this.showTable();
    const pauseMs = roundPauseMs(result, this.winnerTeam !== null) * this.setup.pauses;
    this.tell('game:round_ended', roundEnd(this, result, pauseMs));
    if (this.winnerTeam !== null) this.end(this.winnerTeam);
    else this.doNext(() => this.beginRound(result), pauseMs);
  }

  private beginRound({ seat }: RoundResult): void {
    this.roundNumber += 1;
    this.stage = 'playing';
    this.round = this.deal(seat);
    this.beginTurn();
  }

  private startReserve(playerId: string): void {
    this.tell('game:timeout', { userId: playerId, reserveStarted: true, reason: 'time_reserve' });
    this.events.send(playerId, 'game:afk_warning', { userId: playerId, message: RESERVE_WARNING });
    this.showTable();
  }

  private forfeit(playerId: string, reason: ForfeitReason): void {
    if (!this.isIn(playerId)) return;
    if (!this.hasBegun && this.owner.callMs) return this.refuseCall(playerId, reason);
    // Nobody has won a match that never began, or to which nobody came.
    if (!this.hasBegun || (!this.isAttended && reason !== 'PLAYER_LEFT')) {
      this.entryWait?.miss(playerId);
      return this.end(null);
    }
    this.forfeits.set(playerId, reason);
    this.absences.end(playerId);
    const seat = this.seats.findIndex(({ id }) => id === playerId);
    const { mode } = this.rules;
    if (mode !== 'FFA_4P') return this.end(3 - teamOfSeat(mode, seat));

    const gone = { gameId: this.id, code: 'FFA_FORFEITED', message: 'Você saiu da partida' };
    this.events.send(playerId, 'game:error', gone);
    this.tell('game:player_forfeited', { userId: playerId });
    const left = this.seats.flatMap(({ id }, other) => (this.isIn(id) ? other : []));
    if (left.length === 1) return this.end(teamOfSeat(mode, left[0]));
    this.owner.onForfeit?.(playerId, reason);
    const leavesTurn = this.isTurnOf(playerId);
    if (this.stage === 'playing') this.round = leaveRound(this.round, seat);
    if (leavesTurn) this.goOn(this.round);
    else this.showTable();
  }

  private refuseCall(playerId: string, reason: ForfeitReason): void {
    this.forfeits.set(playerId, reason);
    const { mode } = this.rules;
    const left = this.people().filter(({ id }) => this.isIn(id));
    if (mode !== 'FFA_4P') return this.end(3 - this.teamOf(playerId));
    if (left.length === 1) return this.end(this.teamOf(left[0].id));
    this.owner.onForfeit?.(playerId, reason);
    this.entryWait?.enter(playerId);
  }

  private end(winnerTeam: number | null): void {
    this.stage = 'over';
    this.winnerTeam = winnerTeam;
    this.entryWait?.end();
    this.turnClock.stop();
    this.absences.clear();
    this.agreement.drop();
    this.setup.clock.clearTimer(this.nextStep);
    this.events.onEnd();
    this.markEnded();
  }

  private doNext(step: () => void, delayMs: number): void {
    const { clock } = this.setup;
    clock.clearTimer(this.nextStep);
    this.nextStep = clock.setTimer(step, delayMs);
  }

  private showTable(): void {
    this.seq += 1;
    for (const { id } of this.present()) this.events.send(id, 'game:state', tableView(this, id));
  }

  private tell(event: string, payload: object): void {
    for (const { id } of this.present()) this.events.send(id, event, payload);
  }

  private present(): MatchPlayer[] {
    return this.people().filter(({ id }) => !this.forfeits.has(id));
  }
}
