import type { FastifyInstance } from 'fastify';
import type { AuthSession } from '../../src/store/userRecord';
import { settleCredentials } from '../accounts/credentials';
import type { Entrance } from '../accounts/entrance';
import { refuseWrongPhone } from '../accounts/refuseWrongPhone';
import { sendSignInCode, useSignInCode } from '../accounts/signInCodes';
import type { Service } from '../service';
import { bodyOf, text } from './bodySchema';
import { deviceOf } from './deviceOf';

/** The way in for accounts from the days of phone-only sign-in. */
export function phoneSignInRoutes(api: FastifyInstance, service: Service, entrance: Entrance): void {
  api.post<{ Body: { phone: string } }>(
    '/auth/otp/send',
    { schema: bodyOf({ phone: text(32) }) },
    async (request) => {
      const { phone } = request.body;
      refuseWrongPhone(phone);
      sendSignInCode(service, phone, deviceOf(request));
      return {};
    },
  );

  api.post<{ Body: { phone: string; otp: string } }>(
    '/auth/otp/verify',
    { schema: bodyOf({ phone: text(32), otp: text(12) }) },
    async (request): Promise<AuthSession> => {
      const { phone, otp } = request.body;
      const device = deviceOf(request);
      const account = useSignInCode(service, phone, device, otp, 'sign in');
      settleCredentials(service, account);
      return entrance.letIn(account, device, { phone, isPhoneProven: true });
    },
  );
}
