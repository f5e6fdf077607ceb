import type { FastifyInstance } from 'fastify';
import type { PartnerVerdict } from '../identity/identity';
import type { Service } from '../service';
import { bodyOf } from '../http/bodySchema';
import { housePage, readPressedButtons } from './housePage';

/** Where the identity check of a partner would be, on one machine. */
export const PARTNER_PATH = '/parceira-de-identidade';

const VERDICTS: Readonly<Record<PartnerVerdict, string>> = {
  approved: 'Tudo certo',
  declined: 'Selfie diferente do documento',
  unreadName: 'Nome do documento ilegível',
  abandoned: 'Desistir',
};

const page = (content: string) => housePage('Verificação de identidade', content);

const CHOICE = `<h2>Como termina esta verificação?</h2>
  <form method="post"><fieldset>${Object.entries(VERDICTS)
    .map(([verdict, label]) => `<button name="verdict" value="${verdict}">${label}</button>`)
    .join('')}</fieldset></form>`;

/** Stands in for the partner's own site, with its camera: here one chooses how the check ends, and goes back. */
export function partnerPage(server: FastifyInstance, { identity }: Service): void {
  readPressedButtons(server);

  server.get(`${PARTNER_PATH}/:id`, async (_request, reply) => reply.type('text/html').send(page(CHOICE)));

  server.post<{ Params: { id: string }; Body: { verdict: PartnerVerdict } }>(
    `${PARTNER_PATH}/:id`,
    { schema: bodyOf({ verdict: { enum: Object.keys(VERDICTS) } }) },
    async ({ params: { id }, body: { verdict } }, reply) => {
      const back = `/identidade?verificationSessionId=${encodeURIComponent(id)}`;
      const content = identity.finishCheck(id, verdict)
        ? `<h2>Pronto</h2><p><a href="${back}">Voltar ao Pedravox</a></p>`
        : '<h2>Esta verificação não existe mais</h2><p>Comece outra no Pedravox.</p>';
      return reply.type('text/html').send(page(content));
    },
  );
}
