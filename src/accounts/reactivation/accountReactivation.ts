import { StackActions, type NavigationProp } from '@react-navigation/native';
import type { RouteParams } from '../../navigation/routes';
import { api } from '../../services/api';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import {
  closedAccountErrorLine,
  parseAccountClosedError,
  smsReactivationPhone,
  type AccountClosedPayload,
} from './closedAccount';

type Navigation = Pick<NavigationProp<RouteParams>, 'dispatch'>;

/** It opens the account, so it lives in memory only and never in a route's parameters. */
let requestToken: string | null = null;

export const getReactivationRequestTokenSession = (): string | null => requestToken;

export function setReactivationRequestTokenSession(token: string): void {
  requestToken = token;
}

export function clearReactivationRequestTokenSession(): void {
  requestToken = null;
}

export async function requestAccountReactivationByEmail(token = requestToken): Promise<void> {
  if (!token) throw new Error('Sessão de reativação expirada.');
  await api.post('/auth/account/reactivate/email/request', { reactivationRequestToken: token });
}

export function openAccountReactivationCodeScreen(
  navigation: Navigation,
  { reactivationRequestToken, maskedEmail }: AccountClosedPayload,
  { codeAlreadySent = false }: { codeAlreadySent?: boolean } = {},
): void {
  if (!reactivationRequestToken) return;
  setReactivationRequestTokenSession(reactivationRequestToken);
  navigation.dispatch(StackActions.push('AccountReactivationCode', { maskedEmail, codeAlreadySent }));
}

/** Sends a closed account with a phone on to its reactivation by SMS. Rejects when the code could not be sent. */
export async function handleAccountClosedAuthError(
  error: unknown,
  navigation: Navigation,
): Promise<{ handled: boolean; payload: AccountClosedPayload | null }> {
  const payload = parseAccountClosedError(error);
  const phone = payload && smsReactivationPhone(payload);
  if (!phone) return { handled: false, payload };
  await api.post('/auth/otp/send', { phone });
  // Pushed: the screen of another code may be the one that asks.
  navigation.dispatch(StackActions.push('OTPVerification', { phone, accountReactivation: true }));
  return { handled: true, payload };
}

export interface RefusedEntry {
  /** Empty when the reactivation has opened, or when the panel for `closedAccount` says it all. */
  error: string;
  closedAccount: AccountClosedPayload | null;
}

/** What a form shows after a refused way in, once a closed account has been led on where that is possible. */
export async function explainRefusedEntry(
  failure: unknown,
  navigation: Navigation,
  describe: (failure: unknown) => string,
): Promise<RefusedEntry> {
  try {
    const { handled, payload } = await handleAccountClosedAuthError(failure, navigation);
    if (handled) return { error: '', closedAccount: null };
    const error = payload ? closedAccountErrorLine(payload) : describe(failure);
    return { error, closedAccount: payload };
  } catch (sendFailure) {
    const error = getApiErrorMessage(sendFailure, 'Não foi possível enviar o código de reativação.');
    return { error, closedAccount: null };
  }
}
