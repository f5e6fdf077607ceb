import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { existsSync } from 'node:fs';
import path from 'node:path';

const HASHED_NAME = /[.-][0-9a-f]{32}\./;

/** A link can arrive broken, with signs that nobody can decode: it still opens the app. */
export function readableAddress(address: string): string {
  try {
    return decodeURIComponent(address).includes('\0') ? '/' : address;
  } catch {
    return '/';
  }
}

/** The built web app, if there is one. Every address that is no file is a screen of it. */
export async function webApp(server: FastifyInstance, folder: string): Promise<void> {
  if (!existsSync(path.join(folder, 'index.html'))) return;
  await server.register(fastifyStatic, {
    root: folder,
    preCompressed: true,
    cacheControl: false,
    setHeaders: (reply, file) => {
      const lifetime = HASHED_NAME.test(path.basename(file))
        ? 'public, max-age=31536000, immutable'
        : 'no-cache';
      reply.setHeader('cache-control', lifetime);
      reply.setHeader('vary', 'accept-encoding');
    },
  });
  server.setNotFoundHandler((request, reply) => {
    const asksForPage = request.method === 'GET' && request.headers.accept?.includes('text/html');
    return asksForPage ? reply.sendFile('index.html') : reply.status(404).send();
  });
}
