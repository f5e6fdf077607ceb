import type { FastifyInstance } from 'fastify';
import type { AuthSession } from '../../src/store/userRecord';
import type { Account } from '../accounts/accounts';
import { AttemptLimit } from '../accounts/attemptLimit';
import type { Entrance } from '../accounts/entrance';
import { maskedPhone } from '../accounts/masked';
import { nicknameAvailability, refuseNickname } from '../accounts/nicknames';
import { hashPassword, type PasswordHash } from '../accounts/password';
import { PendingAccounts } from '../accounts/pendingAccounts';
import { refuseKnownPlayer } from '../accounts/refuseKnownPlayer';
import { SenderLimit, visitor, type Sender } from '../accounts/senderLimit';
import { guessCode } from '../accounts/signInCodes';
import { signUpFields, type SignUpBody } from '../accounts/signUpFields';
import type { Service } from '../service';
import { settings } from '../settings';
import { bodyOf, text } from './bodySchema';
import { checkCaptcha, isCaptchaOn } from './captcha';
import { deviceOf } from './deviceOf';
import { ApiError } from './errors';
import { idempotencyKeyOf } from './idempotencyKeyOf';
import { RegisterRequests } from './registerRequests';

interface WaitingForCode {
  phone: string;
  phoneMasked: string;
  pendingToken: string;
}

type Newcomer = ReturnType<typeof signUpFields> & { password: PasswordHash; invitedBy: string | null };

interface RegisterBody extends SignUpBody {
  turnstileToken?: string;
}

const REGISTER_BODY = bodyOf(
  {
    name: text(120),
    nickname: text(64),
    email: text(254),
    password: text(256),
    date_of_birth: text(32),
    state_uf: text(2),
  },
  { phone: text(32), cpf: text(14), referralCode: text(32), turnstileToken: text(4096) },
);

/** The form, what it asks while it is filled in, and the code that completes it. */
export function signUpRoutes(api: FastifyInstance, service: Service, entrance: Entrance): void {
  const { accounts, clock, codes, links } = service;
  const attempts = new SenderLimit(clock, settings.registerAttempts);
  const deviceAttempts = new AttemptLimit(clock, settings.registerAttempts);
  const requests = new RegisterRequests<AuthSession | WaitingForCode>(clock);
  const newcomers = new PendingAccounts<Newcomer>(service);

  function refuseTaken(newcomer: Newcomer): void {
    refuseKnownPlayer(service, entrance, newcomer);
    refuseNickname(service, newcomer.nickname);
  }

  async function create(newcomer: Newcomer): Promise<Account> {
    refuseTaken(newcomer);
    const account = await accounts.add({
      ...newcomer,
      emailVerified: false,
      phoneVerified: newcomer.phone !== '',
    });
    links.sendConfirmation(account);
    return account;
  }

  async function register(
    body: SignUpBody,
    sender: Sender,
    turnstileToken?: string,
  ): Promise<AuthSession | WaitingForCode> {
    const withPhone = !settings.progressivePhoneVerification;
    const fields = signUpFields(body, clock.now(), withPhone);
    if (!attempts.take(fields.email, sender) || !deviceAttempts.take(sender.id))
      throw new ApiError(
        429,
        'AUTH_REGISTER_RATE_LIMIT',
        'Muitas tentativas de cadastro. Aguarde 15 minutos e tente novamente.',
      );
    await checkCaptcha(turnstileToken);
    const invitedBy = accounts.findInviter(body.referralCode);
    const newcomer = { ...fields, invitedBy, password: await hashPassword(body.password) };
    if (!withPhone) return entrance.letIn(await create(newcomer), sender.id);

    refuseTaken(newcomer);
    const { phone } = newcomer;
    const pendingToken = newcomers.add(newcomer);
    codes.send('signUp', pendingToken, phone, sender);
    return { phone, phoneMasked: maskedPhone(phone), pendingToken };
  }

  api.get('/auth/features', async () => ({
    progressivePhoneVerification: settings.progressivePhoneVerification,
    turnstileEnabled: isCaptchaOn(),
    turnstileSiteKey: settings.captcha.siteKey,
  }));

  api.get<{ Querystring: { q?: string } }>('/auth/nickname/available', async ({ query }) =>
    nicknameAvailability(service, query.q ?? ''),
  );

  api.post<{ Body: RegisterBody }>('/auth/register', { schema: REGISTER_BODY }, async (request) => {
    const key = idempotencyKeyOf(request);
    // The captcha's token changes with every try.
    const { turnstileToken, ...content } = request.body;
    const sender = visitor(deviceOf(request));
    return requests.run(key, content, () => register(content, sender, turnstileToken));
  });

  api.post<{ Body: { pendingToken: string; otp: string } }>(
    '/auth/register/complete',
    { schema: bodyOf({ pendingToken: text(64), otp: text(12) }) },
    async (request) => {
      const { pendingToken, otp } = request.body;
      const device = deviceOf(request);
      const account = await newcomers.create(pendingToken, otp, async (newcomer) =>
        guessCode(service, newcomer.phone, visitor(device), () =>
          codes.use('signUp', pendingToken, otp, () => create(newcomer)),
        ),
      );
      return entrance.letIn(account, device);
    },
  );

  api.post<{ Body: { pendingToken: string } }>(
    '/auth/register/resend',
    { schema: bodyOf({ pendingToken: text(64) }) },
    async (request) => {
      const { pendingToken } = request.body;
      codes.send('signUp', pendingToken, newcomers.find(pendingToken).phone, visitor(deviceOf(request)));
      return {};
    },
  );
}
