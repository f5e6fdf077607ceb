import { io, type Socket } from 'socket.io-client';
import type { Backend } from '../startBackend';

/** One attempt to connect: the socket, or the code for which it was refused. */
export function connectPlayer(
  backend: Backend,
  token?: string,
  listen: (socket: Socket) => void = () => undefined,
): Promise<Socket | string> {
  const socket = io(backend.url, { auth: { token }, forceNew: true, reconnection: false });
  listen(socket);
  return new Promise((resolve) => {
    socket.on('connect', () => resolve(socket));
    socket.on('connect_error', (error) => {
      socket.disconnect();
      resolve((error as Error & { data?: { code: string } }).data?.code ?? error.message);
    });
  });
}

/** For a player who is known to get in. The first events come with the connection: `listen` is there before. */
export async function connectedSocket(
  backend: Backend,
  token: string,
  listen?: (socket: Socket) => void,
): Promise<Socket> {
  const socket = await connectPlayer(backend, token, listen);
  if (typeof socket === 'string') throw new Error(socket);
  return socket;
}
