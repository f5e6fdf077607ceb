import { useEffect } from 'react';
import { observeSocket } from '../../services/socket';
import { keepIfSame } from '../../utils/keepIfSame';
import { NO_NEWS, useQueueNewsStore } from './queueNews.store';
import { acceptWaitingInvites } from './waitingInvites';

/** Follows who searches a table while the lobby is there. */
export function useQueueStats(): void {
  useEffect(() => {
    const { setState } = useQueueNewsStore;
    return observeSocket((socket) => {
      let hasList = false;
      const forget = () => {
        hasList = false;
        setState(NO_NEWS);
      };
      const takeInvites = (payload: unknown) =>
        setState(({ invites }) => ({ invites: keepIfSame(invites, acceptWaitingInvites(payload)) }));
      const handlers = {
        connect: () => socket.emit('queue:stats:request'),
        disconnect: forget,
        'queue:stats': (stats: unknown) => setState({ stats }),
        'queue:waiting-players': (payload: unknown) => {
          hasList = true;
          takeInvites(payload);
        },
        // Of an older server, which has no lists.
        'queue:waiting-player': (payload: unknown) => {
          if (!hasList) takeInvites(payload);
        },
      };
      Object.entries(handlers).forEach(([event, handler]) => socket.on(event, handler));
      if (socket.connected) handlers.connect();
      else forget();
      return () => Object.entries(handlers).forEach(([event, handler]) => socket.off(event, handler));
    });
  }, []);
}
