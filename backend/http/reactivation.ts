import type { FastifyInstance } from 'fastify';
import type { AuthSession } from '../../src/store/userRecord';
import { codeOwner } from '../accounts/codeOwner';
import type { Entrance } from '../accounts/entrance';
import { useSignInCode } from '../accounts/signInCodes';
import type { Service } from '../service';
import { bodyOf, text } from './bodySchema';

interface PhoneProof {
  phone?: string;
  otp?: string;
  reactivationToken?: string;
}

interface EmailProof {
  reactivationRequestToken: string;
  code: string;
}

/** The ways back into a closed account. */
export function reactivationRoutes(api: FastifyInstance, service: Service, entrance: Entrance): void {
  const { codes } = service;

  api.post<{ Body: PhoneProof }>(
    '/auth/account/reactivate',
    { schema: bodyOf({}, { phone: text(32), otp: text(12), reactivationToken: text(64) }) },
    async ({ body: { phone = '', otp = '', reactivationToken } }): Promise<AuthSession> =>
      entrance.reopen(
        reactivationToken
          ? entrance.usePhoneProof(reactivationToken)
          : useSignInCode(service, phone, otp, 'reactivate'),
      ),
  );

  api.post<{ Body: Pick<EmailProof, 'reactivationRequestToken'> }>(
    '/auth/account/reactivate/email/request',
    { schema: bodyOf({ reactivationRequestToken: text(64) }) },
    async ({ body }) => {
      const account = entrance.findByEmailRequest(body.reactivationRequestToken);
      codes.send('signIn', codeOwner(account, account.email), account.email);
      return {};
    },
  );

  api.post<{ Body: EmailProof }>(
    '/auth/account/reactivate/email/confirm',
    { schema: bodyOf({ reactivationRequestToken: text(64), code: text(12) }) },
    async ({ body }): Promise<AuthSession> => {
      const account = entrance.findByEmailRequest(body.reactivationRequestToken);
      return entrance.reopen(
        codes.use('signIn', codeOwner(account, account.email), body.code, () => account),
      );
    },
  );
}
