import { observeSocket } from '../../services/socket';

/**
 * For what has no receipt, while the line may be about to drop. What the server answers later on the same connection
 * tells that it has arrived; until then every new connection brings it again.
 */
export function tellUntilHeard(event: string, ...payload: object[]): void {
  const stop = observeSocket((socket) => {
    const tell = () => {
      socket.emit(event, ...payload);
      socket.emit('conn:ping', () => stop());
    };
    socket.on('connect', tell);
    if (socket.connected) tell();
    return () => socket.off('connect', tell);
  });
}
