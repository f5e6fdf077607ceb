import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Service } from '../service';
import { bodyOf, text } from '../http/bodySchema';
import { readPressedButtons } from './housePage';
import { turnHouse } from './houseSwitches';
import { renderInbox } from './inboxPageHtml';
import { LOOPBACK_HOST } from '../http/loopback';
import { makeTrouble } from './playerTroubles';
import { takeReportedDown } from './reportDesk';
import { workAtDesk } from './playerDesk';
import { startTournament } from './tournamentStart';
import { takeTableSeat } from './tableSeat';
import { workAtVipDesk } from './vipDesk';

export const INBOX_PATH = '/caixa-de-entrada';

const LOOPBACK_ADDRESSES = ['127.0.0.1', '::1', '::ffff:127.0.0.1'];

/** Codes and controls are for the person at this machine, not for a page that found its way to it. */
function isFromThisMachine({ ip, headers: { host = '', origin } }: FastifyRequest): boolean {
  const isOwnPage = origin === undefined || origin === `http://${host}`;
  return LOOPBACK_ADDRESSES.includes(ip) && LOOPBACK_HOST.test(host) && isOwnPage;
}

/** The texts and e-mails that the service has sent; for each player a seat at a table, and some bad luck. */
export function inboxPage(server: FastifyInstance, service: Service): void {
  readPressedButtons(server);

  server.addHook('onRequest', async (request, reply) => {
    if (!isFromThisMachine(request)) return reply.status(403).send();
    reply.header('cache-control', 'no-store');
    return undefined;
  });

  server.get(INBOX_PATH, async (_request, reply) => reply.type('text/html').send(renderInbox(service)));

  server.post<{ Body: { player?: string } }>(
    INBOX_PATH,
    { schema: bodyOf({}, { player: text(64) }) },
    async ({ body }, reply) => {
      turnHouse(service, body);
      startTournament(service, body);
      takeReportedDown(service, body);
      const account = service.accounts.find(body.player ?? '');
      if (account) {
        makeTrouble(service, account.id, body);
        workAtDesk(service, account, body);
        workAtVipDesk(service, account.id, body);
        takeTableSeat(service, account.id, body);
      }
      return reply.redirect(INBOX_PATH, 303);
    },
  );
}
