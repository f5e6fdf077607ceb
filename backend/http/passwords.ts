/*
 * Handles each way to a new password: asking for a link by address or from a signed-in account,
 * redeeming the link, and adding e-mail and password to an account that lacks them. The requests
 * for links share one limit, and both routes that store a password do it through setPassword.
 * Redeeming must keep its order: check the password, spend the link, store the password, end the
 * sessions.
 */
import type { FastifyInstance } from 'fastify';
import type { AuthSession } from '../../src/store/userRecord';
import type { Account } from '../accounts/accounts';
import { lacksCredentials, settleCredentials } from '../accounts/credentials';
import { normalizeEmail } from '../../src/utils/emailRules';
import type { Entrance } from '../accounts/entrance';
import { isStillFor } from '../accounts/mailedLinks';
import { SenderLimit, visitor, type Sender } from '../accounts/senderLimit';
import { refuseShortPassword } from '../accounts/signUpFields';
import { warnOwner } from '../accounts/warnOwner';
import { refuseUnfitEmail } from '../accounts/takeNewEmail';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { deviceOf } from './deviceOf';
import { ApiError } from './errors';

const PASSWORD = text(256);

/** New passwords: by a mailed link, and for accounts that never had one. */
export function passwordRoutes(api: FastifyInstance, service: Service, entrance: Entrance): void {
  const { accounts, clock, links, sessions } = service;
  // Used by both routes that mail a link, so that changing from one to the other gains no extra
  // requests.
  const recoveries = new SenderLimit(clock, settings.recoveryAttempts);

  /** Whether or not an account has the address: nobody learns which ones do. */
  function countRecovery(email: string, sender: Sender): void {
    // Asking take is also what counts the request, so this must run once for each request and
    // before a link goes out.
    if (!recoveries.take(email, sender))
      throw new ApiError(
        429,
        'AUTH_PASSWORD_RECOVERY_RATE_LIMIT',
        'Foram muitos pedidos para este e-mail. Aguarde 15 minutos e tente de novo.',
      );
  }

  async function setPassword(account: Account, password: string): Promise<void> {
    // Credentials are settled only after the password is stored. If storing fails, the account is
    // not marked as complete.
    await accounts.setSecret(account, 'password', password);
    settleCredentials(service, account);
  }

  api.post<{ Body: { email: string } }>(
    '/auth/forgot-password',
    { schema: bodyOf({ email: text(254) }) },
    async (request) => {
      const email = normalizeEmail(request.body.email);
      const account = accounts.findByEmail(email);
      // Counted whether or not an account was found, and before the two cases part. An unknown
      // address thus meets the same limit and gets the same empty reply.
      countRecovery(email, visitor(deviceOf(request), account));
      if (account) links.sendPasswordLink(account);
      return {};
    },
  );

  api.post('/auth/password-link', async (request) => {
    const account = authenticate(service, request);
    if (!account.email)
      throw new ApiError(400, 'EMAIL_REQUIRED', 'Primeiro, cadastre um e-mail na sua conta.');
    // The token has shown who is asking, so the request counts as the owner's and no device is
    // needed.
    countRecovery(normalizeEmail(account.email), { id: account.id, isOwner: true });
    links.sendPasswordLink(account);
    return {};
  });

  api.post<{ Body: { token?: string; password: string } }>(
    '/auth/reset-password',
    { schema: bodyOf({ password: PASSWORD }, { token: { type: 'string' } }) },
    async (request) => {
      const { token = '', password } = request.body;
      // Has to come before the link is used, because that spends it. A password that is too short
      // then costs the player nothing but another try.
      refuseShortPassword(password);
      const link = links.passwords.use(token);
      if (link === 'used')
        throw new ApiError(
          400,
          'LINK_ALREADY_USED',
          'Este link já foi usado. Entre com a nova senha ou peça outro link.',
        );
      const account = link === 'expired' ? undefined : accounts.find(link.playerId);
      // A link that is still fresh can fail here too: the account may be gone, or may have changed
      // its address since the mail was sent.
      if (link === 'expired' || !account || !isStillFor(account, link))
        throw new ApiError(400, 'LINK_EXPIRED', 'Este link expirou. Peça outro.');
      warnOwner(service, account, 'password');
      await setPassword(account, password);
      // Comes after the password is stored. A login with the former password can succeed while
      // that is going on, and its session has to end as well.
      sessions.revokeAll(account.id);
      // The device that redeemed the link is known to the account from now on, so strangers'
      // failed guesses do not keep it out.
      entrance.remember(account, deviceOf(request));
      return {};
    },
  );

  api.post<{ Body: { email: string; password: string } }>(
    '/auth/legacy-phone/credentials',
    { schema: bodyOf({ email: text(254), password: PASSWORD }) },
    async (request): Promise<AuthSession> => {
      const account = authenticate(service, request);
      const { password } = request.body;
      const device = deviceOf(request);
      const email = normalizeEmail(request.body.email);
      refuseShortPassword(password);
      // An account that has an address may add a password to it but not change the address here.
      // Both sides are normalized, so capitals make no difference.
      if (account.email && email !== normalizeEmail(account.email))
        throw new ApiError(400, 'EMAIL_INVALID', 'Use o e-mail que já está na sua conta.');

      // The reply to the first setup may have been lost. Nobody changes a password this way.
      if (!account.credentialsRequired && !lacksCredentials(account))
        return entrance.letIn(await entrance.checkPassword(email, password, device), device);

      // The address is checked before the account is changed, so a taken one leaves no trace. It
      // starts out unconfirmed, and the confirmation mail goes out once it is in place.
      if (!account.email) {
        refuseUnfitEmail(service, email);
        accounts.change(account.id, { email, emailVerified: false });
        links.sendConfirmation(account);
      }
      warnOwner(service, account, 'firstPassword');
      await setPassword(account, password);
      // No sessions are revoked here, unlike after a reset: the one that made the request goes on
      // beside the one in this reply.
      return {
        ...entrance.letIn(account, device),
        message: 'Pronto! Da próxima vez, entre com e-mail e senha.',
      };
    },
  );
}
