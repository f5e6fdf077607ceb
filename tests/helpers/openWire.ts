import type { EventEmitter } from 'node:events';
import { Manager } from 'socket.io-client';

/** Numbers of the socket protocol. */
const CONNECT = 0;
const EVENT = 2;
const ACK = 3;

interface SentEvent {
  name: string;
  payload: unknown;
  /** Acknowledges it, however late. */
  answer: (reply?: unknown) => void;
}

/** The real socket client, connected, while the test plays the server and the line between them. */
export function openWire() {
  const manager = new Manager('http://localhost', { autoConnect: false, reconnection: false });
  const line = manager as unknown as EventEmitter;
  const sent: SentEvent[] = [];
  const deliver = (packet: object) => line.emit('packet', { nsp: '/', ...packet });
  manager.open = () => manager;
  manager._packet = ({ type, id, data }) => {
    if (type !== EVENT) return;
    const [name, payload] = data;
    sent.push({ name, payload, answer: (reply) => deliver({ type: ACK, id, data: [reply] }) });
  };

  const socket = manager.socket('/');
  const connect = () => {
    socket.connect();
    deliver({ type: CONNECT, data: { sid: 'wire' } });
  };
  connect();
  return {
    socket,
    /** What reached the server, in order. */
    sent,
    connect,
    drop: () => line.emit('close', 'transport close'),
    say: (name: string, payload?: unknown) => deliver({ type: EVENT, data: [name, payload] }),
  };
}
