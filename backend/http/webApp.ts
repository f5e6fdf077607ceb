import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { existsSync } from 'node:fs';
import path from 'node:path';

const BUILD = path.join(__dirname, '../../dist');

/** The built web app. Every address that is no file is a screen of it. */
export async function webApp(server: FastifyInstance): Promise<void> {
  if (!existsSync(path.join(BUILD, 'index.html'))) return;
  await server.register(fastifyStatic, {
    root: BUILD,
    preCompressed: true,
    setHeaders: (reply, file) => {
      const neverChanges = /\.[0-9a-f]{32}\.|-[0-9a-f]{32}\./.test(file);
      void reply.setHeader('cache-control', neverChanges ? 'public, max-age=31536000, immutable' : 'no-cache');
    },
  });
  server.setNotFoundHandler((request, reply) => {
    const asksForPage = request.method === 'GET' && request.headers.accept?.includes('text/html');
    return asksForPage ? reply.sendFile('index.html') : reply.status(404).send();
  });
}
