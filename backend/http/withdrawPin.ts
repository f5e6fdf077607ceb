import type { FastifyInstance } from 'fastify';
import type { Account } from '../accounts/accounts';
import { AttemptLimit } from '../accounts/attemptLimit';
import { codeOwner } from '../accounts/codeOwner';
import { maskedEmail, maskedPhone } from '../accounts/masked';
import { refuseWeakPin } from '../accounts/refuseWeakPin';
import { warnOwner } from '../accounts/warnOwner';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { ApiError } from './errors';

type Channel = 'sms' | 'email';

interface Request {
  channel: Channel;
  currentOtp?: string;
  password?: string;
}

interface NewPin {
  otp: string;
  pin: string;
  confirmPin: string;
}

const UNCONFIRMED: Record<Channel, string> = {
  sms: 'Sua conta não tem telefone confirmado. Peça o código por e-mail.',
  email: 'Sua conta não tem e-mail confirmado. Peça o código por SMS.',
};

/** Where the second code goes, and how the player is told. */
function destination({ phone, phoneVerified, email, emailVerified }: Account, channel: Channel) {
  if (channel === 'sms' && phoneVerified) return { to: phone, destinationHint: maskedPhone(phone) };
  if (channel === 'email' && emailVerified && email)
    return { to: email, destinationHint: maskedEmail(email) };
  throw new ApiError(400, 'DESTINATION_REQUIRED', UNCONFIRMED[channel]);
}

/**
 * A forgotten PIN is replaced by whoever holds the account's phone. The password alone is not enough: a code goes out
 * as well.
 */
export function withdrawPinRoutes(api: FastifyInstance, service: Service): void {
  const { accounts, clock, codes } = service;
  const passwordTries = new AttemptLimit(clock, settings.pinAttempts);

  async function checkPassword(account: Account, password: string): Promise<void> {
    if (!passwordTries.take(account.id))
      throw new ApiError(
        429,
        'PASSWORD_RATE_LIMIT',
        'Muitas tentativas com a senha. Aguarde alguns minutos e tente de novo.',
      );
    if (!(await accounts.secretIs(account, 'password', password)))
      throw new ApiError(400, 'PASSWORD_WRONG', 'Senha da conta incorreta. Confira e digite de novo.');
    passwordTries.clear(account.id);
  }

  api.post<{ Body: Request }>(
    '/wallet/pin/reset/request',
    {
      schema: bodyOf({ channel: { enum: ['sms', 'email'] } }, { currentOtp: text(12), password: text(256) }),
    },
    async (request) => {
      const account = authenticate(service, request);
      const { channel, currentOtp, password } = request.body;
      if (!account.withdrawPin)
        throw new ApiError(
          400,
          'PIN_REQUIRED',
          'Você ainda não tem um PIN de saque. Crie o seu na Carteira.',
        );
      if (currentOtp !== undefined)
        return codes.use(
          'identity',
          codeOwner(account, account.phone),
          currentOtp,
          () => ({ resetToken: codes.issue('pinReset', account.id) }),
          { content: 'new PIN' },
        );
      if (password === undefined)
        throw new ApiError(
          400,
          'PROOF_REQUIRED',
          'Confirme que é você com o código do telefone atual ou com a senha da conta.',
        );
      await checkPassword(account, password);
      const { to, destinationHint } = destination(account, channel);
      codes.send('pinReset', account.id, to, { id: account.id, isOwner: true });
      return { destinationHint };
    },
  );

  api.post<{ Body: NewPin }>(
    '/wallet/pin/reset/confirm',
    { schema: bodyOf({ otp: text(12), pin: text(12), confirmPin: { type: 'string', maxLength: 12 } }) },
    async (request) => {
      const account = authenticate(service, request);
      const { otp, pin, confirmPin } = request.body;
      refuseWeakPin(pin, confirmPin);
      const setPin = async () => {
        // Before the PIN is there, or a withdrawal could slip in between.
        accounts.change(account.id, { withdrawBlockedUntil: clock.now() + settings.pinResetBlockMs });
        await accounts.setSecret(account, 'withdrawPin', pin);
        warnOwner(service, account, 'pin');
        return { message: 'PIN atualizado. Para sua segurança, os saques voltam em 24 horas.' };
      };
      return codes.use('pinReset', account.id, otp, setPin, { content: pin });
    },
  );
}
