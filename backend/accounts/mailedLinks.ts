import type { Clock } from '../clock';
import type { Inbox } from '../inbox';
import { settings } from '../settings';
import type { Account } from './accounts';
import { OneTimeLinks } from './oneTimeLinks';
import type { PasswordHash } from './password';

interface EmailLink {
  playerId: string;
  /** Whoever opens the link reads the mail of this address. */
  email: string;
}

interface SecretLink extends EmailLink {
  /** The account's password when the link was sent: a new one ends all links. */
  password: PasswordHash | null;
}

const secretLinkTo = ({ id: playerId, email, password }: Account): SecretLink => ({
  playerId,
  email,
  password,
});

/** Whether a secret link still stands: since it was sent, neither address nor password have changed. */
export const isStillFor = (account: Account, { email, password }: SecretLink): boolean =>
  account.email === email && account.password === password;

/** The links that the service mails, with the web app's own addresses. */
export class MailedLinks {
  /** Where the web app is reached; known once the service listens. */
  webOrigin = '';
  readonly passwords: OneTimeLinks<SecretLink>;
  readonly confirmations: OneTimeLinks<EmailLink>;
  readonly emailChanges: OneTimeLinks<EmailLink>;
  readonly dataExports: OneTimeLinks<SecretLink>;

  constructor(
    clock: Clock,
    private readonly inbox: Inbox,
  ) {
    this.passwords = new OneTimeLinks(clock);
    this.confirmations = new OneTimeLinks(clock);
    this.emailChanges = new OneTimeLinks(clock);
    this.dataExports = new OneTimeLinks(clock);
  }

  sendPasswordLink(account: Account): void {
    const token = this.passwords.issue(secretLinkTo(account), settings.passwordLinkLifeMs);
    this.inbox.send(
      account.email,
      `Para criar uma nova senha no Pedravox, abra o link em até 1 hora. Se não foi você que pediu, ignore este e-mail. ${this.webOrigin}/nova-senha?token=${token}`,
    );
  }

  sendConfirmation({ id: playerId, email }: Account): void {
    const token = this.confirmations.issue({ playerId, email }, settings.emailLinkLifeMs);
    this.inbox.send(
      email,
      `Falta pouco! Confirme seu e-mail no Pedravox em até 24 horas. Se não foi você que cadastrou este endereço, ignore este e-mail. ${this.webOrigin}/confirmar-email?token=${token}`,
    );
  }

  sendEmailChange({ id: playerId }: Account, email: string): void {
    const token = this.emailChanges.issue({ playerId, email }, settings.emailLinkLifeMs);
    const address = `${this.webOrigin}/confirmar-email?token=${token}&flow=change`;
    this.inbox.send(
      email,
      `Para usar este e-mail na sua conta do Pedravox, abra o link em até 24 horas. Se não foi você que pediu a troca, ignore este e-mail. ${address}`,
    );
  }

  sendDataExport(account: Account): void {
    const token = this.dataExports.issue(secretLinkTo(account), settings.emailLinkLifeMs);
    const address = `${this.webOrigin}/api/v1/auth/data-export?token=${token}`;
    this.inbox.send(
      account.email,
      `A cópia dos seus dados no Pedravox está pronta. Baixe em até 24 horas. Se não foi você que pediu, troque sua senha. ${address}`,
    );
  }
}
