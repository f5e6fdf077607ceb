import type { AppSocket } from '../../services/socket';
import { useAuthStore } from '../../store/auth.store';
import { asRecord, asText } from '../../utils/readFields';
import type { BoardEntry } from '../rules/types';
import { createTimerSlot } from '../session/timerSlot';
import { dealDemoMatch, dealDemoRound, type DemoTable } from './demoDeal';
import { drawDemoTile, endDemoRound, passDemoTurn, playDemoTile, takeDemoTurn } from './demoPlay';

type Handler = (...args: unknown[]) => void;

const FOUND_MS = 800;
const FIRST_STATE_MS = 800;
const FIRST_TURN_MS = 2000;
const SYNC_MS = 80;
const COMPUTER_TURN_MS = 1200;
const ROUND_END_MS = 600;
const NEXT_ROUND_MS = 6000;
const MATCH_END_MS = 3500;
const ONLINE_COUNT = { first: 6654, firstMs: 600, everyMs: 8000, least: 5000, most: 8999 };

const WRONG_OPENING = 'A primeira pedra deve ser a maior dupla';

/** Stands in for the shared socket: a table without a server, against computer players. */
class FakeSocket {
  readonly connected = true;
  readonly active = true;
  readonly id = 'demo-socket';
  /** The socket service sets its transports here. */
  readonly io = { opts: {} };

  private readonly handlers = new Map<string, { handle: Handler; isOnce: boolean }[]>();
  private table: DemoTable | null = null;
  /** What the table does next by itself. */
  private readonly nextStep = createTimerSlot();

  constructor(private readonly random: () => number) {
    const { first, firstMs, everyMs, least, most } = ONLINE_COUNT;
    const count = () => least + Math.floor(this.random() * (most - least + 1));
    setTimeout(() => this.tell('online:count', { count: first }), firstMs);
    setInterval(() => this.tell('online:count', { count: count() }), everyMs);
  }

  on(event: string, handle: Handler): this {
    return this.add(event, handle, false);
  }

  once(event: string, handle: Handler): this {
    return this.add(event, handle, true);
  }

  off(event: string, handle?: Handler): this {
    const left = handle ? this.handlersOf(event).filter((known) => known.handle !== handle) : [];
    this.handlers.set(event, left);
    return this;
  }

  connect(): this {
    return this;
  }

  disconnect(): this {
    return this;
  }

  emit(event: string, payload?: unknown): this {
    const { mode, gameId, tile, side, flipped } = asRecord(payload);
    if (event === 'queue:join') this.findTable(String(mode).includes('1V1') ? 'demo-1' : 'demo-2v2');
    else if (event === 'game:join') this.join(asText(gameId) || 'demo-1');
    else if (event === 'game:sync_request') this.showLater(SYNC_MS);
    else if (event === 'game:move' && tile) this.play({ tile, side, flipped } as BoardEntry);
    else if (event === 'game:draw') this.goOn(this.table && drawDemoTile(this.table));
    else if (event === 'game:pass') this.goOn(this.table && passDemoTurn(this.table));
    return this;
  }

  /** Every request is answered at once. */
  timeout() {
    return {
      emit: (event: string, ...args: unknown[]) => {
        const answer = args.at(-1);
        this.emit(event, args[0]);
        if (typeof answer === 'function') answer(null, { ok: true });
      },
      emitWithAck: async (event: string, payload?: unknown) => {
        this.emit(event, payload);
        return { ok: true };
      },
    };
  }

  private handlersOf = (event: string) => this.handlers.get(event) ?? [];

  private add(event: string, handle: Handler, isOnce: boolean): this {
    this.handlers.set(event, [...this.handlersOf(event), { handle, isOnce }]);
    return this;
  }

  private tell(event: string, payload: object): void {
    const told = this.handlersOf(event);
    this.handlers.set(
      event,
      told.filter(({ isOnce }) => !isOnce),
    );
    told.forEach(({ handle }) => handle(payload));
  }

  private findTable(gameId: string): void {
    this.table = null;
    this.nextStep.arm(() => this.tell('game:found', { gameId }), FOUND_MS);
  }

  private join(gameId: string): void {
    const { user } = useAuthStore.getState();
    const viewer = { userId: user?.id ?? 'p1', name: user?.nickname?.trim() || 'Você' };
    this.table ??= dealDemoMatch(gameId, viewer, this.random);
    this.showLater(FIRST_STATE_MS);
    if (this.table.turnCount === 0) this.awaitComputer(FIRST_TURN_MS);
  }

  private showLater(delayMs: number): void {
    const { table } = this;
    setTimeout(() => {
      // A newer state has been shown meanwhile.
      if (table && table === this.table) this.tell('game:state', table);
    }, delayMs);
  }

  private play(entry: BoardEntry): void {
    if (!this.table) return;
    const next = playDemoTile(this.table, entry);
    if (next) this.goOn(next);
    else this.tell('game:error', { message: WRONG_OPENING });
  }

  private goOn(table: DemoTable | null): void {
    if (!table) return;
    this.table = table;
    this.tell('game:state', table);
    if (table.status === 'finished') this.nextStep.arm(() => this.endRound(table), ROUND_END_MS);
    else this.awaitComputer(COMPUTER_TURN_MS);
  }

  private awaitComputer(delayMs: number): void {
    const { table } = this;
    if (table?.players[table.currentPlayerIndex].isBot)
      this.nextStep.arm(() => this.goOn(takeDemoTurn(table)), delayMs);
  }

  private endRound(played: DemoTable): void {
    const { table, result } = endDemoRound(played);
    this.table = table;
    this.tell('game:round_ended', result);
    if (result.matchOver) {
      const { winnerId, matchWinnerTeam: winnerTeam } = result;
      const ended = { winnerId, winnerTeam, prizePool: 0, prizePerWinner: 0 };
      this.nextStep.arm(() => this.tell('game:ended', ended), MATCH_END_MS);
    } else this.nextStep.arm(() => this.goOn(dealDemoRound(table, this.random)), NEXT_ROUND_MS);
  }
}

let socket: FakeSocket | null = null;

/** The one demo socket of this run of the app. */
export function fakeSocket(): AppSocket {
  socket ??= new FakeSocket(Math.random);
  return socket as unknown as AppSocket;
}
