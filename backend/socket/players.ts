import { settings } from '../settings';
import type { Connection, Room } from './connection';

/** The players who are connected, and the way to tell them something. */
export class Players {
  /** An old connection may still be closing when the next one is there. */
  private readonly connections = new Map<string, Set<Connection>>();

  add(connection: Connection): void {
    const { playerId } = connection;
    const open = [...this.of(playerId)];
    for (const surplus of open.slice(0, Math.max(0, open.length + 1 - settings.mostConnections)))
      surplus.hangUp();
    this.connections.set(playerId, this.of(playerId).add(connection));
    connection.onClosed(() => this.of(playerId).delete(connection));
  }

  isConnected(playerId: string): boolean {
    return this.of(playerId).size > 0;
  }

  /** To all connections of the player, or to some. */
  send(
    playerId: string,
    event: string,
    payload: object,
    concerns: (connection: Connection) => boolean = () => true,
  ): void {
    for (const connection of this.of(playerId)) if (concerns(connection)) connection.send(event, payload);
  }

  sendToAll(event: string, payload: object): void {
    for (const playerId of this.connections.keys()) this.send(playerId, event, payload);
  }

  /** To each in their own words, or to many in the same, which are then made once; null keeps it from the player. */
  sendToRoom(room: Room, event: string, payloadFor: (playerId: string) => object | null): void {
    const letters = new Map<object, object>();
    const letterOf = (payload: object) => {
      const letter = letters.get(payload) ?? structuredClone(payload);
      letters.set(payload, letter);
      return letter;
    };
    for (const [playerId, connections] of this.connections) {
      const followers = [...connections].filter(({ rooms }) => rooms.has(room));
      const payload = followers.length > 0 ? payloadFor(playerId) : null;
      if (payload) for (const connection of followers) connection.post(event, letterOf(payload));
    }
  }

  hangUp(playerId: string, concerns: (connection: Connection) => boolean = () => true): void {
    for (const connection of this.of(playerId)) if (concerns(connection)) connection.hangUp();
  }

  private of(playerId: string): Set<Connection> {
    return this.connections.get(playerId) ?? new Set();
  }
}
