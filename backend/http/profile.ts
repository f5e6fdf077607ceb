import type { FastifyInstance } from 'fastify';
import type { UserRecord } from '../../src/store/userRecord';
import type { Account } from '../accounts/accounts';
import { proveByPin } from '../accounts/checkWithdrawPin';
import { normalizeEmail } from '../../src/utils/emailRules';
import { profileChanges, type ProfileFields } from '../accounts/profileChanges';
import { takeNewEmail } from '../accounts/takeNewEmail';
import { userRecord } from '../accounts/userRecord';
import type { Service } from '../service';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';

interface ProfileBody extends ProfileFields {
  email?: string;
  pin?: string;
  currentOtp?: string;
}

interface ProfileReply extends UserRecord {
  message?: string;
  profile_warnings?: { message: string }[];
}

const FIELDS = {
  name: text(120),
  nickname: text(64),
  email: text(254),
  date_of_birth: text(32),
  cpf: text(14),
  state_uf: text(2),
  pin: text(12),
  currentOtp: text(12),
};

const LIST = new Intl.ListFormat('pt-BR');

/** The form that completes a profile has no state, so older accounts may do without. */
function missingFields({ name, nickname, email, dateOfBirth }: Account): string[] {
  const needed = [
    ['nome', name],
    ['apelido', nickname],
    ['e-mail', email],
    ['data de nascimento', dateOfBirth],
  ];
  return needed.filter(([, value]) => !value).map(([label]) => label);
}

/** The forced new nickname, the rest of a profile and the change of the e-mail all come this way. */
export function profileRoutes(api: FastifyInstance, service: Service): void {
  const { accounts } = service;

  api.put<{ Body: ProfileBody }>(
    '/auth/profile',
    { schema: bodyOf({}, FIELDS) },
    async (request): Promise<ProfileReply> => {
      const account = authenticate(service, request);
      const { email: sentEmail, pin, currentOtp: phoneCode, ...fields } = request.body;
      const email = normalizeEmail(sentEmail ?? account.email);
      const isNewEmail = email !== normalizeEmail(account.email);

      // The only wait comes first: what is checked after it still holds when it is written.
      const isPinRight = isNewEmail && account.withdrawPin !== null && pin !== undefined;
      if (isPinRight) await proveByPin(service, account, pin);
      const changes = profileChanges(service, account, fields);
      // The last that can refuse, and it uses up a code.
      if (isNewEmail) takeNewEmail(service, account, email, { isPinRight, phoneCode });
      accounts.change(account.id, changes);

      const missing = missingFields(account);
      if (missing.length === 0) accounts.change(account.id, { profileComplete: true });
      return {
        ...userRecord(service, account),
        ...(sentEmail && !isNewEmail && { message: 'Este já é o e-mail da sua conta.' }),
        ...(missing.length > 0 && {
          profile_warnings: [{ message: `Ainda falta no seu cadastro: ${LIST.format(missing)}.` }],
        }),
      };
    },
  );
}
