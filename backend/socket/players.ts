import type { Connection } from './connection';

/** The players who are connected, and the way to tell them something. */
export class Players {
  /** An old connection may still be closing when the next one is there. */
  private readonly connections = new Map<string, Set<Connection>>();

  add(connection: Connection): void {
    const { playerId } = connection;
    this.connections.set(playerId, this.of(playerId).add(connection));
    connection.onClosed(() => this.of(playerId).delete(connection));
  }

  isConnected(playerId: string): boolean {
    return this.of(playerId).size > 0;
  }

  send(playerId: string, event: string, payload: object): void {
    for (const connection of this.of(playerId)) connection.send(event, payload);
  }

  hangUp(playerId: string): void {
    for (const connection of this.of(playerId)) connection.hangUp();
  }

  private of(playerId: string): Set<Connection> {
    return this.connections.get(playerId) ?? new Set();
  }
}
