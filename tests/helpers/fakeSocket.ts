import { EventEmitter } from 'node:events';
import type { AppSocket } from '../../src/services/realtime/socketState';

/** A socket without a line: the test says when it connects, drops or is refused. */
export class FakeSocket extends EventEmitter {
  connected = false;
  /** Whether the client retries by itself. */
  active = true;
  answersPings = true;
  pings = 0;
  readonly io = Object.assign(new EventEmitter(), {
    opts: { transports: ['websocket', 'polling'], upgrade: true },
    engine: Object.assign(new EventEmitter(), { transport: { name: 'websocket' } }),
  });

  /** Set by the test that wants to know of attempts, or to answer them. */
  onConnectCall: () => void = () => undefined;

  connect(): void {
    this.active = true;
    this.onConnectCall();
  }

  disconnect(): void {
    this.active = false;
    if (this.connected) this.drop('io client disconnect');
  }

  open(transport = 'websocket'): void {
    this.connected = true;
    this.io.engine.transport.name = transport;
    this.emit('connect');
  }

  drop(reason: string): void {
    this.connected = false;
    this.emit('disconnect', reason);
  }

  refuse(code: string): void {
    this.active = false;
    this.connected = false;
    this.emit('connect_error', Object.assign(new Error('Refused'), { data: { code } }));
  }

  timeout(waitMs: number) {
    return {
      emitWithAck: () => {
        this.pings += 1;
        if (this.answersPings) return Promise.resolve({ ok: true });
        return new Promise((_, reject) => setTimeout(() => reject(new Error('No answer')), waitMs));
      },
    };
  }

  asSocket(): AppSocket {
    return this as unknown as AppSocket;
  }
}
