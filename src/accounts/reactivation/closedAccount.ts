import { getApiErrorCode } from '../../services/apiErrors';

type ReactivationMethod = 'sms' | 'email';

/** The ways back into a closed account, as far as the server offers any. */
export interface AccountClosedPayload {
  reactivationMethods: ReactivationMethod[];
  phone?: string;
  maskedEmail?: string;
  /** Authorises the way by e-mail. */
  reactivationRequestToken?: string;
}

const ACCOUNT_CLOSED_CODE = 'ACCOUNT_CLOSED';
const OFFER_MESSAGE = 'Esta conta foi encerrada. Deseja reativá-la?';
const ACCOUNT_CLOSED_SUPPORT_MESSAGE =
  'Esta conta foi encerrada. Entre em contato com o suporte se precisar de ajuda.';

const isMethod = (method: unknown): method is ReactivationMethod => method === 'sms' || method === 'email';

const textOf = (value: unknown): string | undefined =>
  typeof value === 'string' && value ? value : undefined;

export function parseAccountClosedError(error: unknown): AccountClosedPayload | null {
  if (getApiErrorCode(error) !== ACCOUNT_CLOSED_CODE) return null;
  const body = (error as { response: { data: Record<string, unknown> } }).response.data;
  const phone = textOf(body.phone);
  const methods = Array.isArray(body.reactivationMethods) ? body.reactivationMethods.filter(isMethod) : [];
  return {
    reactivationMethods: methods.length === 0 && phone ? ['sms'] : methods,
    phone,
    maskedEmail: textOf(body.maskedEmail),
    reactivationRequestToken: textOf(body.reactivationRequestToken),
  };
}

const offers = (payload: AccountClosedPayload | null, method: ReactivationMethod): boolean =>
  payload?.reactivationMethods.includes(method) === true;

/** The phone to which a code can go at once. */
export const smsReactivationPhone = (payload: AccountClosedPayload): string | undefined =>
  offers(payload, 'sms') ? payload.phone : undefined;

export const accountClosedSupportMessage = (payload: AccountClosedPayload | null): string =>
  offers(payload, 'email') ? OFFER_MESSAGE : ACCOUNT_CLOSED_SUPPORT_MESSAGE;

export const hasNoReactivationMethod = (payload: AccountClosedPayload | null): boolean =>
  payload?.reactivationMethods.length === 0;

export const shouldShowEmailReactivationButton = (payload: AccountClosedPayload | null): boolean =>
  Boolean(payload?.reactivationRequestToken) && offers(payload, 'email') && !offers(payload, 'sms');

/** What a form says beside the panel; nothing where the panel says it all. */
export const closedAccountErrorLine = (payload: AccountClosedPayload): string =>
  hasNoReactivationMethod(payload) || shouldShowEmailReactivationButton(payload)
    ? ''
    : accountClosedSupportMessage(payload);
