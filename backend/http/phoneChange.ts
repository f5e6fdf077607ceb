import type { FastifyInstance } from 'fastify';
import type { Account } from '../accounts/accounts';
import { proveByPin } from '../accounts/checkWithdrawPin';
import { codeOwner } from '../accounts/codeOwner';
import { refusePhoneOf } from '../accounts/refusePhoneOf';
import { sendPhoneCode } from '../accounts/sendPhoneCode';
import { warnOwner } from '../accounts/warnOwner';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { ApiError } from './errors';

interface Start {
  newPhone: string;
  pin?: string;
  currentOtp?: string;
  emailOtp?: string;
}

const hasVerifiedEmail = ({ email, emailVerified }: Account) => email !== '' && emailVerified;

export function phoneChangeRoutes(api: FastifyInstance, service: Service): void {
  const { accounts, codes } = service;
  /** By player id: the number of the last start. */
  const newPhones = new Map<string, string>();

  function proveByCode(account: Account, { currentOtp, emailOtp }: Start): void {
    if (!account.phoneVerified && !hasVerifiedEmail(account))
      throw new ApiError(
        400,
        'SUPPORT_REQUIRED',
        'Para cadastrar um telefone, entre em contato com o suporte.',
      );
    const [code, place, name] = account.phoneVerified
      ? [currentOtp, account.phone, 'telefone atual']
      : [emailOtp, account.email, 'e-mail da conta'];
    if (!code) throw new ApiError(400, 'PROOF_REQUIRED', `Digite o código que enviamos ao ${name}.`);
    // The number may be corrected, and its own code asked for again: the app sends this one each time.
    codes.use('identity', codeOwner(account, place), code, () => undefined, {
      content: 'phone change',
      repeatableMs: settings.codeLifeMs,
    });
  }

  api.post('/auth/phone/change/request-current-otp', async (request) => {
    sendPhoneCode(service, authenticate(service, request), 'identity');
    return {};
  });

  api.post('/auth/phone/change/request-email-otp', async (request) => {
    const account = authenticate(service, request);
    if (!hasVerifiedEmail(account))
      throw new ApiError(400, 'EMAIL_NOT_VERIFIED', 'Primeiro, confirme o e-mail da sua conta.');
    codes.send('identity', codeOwner(account, account.email), account.email, {
      id: account.id,
      isOwner: true,
    });
    return {};
  });

  api.post<{ Body: Start }>(
    '/auth/phone/change/start',
    { schema: bodyOf({ newPhone: text(32) }, { pin: text(12), currentOtp: text(12), emailOtp: text(12) }) },
    async (request) => {
      const account = authenticate(service, request);
      const { newPhone, pin } = request.body;
      refusePhoneOf(service, account, newPhone);
      if (account.withdrawPin) await proveByPin(service, account, pin);
      else proveByCode(account, request.body);
      codes.send('newPhone', codeOwner(account, newPhone), newPhone, { id: account.id, isOwner: false });
      newPhones.set(account.id, newPhone);
      return {};
    },
  );

  api.post<{ Body: { otp: string } }>(
    '/auth/phone/change/confirm',
    { schema: bodyOf({ otp: text(12) }) },
    async (request) => {
      const account = authenticate(service, request);
      const phone = newPhones.get(account.id);
      if (!phone) throw new ApiError(400, 'CODE_EXPIRED', 'Primeiro, peça um código para o novo telefone.');
      return codes.use('newPhone', codeOwner(account, phone), request.body.otp, () => {
        refusePhoneOf(service, account, phone);
        warnOwner(service, account, 'phone');
        accounts.change(account.id, { phone, phoneVerified: true });
        return {};
      });
    },
  );
}
