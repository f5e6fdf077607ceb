import type { Socket } from 'socket.io';
import type { Session } from '../accounts/sessions';
import type { Line } from '../trouble/line';

export type Payload = Record<string, unknown>;
type Answer = (reply: object) => void;

/** No app says more: it is a loop, or somebody who wants to hold up the others. */
const MOST_EVENTS = { count: 250, withinMs: 5000 };

/** No line is so slow: whoever asks on, and reads nothing, would fill the memory. */
const MOST_UNREAD = 1000;

/** Where the same news goes to all who follow it. */
export const ROOMS = ['chat', 'wall'] as const;

export type Room = (typeof ROOMS)[number];

/** Ids are texts or nothing, so that everything may be looked up by what is left. */
function readPayload(sent: unknown): Payload {
  // A text would be taken apart letter by letter.
  if (typeof sent !== 'object' || sent === null || Array.isArray(sent)) return {};
  return Object.fromEntries(
    Object.entries(sent).filter(([name, value]) => typeof value === 'string' || !name.endsWith('Id')),
  );
}

/** One connection of a player; all that is said on it goes over the player's line. */
export class Connection {
  /** Those that its app follows. */
  readonly rooms = new Set<Room>();

  constructor(
    readonly playerId: string,
    private readonly socket: Socket,
    private readonly line: Line,
    /** The sign-in behind it; requests over HTTP can be of the same. */
    readonly session?: Session,
  ) {
    let events = 0;
    let countedSince = 0;
    socket.onAny(() => {
      // By the machine's time: what counts is its load.
      const now = performance.now();
      if (now - countedSince > MOST_EVENTS.withinMs) [events, countedSince] = [0, now];
      events += 1;
      if (events > MOST_EVENTS.count) this.hangUp();
      // At once: nobody waits for the rest.
      if (socket.conn['writeBuffer'].length > MOST_UNREAD) socket.conn.close(true);
    });
  }

  /** For what concerns this connection alone. What concerns the player goes through `Players`. */
  send(event: string, payload: object): void {
    // A late event shows the moment in which it was sent.
    this.post(event, structuredClone(payload));
  }

  /** For what changes no more, and may go to many. */
  post(event: string, letter: object): void {
    this.line.deliver(() => this.socket.emit(event, letter));
  }

  /** The payload is an object, be it empty; what is in it has yet to be checked. */
  on(event: string, handle: (payload: Payload, answer: Answer) => void | Promise<void>): void {
    this.socket.on(event, (...args: unknown[]) => {
      const payload = readPayload(args[0]);
      const acknowledge = args.at(-1);
      const answer: Answer = (reply) => {
        if (typeof acknowledge === 'function') this.line.deliver(() => acknowledge(reply));
      };
      const run = async () => handle(payload, answer);
      this.line.deliver(() => {
        // What a slow line brings after a sign-out came from nobody.
        if (!this.session?.isRevoked) run().catch(console.error);
      });
    });
  }

  onClosed(react: () => void): void {
    this.socket.on('disconnect', react);
  }

  /** The transport closes under the socket, as it does when a network fails. */
  hangUp(): void {
    this.socket.conn.close();
  }
}
