import type { FastifyInstance } from 'fastify';
import { createReadStream, statSync } from 'node:fs';
import { PACKAGE_PATH } from '../appUpdate';
import { housePage } from '../inboxPage/housePage';
import type { Service } from '../service';

const page = (content: string) => housePage('Pedravox para Android', content);

const READY = `<h2><a href="${PACKAGE_PATH}">Baixar o app</a></h2>
  <p>Quando o download terminar, abra o arquivo e toque em Instalar.</p>`;
const NOT_BUILT = `<h2>O app ainda não está disponível aqui</h2>
  <p>Enquanto isso, você pode jogar pelo navegador.</p>`;

/** What the product's web site has for phones: the Android package, and the page that leads to it. */
export function appDownloads(server: FastifyInstance, { appUpdate }: Pick<Service, 'appUpdate'>): void {
  server.get('/baixar-apk/', async (_request, reply) =>
    reply.type('text/html').send(page(appUpdate.builtPackage() ? READY : NOT_BUILT)),
  );

  server.get(PACKAGE_PATH, async (_request, reply) => {
    const built = appUpdate.builtPackage();
    if (!built) return reply.status(404).send();
    return reply
      .type('application/vnd.android.package-archive')
      .header('content-length', statSync(built.file).size)
      .send(createReadStream(built.file));
  });
}
