import Fastify from 'fastify';
import { webApp } from '../../backend/http/webApp';

/** Serves a built web app as the local backend serves the real one. */
export async function serveFolder(folder: string): Promise<{ url: string; close: () => Promise<void> }> {
  const server = Fastify({ forceCloseConnections: true });
  await webApp(server, folder);
  const address = await server.listen({ port: 0, host: '127.0.0.1' });
  return { url: address, close: () => server.close() };
}
