import type { FastifyInstance } from 'fastify';
import { codeOwner } from '../accounts/codeOwner';
import { refuseIdentityChange } from '../accounts/profileChanges';
import { refuseKnownCpf } from '../accounts/refuseKnownPlayer';
import { refuseWrongCpf } from '../accounts/signUpFields';
import { refusePhoneOf } from '../accounts/refusePhoneOf';
import { checkDocuments } from '../identity/documents';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { checkCaptcha } from './captcha';
import { ApiError } from './errors';
import { readForm, type FormSender } from './forms';
import { PARTNER_PATH } from '../inboxPage/partnerPage';

/** Room for what stands between the photos. */
const FORM_BYTES = settings.largestDocumentsBytes + settings.largestMessageBytes;

function cpfAndPhoneRoutes(api: FastifyInstance, service: Service): void {
  const { accounts, codes } = service;

  api.post<{ Body: { cpf: string } }>(
    '/auth/cpf/verify',
    { schema: bodyOf({ cpf: text(14) }) },
    async (request) => {
      const account = authenticate(service, request);
      const { cpf } = request.body;
      if (account.cpfVerified && account.cpf === cpf) return {};
      if (account.cpf && account.cpf !== cpf) refuseIdentityChange(account);
      refuseWrongCpf(cpf);
      refuseKnownCpf(service, cpf, account.id);
      // Documents that were approved without a number say nothing of this one, wherever it was typed first.
      if (account.kycStatus === 'APPROVED') service.identity.reviewAgain(account.id, { cpf });
      else accounts.change(account.id, { cpf, cpfVerified: true });
      return {};
    },
  );

  const refuseVerified = (isVerified: boolean) => {
    if (isVerified)
      throw new ApiError(
        409,
        'PHONE_VERIFIED',
        'Seu telefone já está verificado. Para trocar, abra Conta e segurança.',
      );
  };

  api.post<{ Body: { phone: string; turnstileToken?: string } }>(
    '/auth/phone/verify/start',
    { schema: bodyOf({ phone: text(32) }, { turnstileToken: text(4096) }) },
    async (request) => {
      const account = authenticate(service, request);
      const { phone, turnstileToken } = request.body;
      refuseVerified(account.phoneVerified);
      refusePhoneOf(service, account, phone);
      await checkCaptcha(turnstileToken);
      codes.send('newPhone', codeOwner(account, phone), phone, { id: account.id, isOwner: false });
      return {};
    },
  );

  api.post<{ Body: { phone: string; otp: string } }>(
    '/auth/phone/verify/confirm',
    { schema: bodyOf({ phone: text(32), otp: text(12) }) },
    async (request) => {
      const account = authenticate(service, request);
      const { phone, otp } = request.body;
      return codes.use('newPhone', codeOwner(account, phone), otp, () => {
        refuseVerified(account.phoneVerified);
        refusePhoneOf(service, account, phone);
        accounts.change(account.id, { phone, phoneVerified: true });
        return {};
      });
    },
  );
}

/** The documents, their review, and the check at the partner. */
export function kycRoutes(api: FastifyInstance, service: Service, senderOf: FormSender): void {
  const { identity, links } = service;
  cpfAndPhoneRoutes(api, service);

  api.get('/kyc/status', async (request) => identity.status(authenticate(service, request)));

  api.post<{ Body: unknown }>(
    '/kyc/documents',
    {
      bodyLimit: FORM_BYTES,
      // Before megabytes are read: whoever may not send any hears it at once.
      onRequest: async (request, reply) => identity.refuseNewDocuments(senderOf(request, reply)),
    },
    async (request) => {
      await checkDocuments(await readForm(request));
      identity.takeDocuments(authenticate(service, request));
      return {};
    },
  );

  // How far players come on the way; nothing here counts it yet.
  api.post('/kyc/funnel', { schema: bodyOf({ event: text(40) }) }, async (request) => {
    authenticate(service, request);
    return {};
  });

  api.post<{ Body: { consent_accepted: boolean; consent_notice_version: string } }>(
    '/kyc/didit/session',
    { schema: bodyOf({ consent_accepted: { const: true }, consent_notice_version: text(32) }) },
    async (request) => {
      const id = identity.startCheck(authenticate(service, request));
      return { session_id: id, url: `${links.webOrigin}${PARTNER_PATH}/${id}` };
    },
  );

  // The partner has told how the check ended before its player is back.
  api.post<{ Params: { id: string } }>('/kyc/didit/session/:id/sync', async (request) => {
    identity.refuseUnknownCheck(authenticate(service, request), request.params.id);
    return {};
  });

  api.post<{ Body: { fullName: string } }>(
    '/kyc/didit/declared-name',
    { schema: bodyOf({ fullName: { type: 'string', maxLength: 120 } }) },
    async (request) => {
      identity.declareName(authenticate(service, request), request.body.fullName);
      return {};
    },
  );
}
