import type { FastifyInstance, FastifyReply } from 'fastify';
import { AttemptLimit } from '../accounts/attemptLimit';
import { warnOwner } from '../accounts/warnOwner';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';
import { ApiError } from './errors';

type LinkProblem = 'LINK_EXPIRED' | 'LINK_ALREADY_USED' | 'EMAIL_IN_USE';

const PROBLEMS: Record<LinkProblem, string> = {
  LINK_EXPIRED: 'Este link expirou. Peça outro no app.',
  LINK_ALREADY_USED: 'Este link já foi usado. Se o e-mail ainda não estiver confirmado, peça outro no app.',
  EMAIL_IN_USE: 'Este e-mail já está em outra conta. Escolha outro no app.',
};

/** A page for whoever opens the address itself; the app reads the status and the code. */
function sendPage(reply: FastifyReply, problem: LinkProblem | null): FastifyReply {
  const mark = problem ? ` data-error-code="${problem}"` : '';
  if (problem) void reply.status(400).header('x-error-code', problem);
  return reply.type('text/html; charset=utf-8').send(`<!doctype html>
<html lang="pt-BR">
<meta name="viewport" content="width=device-width">
<title>Pedravox</title>
<p${mark}>${problem ? PROBLEMS[problem] : 'E-mail confirmado! Feche esta página e volte ao Pedravox.'}</p>
</html>
`);
}

function confirmEmail({ accounts, links }: Service, token: string): LinkProblem | null {
  // Not used up: opened again, it says again that the e-mail is confirmed.
  const link = links.confirmations.peek(token);
  if (!link || accounts.find(link.playerId)?.email !== link.email) return 'LINK_EXPIRED';
  accounts.change(link.playerId, { emailVerified: true });
  return null;
}

function changeEmail(service: Service, token: string): LinkProblem | null {
  const { accounts, links } = service;
  const known = links.emailChanges.peek(token);
  const owner = known && accounts.findByEmail(known.email);
  // The link stays as it is: opened again, it gives the same answer.
  if (owner && owner.id !== known.playerId) return 'EMAIL_IN_USE';
  const link = links.emailChanges.use(token);
  if (link === 'used') return 'LINK_ALREADY_USED';
  const account = link === 'expired' ? undefined : accounts.find(link.playerId);
  // Void as soon as the player has asked for yet another address.
  if (link === 'expired' || account?.pendingEmail !== link.email) return 'LINK_EXPIRED';
  warnOwner(service, account, 'email');
  accounts.change(link.playerId, { email: link.email, emailVerified: true, pendingEmail: null });
  return null;
}

interface LinkRequest {
  Querystring: { token?: string };
}

export function emailLinksRoutes(api: FastifyInstance, service: Service): void {
  /** By player id. */
  const resentAt = new Map<string, number>();
  const mails = new AttemptLimit(service.clock, settings.confirmationMails);

  api.get<LinkRequest>('/auth/email/verify', async ({ query }, reply) =>
    sendPage(reply, confirmEmail(service, query.token ?? '')),
  );

  api.get<LinkRequest>('/auth/email/change/confirm', async ({ query }, reply) =>
    sendPage(reply, changeEmail(service, query.token ?? '')),
  );

  api.post('/auth/email/verification/resend', async (request) => {
    const account = authenticate(service, request);
    if (!account.email)
      throw new ApiError(400, 'NOTHING_TO_VERIFY', 'Primeiro, cadastre um e-mail na sua conta.');
    if (account.emailVerified) throw new ApiError(400, 'NOTHING_TO_VERIFY', 'Seu e-mail já está confirmado.');
    const now = service.clock.now();
    const waitMs = (resentAt.get(account.id) ?? -Infinity) + settings.emailLinkCooldownMs - now;
    if (waitMs > 0)
      throw new ApiError(429, 'EMAIL_RESEND_COOLDOWN', 'Aguarde para reenviar o e-mail de confirmação.', {
        retryAfterSec: Math.ceil(waitMs / 1000),
      });
    resentAt.set(account.id, now);
    // It may be the address of somebody who never heard of us.
    if (mails.take(account.email)) service.links.sendConfirmation(account);
    return { retryAfterSec: settings.emailLinkCooldownMs / 1000 };
  });
}
