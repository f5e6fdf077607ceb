import { useEffect } from 'react';
import { currentAppState, subscribeAppState } from '../../platform/appState';
import { getSocket, subscribeSocketInstance } from '../../services/socket';

const REPEAT_MS = 5000;

function tellPresence(foreground: boolean): void {
  const socket = getSocket();
  if (socket?.connected) socket.emit('lobby:presence', { foreground });
}

/** Lets the server know who looks at the lobby and needs no call from outside. */
export function useLobbyCardPresence(isFocused: boolean): void {
  useEffect(() => {
    if (!isFocused) return undefined;
    const tell = () => tellPresence(currentAppState() === 'active');
    const timer = setInterval(tell, REPEAT_MS);
    const stopFollowingApp = subscribeAppState(tell);
    const stopFollowingSocket = subscribeSocketInstance(tell);
    return () => {
      clearInterval(timer);
      stopFollowingApp();
      stopFollowingSocket();
      tellPresence(false);
    };
  }, [isFocused]);
}
