import fastifyStatic from '@fastify/static';
import Fastify from 'fastify';

/** Serves a built web app as the local backend serves the real one. */
export async function serveFolder(folder: string): Promise<{ url: string; close: () => Promise<void> }> {
  const server = Fastify({ forceCloseConnections: true });
  await server.register(fastifyStatic, { root: folder, preCompressed: true });
  const address = await server.listen({ port: 0, host: '127.0.0.1' });
  return { url: address, close: () => server.close() };
}
