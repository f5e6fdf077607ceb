import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Service } from '../service';
import { settings } from '../settings';

export const INBOX_PATH = '/caixa-de-entrada';

const LOOPBACK_ADDRESSES = ['127.0.0.1', '::1', '::ffff:127.0.0.1'];
const LOOPBACK_HOSTS = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/** Codes and controls are for the person at this machine, not for a page that found its way to it. */
const isFromThisMachine = (request: FastifyRequest) =>
  LOOPBACK_ADDRESSES.includes(request.ip) && LOOPBACK_HOSTS.test(request.headers.host ?? '');

const escape = (text: string) =>
  text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

const STYLE = `
  body { margin: 0 auto; max-width: 640px; padding: 24px 16px; background: #0a0e10; color: #fff;
    font: 15px/22px Inter, system-ui, sans-serif }
  h1 { font-size: 20px; line-height: 26px } h2 { margin-top: 32px; font-size: 15px; color: #c9d6ce }
  li, form { margin: 0 0 8px; padding: 12px 14px; list-style: none; border: 1px solid #ffffff14;
    border-radius: 12px; background: #131a1c } ul { margin: 0; padding: 0 }
  time, small { color: #c9d6ce } form { display: flex; gap: 8px; align-items: center; flex-wrap: wrap }
  form b { flex: 1 1 140px } button { min-height: 36px; padding: 0 12px; border: 1px solid #ffffff29;
    border-radius: 10px; background: none; color: #fff; font: inherit }
`;

const TROUBLES = {
  expire: 'Vencer o acesso',
  revoke: 'Encerrar a sessão',
  cut: 'Cortar a linha por 10 s',
  slow: 'Atrasar 2 s',
  mend: 'Linha normal',
} as const;

type Trouble = keyof typeof TROUBLES;

function makeTrouble(service: Service, playerId: string, trouble: Trouble): void {
  const line = service.line(playerId);
  if (trouble === 'expire') service.sessions.expireAccess(playerId);
  if (trouble === 'revoke') service.sessions.revokeAll(playerId);
  if (trouble === 'cut') line.cut(10_000);
  if (trouble === 'slow') line.delay(2000);
  if (trouble === 'mend') {
    line.cut(0);
    line.delay(0);
  }
}

function renderPage(service: Service): string {
  const messages = service.inbox.read().map(({ to, text, at }) => {
    const time = new Date(at).toLocaleTimeString('pt-BR');
    return `<li><time>${time}</time> · <b>${escape(to)}</b><br>${escape(text)}</li>`;
  });
  const buttons = Object.entries(TROUBLES)
    .map(([name, label]) => `<button name="trouble" value="${name}">${label}</button>`)
    .join('');
  const players = service.accounts.all().map(
    ({ id, name, email }) =>
      `<form method="post"><input type="hidden" name="player" value="${id}">
        <b>${escape(name)}<br><small>${escape(email)}</small></b>${buttons}</form>`,
  );
  return `<!doctype html><html lang="pt-BR"><meta charset="utf-8">
    <meta name="viewport" content="width=device-width"><title>Caixa de entrada · Pedravox</title>
    <style>${STYLE}</style><h1>Caixa de entrada</h1>
    <ul>${messages.join('') || '<li>Nenhuma mensagem ainda.</li>'}</ul>
    <h2>Jogadores deste servidor (senha dos prontos: ${escape(settings.demoPassword)})</h2>
    ${players.join('')}</html>`;
}

/** The texts and e-mails that the service has sent, and some bad luck for each player's line. */
export function inboxPage(server: FastifyInstance, service: Service): void {
  server.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    (_request, body, done) => done(null, Object.fromEntries(new URLSearchParams(String(body)))),
  );

  server.addHook('onRequest', async (request, reply) => {
    const isOwnForm = !request.headers.origin || LOOPBACK_HOSTS.test(new URL(request.headers.origin).host);
    if (!isFromThisMachine(request) || !isOwnForm) return reply.status(403).send();
    return undefined;
  });

  server.get(INBOX_PATH, async (_request, reply) => reply.type('text/html').send(renderPage(service)));

  server.post<{ Body: { player?: string; trouble?: string } }>(INBOX_PATH, async ({ body }, reply) => {
    const { player = '', trouble = '' } = body;
    if (service.accounts.find(player) && trouble in TROUBLES) makeTrouble(service, player, trouble as Trouble);
    return reply.redirect(INBOX_PATH, 303);
  });
}
