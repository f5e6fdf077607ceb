import { observeSocket, type AppSocket } from '../../services/socket';

type SocialRoom = 'chat' | 'wall';

const holders = new WeakMap<AppSocket, Record<SocialRoom, number>>();

function countsOf(socket: AppSocket): Record<SocialRoom, number> {
  const counts = holders.get(socket) ?? { chat: 0, wall: 0 };
  holders.set(socket, counts);
  return counts;
}

/** Several pieces can be in a room at once: only the last one leaves it. */
export function retainSocialRoom(socket: AppSocket, room: SocialRoom) {
  const counts = countsOf(socket);
  let isHeld = true;
  counts[room] += 1;
  const rejoin = () => {
    if (counts[room] > 0) socket.emit(`social:${room}:join`);
  };
  rejoin();
  return {
    rejoin,
    release: () => {
      if (!isHeld) return;
      isHeld = false;
      counts[room] -= 1;
      if (counts[room] === 0) socket.emit(`social:${room}:leave`);
    },
  };
}

interface RoomEvents {
  /** The server's news, by the name of the event. */
  handlers: Readonly<Record<string, (payload: unknown) => void>>;
  /** Also when the line was there before. */
  onConnect: () => void;
  onDisconnect?: () => void;
}

/** Stays in the rooms on whatever socket there is, until the returned function is called. */
export const followSocialRooms = (
  rooms: readonly SocialRoom[],
  { handlers, onConnect, onDisconnect }: RoomEvents,
): (() => void) =>
  observeSocket(
    (socket) => {
      const held = rooms.map((room) => retainSocialRoom(socket, room));
      const hearConnect = () => {
        held.forEach(({ rejoin }) => rejoin());
        onConnect();
      };
      const listeners: [string, (payload: unknown) => void][] = [
        ['connect', hearConnect],
        ['disconnect', () => onDisconnect?.()],
        ...Object.entries(handlers),
      ];
      listeners.forEach(([event, hear]) => socket.on(event, hear));
      if (socket.connected) onConnect();
      else onDisconnect?.();
      return () => {
        listeners.forEach(([event, hear]) => socket.off(event, hear));
        held.forEach(({ release }) => release());
      };
    },
    () => onDisconnect?.(),
  );
