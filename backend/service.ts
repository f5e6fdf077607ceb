import type { ActiveGame } from '../src/services/activeGamePoll';
import { Accounts } from './accounts/accounts';
import { Sessions } from './accounts/sessions';
import type { Clock } from './clock';
import type { Diagnostics } from './http/analytics';
import { Inbox } from './inbox';
import { Ledger } from './money/ledger';
import { Line } from './trouble/line';
import { PlannedReplies } from './trouble/plannedReplies';

/** The whole service without its doors: HTTP and sockets only bring requests here. */
export class Service {
  readonly accounts = new Accounts();
  readonly ledger = new Ledger();
  readonly inbox = new Inbox();
  readonly plannedReplies = new PlannedReplies();
  readonly diagnostics: Diagnostics = { clientErrors: new Map(), tableTraces: [], socketReasons: [] };
  readonly sessions: Sessions;
  /** By player id. */
  readonly activeGames = new Map<string, ActiveGame>();
  private readonly lines = new Map<string, Line>();

  /** Set by the socket server. */
  dropConnections: (playerId: string) => void = () => undefined;

  constructor(
    readonly clock: Clock,
    readonly random: () => number,
  ) {
    this.sessions = new Sessions(clock);
  }

  line(playerId: string): Line {
    const line =
      this.lines.get(playerId) ??
      new Line(this.clock, this.random, () => this.dropConnections(playerId));
    this.lines.set(playerId, line);
    return line;
  }
}
