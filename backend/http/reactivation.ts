import type { FastifyInstance } from 'fastify';
import type { AuthSession } from '../../src/store/userRecord';
import { emailCodeOwner, type Entrance } from '../accounts/entrance';
import { visitor } from '../accounts/senderLimit';
import { guessCode, useSignInCode } from '../accounts/signInCodes';
import type { Service } from '../service';
import { bodyOf, text } from './bodySchema';
import { deviceOf } from './deviceOf';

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
    async (request): Promise<AuthSession> => {
      const { phone = '', otp = '', reactivationToken } = request.body;
      const device = deviceOf(request);
      return entrance.reopen(
        reactivationToken
          ? entrance.usePhoneProof(reactivationToken)
          : useSignInCode(service, phone, device, otp, 'reactivate'),
        device,
      );
    },
  );

  api.post<{ Body: Pick<EmailProof, 'reactivationRequestToken'> }>(
    '/auth/account/reactivate/email/request',
    { schema: bodyOf({ reactivationRequestToken: text(64) }) },
    async (request) => {
      const device = deviceOf(request);
      const account = entrance.findByEmailRequest(request.body.reactivationRequestToken, device);
      const owner = emailCodeOwner(account, device);
      codes.send('signIn', owner, account.email, visitor(device, account));
      return {};
    },
  );

  api.post<{ Body: EmailProof }>(
    '/auth/account/reactivate/email/confirm',
    { schema: bodyOf({ reactivationRequestToken: text(64), code: text(12) }) },
    async (request): Promise<AuthSession> => {
      const { reactivationRequestToken, code } = request.body;
      const device = deviceOf(request);
      const account = entrance.findByEmailRequest(reactivationRequestToken, device);
      const owner = emailCodeOwner(account, device);
      return entrance.reopen(
        guessCode(service, account.email, visitor(device, account), () =>
          codes.use('signIn', owner, code, () => account),
        ),
        device,
      );
    },
  );
}
