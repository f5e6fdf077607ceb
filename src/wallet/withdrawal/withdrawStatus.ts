import type { RouteName } from '../../navigation/routes';
import { deviceTimeOf } from '../../store/serverTime';
import type { UserRecord } from '../../store/userRecord';
import { dateAndTime } from '../../utils/clockTexts';
import { digitsOf } from '../../utils/digitsOf';
import { LEAST_WITHDRAWAL_BRL } from '../../utils/sharedLimits';
import { asFinite, asRecord, asText } from '../../utils/readFields';
import type { WalletNotice } from '../parts/notifyUser';
import { LEAST_WITHDRAWAL } from './withdrawal';

/** Whether and how the player can withdraw. */
export interface WithdrawStatus {
  /** "NONE", "PENDING", "APPROVED" or "REJECTED". */
  documents: string;
  reviewNotes: string;
  hasWithdrawn: boolean;
  needsPin: boolean;
  /** Epoch ms; after a new PIN. */
  blockedUntil: number | null;
  /** In the current hour. */
  attemptsLeft: number | null;
  cpf: string;
}

/** Of the two replies, which say some things both, either can lack something. */
export function withdrawStatusFromReplies(identity: unknown, pinReply: unknown): WithdrawStatus {
  const kyc = asRecord(identity);
  const pin = asRecord(pinReply);
  const isPinRequired = kyc.withdraw_pin_required === true || pin.pinRequired === true;
  const hasPin = kyc.has_withdraw_pin === true || pin.hasPin === true;
  const blockedUntil = deviceTimeOf(
    Date.parse(asText(kyc.withdraw_blocked_until) ?? asText(pin.withdrawBlockedUntil) ?? ''),
  );
  return {
    documents: asText(kyc.kyc_document_status) ?? '',
    reviewNotes: (asText(kyc.kyc_review_notes) ?? '').trim(),
    hasWithdrawn: kyc.first_withdrawal_done === true,
    needsPin: isPinRequired || !hasPin,
    blockedUntil: Number.isNaN(blockedUntil) ? null : blockedUntil,
    attemptsLeft: asFinite(pin.withdrawalsRemaining) ?? null,
    cpf: asText(pin.cpf) ?? '',
  };
}

/** The account's own CPF, when it is whole; Pix sends money nowhere else. */
export function pixKeyFromCpf(...known: readonly (string | null | undefined)[]): string {
  const digits = digitsOf(known.find(Boolean) ?? '');
  return digits.length === 11 ? digits : '';
}

export const isVerifiedForWithdrawal = ({ hasWithdrawn, documents }: WithdrawStatus): boolean =>
  hasWithdrawn || documents === 'APPROVED';

/** What the player has yet to prove, as far as anybody knows: until the service has answered, by the account. */
export function missingVerification(
  status: WithdrawStatus | null,
  account: Pick<UserRecord, 'kyc_document_status'> | null,
): Pick<WithdrawStatus, 'documents' | 'reviewNotes'> | null {
  if (status) return isVerifiedForWithdrawal(status) ? null : status;
  const documents = account?.kyc_document_status;
  return documents && documents !== 'APPROVED' ? { documents, reviewNotes: '' } : null;
}

type Gate =
  | { route: RouteName }
  /** `isLeftover`: there is money, and the closure of the account pays it out. */
  | { notice: WalletNotice; isLeftover?: boolean }
  | null;

/** What stands before a withdrawal: a screen to go to, or something to wait for. Before the status is known, little. */
export function withdrawGate(status: WithdrawStatus | null, balance: number, now = Date.now()): Gate {
  if (status && !isVerifiedForWithdrawal(status)) return { route: 'KYC' };
  if (status?.documents === 'APPROVED' && status.needsPin) return { route: 'WithdrawPinSetup' };
  const blockedUntil = status?.blockedUntil ?? 0;
  if (blockedUntil > now)
    return {
      notice: {
        title: 'Saque bloqueado',
        message: `Saques bloqueados até ${dateAndTime(blockedUntil)} (redefinição de PIN).`,
      },
    };
  if (balance < LEAST_WITHDRAWAL_BRL)
    return {
      isLeftover: balance > 0,
      notice: {
        title: 'Saque bloqueado',
        message: `Saldo mínimo para saque é ${LEAST_WITHDRAWAL} (saldo real). O bônus não pode ser sacado.`,
      },
    };
  return null;
}
