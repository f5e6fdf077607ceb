import { SUPPORT_EMAIL } from '../../src/utils/buildSettings';
import type { Service } from '../service';
import type { Account } from './accounts';

/** What a thief changes first. */
const CHANGES = {
  firstPassword: 'Uma senha foi criada para a sua conta no Pedravox.',
  firstPin: 'Um PIN de saque foi criado para a sua conta no Pedravox.',
  password: 'A senha da sua conta no Pedravox foi trocada.',
  pin: 'O PIN de saque da sua conta no Pedravox foi trocado.',
  email: 'O e-mail da sua conta no Pedravox foi trocado.',
  phone: 'O telefone da sua conta no Pedravox foi trocado.',
} as const;

/** Before the change, for it goes to where the owner could be reached until then. */
export function warnOwner({ inbox }: Service, account: Account, change: keyof typeof CHANGES): void {
  const { phone, phoneVerified, email, emailVerified } = account;
  const text = `${CHANGES[change]} Não foi você? Escreva para ${SUPPORT_EMAIL}.`;
  if (phoneVerified) inbox.send(phone, text);
  if (email && emailVerified) inbox.send(email, text);
}
