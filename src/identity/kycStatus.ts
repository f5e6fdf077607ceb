import { asRecord, asText } from '../utils/readFields';

/** How far the check of the player's identity has come. */
export interface KycStatus {
  /** "NONE", "PENDING", "APPROVED" or "REJECTED". */
  documents: string;
  /** As the reviewer wrote it; `displayReviewNote` makes it readable. */
  reviewNotes: string;
  needsCpf: boolean;
  isCpfVerified: boolean;
  isPhoneVerified: boolean;
  needsWithdrawPin: boolean;
  isWithdrawReady: boolean;
  /** The partner's check takes the place of the photos. */
  isVendorFirst: boolean;
  isVendorFlowOpen: boolean;
  /** What the partner could not read, in the server's words. */
  documentNameNotice: string;
  needsDocumentName: boolean;
}

/** Checks at the partner that the player can take up again. */
const BROKEN_OFF = ['abandoned', 'expired'];

export function readKycStatus(reply: unknown): KycStatus {
  const status = asRecord(reply);
  const session = asRecord(status.didit);
  const isVendorFirst = Boolean(status.didit_flow_primary);
  const isBrokenOff = BROKEN_OFF.includes((asText(session.status) ?? '').trim().toLowerCase());
  return {
    documents: asText(status.kyc_document_status) || 'NONE',
    reviewNotes: asText(status.kyc_review_notes) ?? '',
    needsCpf: Boolean(status.needs_cpf),
    isCpfVerified: Boolean(status.cpf_verified),
    isPhoneVerified: Boolean(status.phone_verified),
    needsWithdrawPin: Boolean(status.withdraw_pin_required),
    isWithdrawReady: Boolean(status.withdraw_ready),
    isVendorFirst,
    isVendorFlowOpen: isVendorFirst || session.can_open === true || isBrokenOff,
    documentNameNotice: asText(status.document_name_notice) ?? '',
    needsDocumentName: status.needs_declared_document_name === true,
  };
}

type KycView = 'phone' | 'approved' | 'rejected' | 'review' | 'cpf' | 'vendor' | 'documents';

/** The one step that is shown. `isResending`: the player answers a refusal with new documents. */
export function chooseKycView(status: KycStatus, isResending: boolean): KycView {
  const { documents, isPhoneVerified, isVendorFlowOpen, needsCpf } = status;
  if (documents === 'APPROVED') return isPhoneVerified ? 'approved' : 'phone';
  if (documents === 'REJECTED' && !isResending) return 'rejected';
  if (documents === 'PENDING' && !isVendorFlowOpen) return 'review';
  if (documents === 'NONE' && needsCpf) return 'cpf';
  return isVendorFlowOpen ? 'vendor' : 'documents';
}

const SUBTITLES = new Map<string | undefined, string>([
  [undefined, 'Para liberar saques, precisamos confirmar sua identidade.'],
  ['play', 'Para jogar valendo dinheiro, conclua a verificação de identidade.'],
  ['deposit', 'Para gerar o código PIX de depósito, verifique seu CPF.'],
]);

/** Who is done is asked for nothing, nor is who waits for the review, as the card below says. */
export function kycSubtitle(reason?: string, documents?: string, isDone = false): string {
  if (isDone) return 'Tudo certo com a sua identidade.';
  return documents === 'PENDING' ? '' : (SUBTITLES.get(reason) ?? '');
}
