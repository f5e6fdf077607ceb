import { fork } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import type { Backend } from '../../backend/startBackend';
import type { News, Order } from './messages';

export interface Client {
  playerId: string;
  order: (order: Order) => void;
  /** Set by who wants to hear it. */
  onNews: (news: News) => void;
  goHome: () => Promise<void>;
  quit: () => void;
}

/** The app in a process of its own, signed in with a new account. */
export async function startClient(backend: Backend, program: string): Promise<Client> {
  const account = { email: `${randomUUID()}@pedravox.example`, password: 'pedra-na-mesa' };
  const { id } = await backend.addPlayer({ name: 'Ana', ...account });
  const child = fork(program, {
    env: {
      ...process.env,
      EXPO_PUBLIC_RAVELO_API_URL: `${backend.url}/api/v1`,
      EXPO_PUBLIC_RAVELO_SOCKET_URL: backend.url,
    },
  });
  const orderAndWait = (order: Order) =>
    new Promise<void>((resolve) => {
      client.onNews = (news) => {
        if ('isReady' in news) resolve();
      };
      client.order(order);
    });
  const client: Client = {
    playerId: id,
    order: (order) => void child.send(order),
    onNews: () => undefined,
    goHome: () => orderAndWait({ goHome: true }),
    quit: () => child.disconnect(),
  };
  child.on('message', (news: News) => client.onNews(news));
  child.on('exit', (code) => {
    if (code) throw new Error(`A client has ended with code ${code}`);
  });
  await orderAndWait({ signIn: account });
  return client;
}
