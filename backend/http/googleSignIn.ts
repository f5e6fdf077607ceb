import type { FastifyInstance } from 'fastify';
import type { AuthSession } from '../../src/store/userRecord';
import type { Account } from '../accounts/accounts';
import { settleCredentials } from '../accounts/credentials';
import type { Entrance } from '../accounts/entrance';
import { normalizeNickname, refuseNickname } from '../accounts/nicknames';
import { PendingAccounts } from '../accounts/pendingAccounts';
import { refuseKnownPlayer } from '../accounts/refuseKnownPlayer';
import { refuseWrongPhone } from '../accounts/refuseWrongPhone';
import { visitor } from '../accounts/senderLimit';
import { guessCode } from '../accounts/signInCodes';
import { refuseWrongReferral, refuseWrongState } from '../accounts/signUpFields';
import type { Service } from '../service';
import { settings } from '../settings';
import { bodyOf, text } from './bodySchema';
import { checkCaptcha } from './captcha';
import { deviceOf } from './deviceOf';
import { ApiError } from './errors';
import { GoogleTokens, type GoogleProfile } from './googleTokens';

interface Newcomer extends GoogleProfile {
  requiresPhone: boolean;
}

interface NextStep {
  requiresPhone?: true;
  requiresProfile?: true;
  pendingToken: string;
  profile: { name: string };
}

interface Completion {
  pendingToken: string;
  phone?: string;
  otp?: string;
  nickname?: string;
  state_uf?: string;
  referralCode?: string;
  turnstileToken?: string;
}

const COMPLETION = bodyOf(
  { pendingToken: text(64) },
  {
    phone: text(32),
    otp: text(12),
    nickname: text(64),
    state_uf: text(2),
    referralCode: text(32),
    turnstileToken: text(4096),
  },
);

export function googleSignInRoutes(api: FastifyInstance, service: Service, entrance: Entrance): void {
  const { accounts, clock, codes } = service;
  const tokens = new GoogleTokens(clock);
  const newcomers = new PendingAccounts<Newcomer>(service);

  function findAccount({ googleId, email }: GoogleProfile): Account | undefined {
    const linked = accounts.all().find((account) => account.googleId === googleId);
    if (linked) return linked;
    const account = accounts.findByEmail(email);
    if (!account) return undefined;
    // Whoever signed up with this address has not shown that it is theirs, and still knows the password.
    if (!account.emailVerified)
      throw new ApiError(
        409,
        'EMAIL_ALREADY_REGISTERED',
        'Já existe uma conta com este e-mail. Entre com a senha e confirme o e-mail para usar o Google.',
      );
    accounts.change(account.id, { googleId });
    settleCredentials(service, account);
    return account;
  }

  /** Bound to the phone as well: a code proves only the number that it went to. */
  const codeOwner = (pendingToken: string, phone: string) => `${pendingToken} ${phone}`;

  async function complete(body: Completion, device: string): Promise<AuthSession> {
    const { pendingToken, phone = '', otp = '', nickname, state_uf: stateUf = '' } = body;
    const account = await newcomers.create(pendingToken, `${phone} ${otp}`, async (newcomer) => {
      const { requiresPhone, ...profile } = newcomer;
      if (stateUf) refuseWrongState(stateUf);
      refuseWrongReferral(body.referralCode);
      await checkCaptcha(body.turnstileToken);
      if (nickname !== undefined) refuseNickname(service, nickname);
      const create = (provenPhone: string): Promise<Account> => {
        refuseKnownPlayer(service, entrance, { email: profile.email, phone: provenPhone });
        return accounts.add({
          ...profile,
          nickname: normalizeNickname(nickname ?? ''),
          phone: provenPhone,
          phoneVerified: requiresPhone,
          stateUf,
          // Google does not tell it: the player completes the profile.
          dateOfBirth: '',
          profileComplete: false,
          invitedBy: accounts.findInviter(body.referralCode),
        });
      };
      return requiresPhone
        ? guessCode(service, phone, visitor(device), () =>
            codes.use('signUp', codeOwner(pendingToken, phone), otp, () => create(phone)),
          )
        : create('');
    });
    return entrance.letIn(account, device);
  }

  api.post<{ Body: { idToken: string } }>(
    '/auth/google',
    { schema: bodyOf({ idToken: text(8192) }) },
    async (request): Promise<AuthSession | NextStep> => {
      const profile = await tokens.read(request.body.idToken);
      const account = findAccount(profile);
      if (account) return entrance.letIn(account, deviceOf(request));
      const requiresPhone = !settings.progressivePhoneVerification;
      return {
        ...(requiresPhone ? { requiresPhone } : { requiresProfile: true }),
        pendingToken: newcomers.add({ ...profile, requiresPhone }),
        profile: { name: profile.name },
      };
    },
  );

  api.post<{ Body: { pendingToken: string; phone: string } }>(
    '/auth/oauth/phone/otp',
    { schema: bodyOf({ pendingToken: text(64), phone: text(32), provider: { enum: ['google', 'apple'] } }) },
    async (request) => {
      const { pendingToken, phone } = request.body;
      refuseWrongPhone(phone);
      newcomers.find(pendingToken);
      const owner = accounts.findByPhone(phone);
      // That one is closed is said to its owner alone, once the code was right.
      if (owner && owner.status !== 'CLOSED')
        throw new ApiError(
          409,
          'PHONE_ALREADY_REGISTERED',
          'Este telefone já está cadastrado. Entre com sua conta ou use outro número.',
        );
      codes.send('signUp', codeOwner(pendingToken, phone), phone, visitor(deviceOf(request)));
      return {};
    },
  );

  for (const path of ['/auth/google/complete', '/auth/apple/complete'])
    api.post<{ Body: Completion }>(path, { schema: COMPLETION }, async (request) =>
      complete(request.body, deviceOf(request)),
    );
}
