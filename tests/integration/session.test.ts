import { startBackend, type Backend } from '../../backend/startBackend';

let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0 });
  process.env.EXPO_PUBLIC_RAVELO_API_URL = `${backend.url}/api/v1`;
  process.env.EXPO_PUBLIC_RAVELO_SOCKET_URL = backend.url;
});

afterAll(() => backend.close());

test('first', async () => {
  const { api } = require('../../src/services/api') as typeof import('../../src/services/api');
  const { useAuthStore } = require('../../src/store/auth.store') as typeof import('../../src/store/auth.store');
  const { connectSocket } = require('../../src/services/socket') as typeof import('../../src/services/socket');
  await backend.addPlayer({ name: 'Ana', email: 'ana@x.example', password: 'segredo' });
  const reply = await api.post<any>('/auth/login', { email: 'ana@x.example', password: 'segredo' });
  const { setTokens, setUser } = useAuthStore.getState();
  setTokens(reply.data.accessToken, reply.data.refreshToken);
  setUser(reply.data.user);
  const socket = await connectSocket();
  expect(socket.connected).toBe(true);
  socket.disconnect();
});
