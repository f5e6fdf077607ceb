import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';

/** The build says for each of its pages which scripts run there, and whom they talk to. */
export const PAGE_POLICIES = 'page-policies.json';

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
  const policies: Record<string, string> = JSON.parse(readFileSync(path.join(folder, PAGE_POLICIES), 'utf8'));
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
      const policy = policies[path.basename(file).replace(/\.(br|gz)$/, '')];
      if (policy) reply.setHeader('content-security-policy', policy);
    },
  });
  server.setNotFoundHandler((request, reply) => {
    const asksForPage = request.method === 'GET' && request.headers.accept?.includes('text/html');
    return asksForPage ? reply.sendFile('index.html') : reply.status(404).send();
  });
}
