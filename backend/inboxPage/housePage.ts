import type { FastifyInstance } from 'fastify';
import { readFileSync } from 'node:fs';
import path from 'node:path';

const STYLE = readFileSync(path.join(__dirname, 'housePage.css'), 'utf8');

export const escapeHtml = (text: string) =>
  text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/** A page of the service's own, beside the app. */
export const housePage = (title: string, content: string): string => `<!doctype html>
<html lang="pt-BR">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>${title}</title>
  <style>${STYLE}</style>
  <h1>${title}</h1>
  <main>${content}</main>
</html>`;

/** What such a page sends when one of its buttons is pressed. */
export const readPressedButtons = (server: FastifyInstance): void =>
  void server.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    (_request, body, done) => done(null, Object.fromEntries(new URLSearchParams(String(body)))),
  );
