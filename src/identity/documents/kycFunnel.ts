/*
 * Reports how far a player has come in the identity check, and names the reason when an upload
 * fails. An event is first cut down to a payload of known values; a key made from it is then
 * looked up in a set that the whole module shares, so repeats post nothing. That set outlives the
 * screen, which is why a new attempt has to begin with beginNextKycAttemptTracking.
 */
import { api } from '../../services/api';
import { getApiErrorCode, httpStatus } from '../../services/apiErrors';

type DocumentEvent =
  | 'kyc_document_type_selected'
  | 'kyc_front_ready'
  | 'kyc_back_ready'
  | 'kyc_selfie_ready'
  | 'kyc_documents_ready'
  | 'kyc_upload_started';
type TroubleEvent = 'kyc_next_blocked' | 'kyc_upload_failed';
type KycFunnelEvent = 'kyc_opened' | DocumentEvent | TroubleEvent;

interface FunnelDetails {
  documentType?: string | null;
  code?: string;
}

interface FunnelPayload {
  event: KycFunnelEvent;
  documentType?: string;
  code?: string;
}

const DOCUMENT_TYPES: readonly unknown[] = ['RG', 'CNH'];
/**
 * A capital, then up to 39 capitals, digits or underscores: MISSING_FRONT fits, "not a code" does
 * not.
 */
const CODE_FORM = /^[A-Z][A-Z0-9_]{0,39}$/;

const isTrouble = (event: KycFunnelEvent): event is TroubleEvent =>
  event === 'kyc_next_blocked' || event === 'kyc_upload_failed';

export function kycFunnelPayload(
  event: KycFunnelEvent,
  { documentType, code }: FunnelDetails = {},
): FunnelPayload {
  // Trouble events carry a code in every case, and lose their document type.
  if (isTrouble(event)) return { event, code: code && CODE_FORM.test(code) ? code : 'BLOCKED' };
  if (event === 'kyc_opened' || !documentType || !DOCUMENT_TYPES.includes(documentType)) return { event };
  return { event, documentType };
}

/** In the current attempt, over all visits to the screen. */
const sent = new Set<string>();

/** Tells the service how far the player has come, each thing once per attempt. */
export async function trackKycFunnel(event: KycFunnelEvent, details?: FunnelDetails): Promise<void> {
  const payload = kycFunnelPayload(event, details);
  // The document type is no part of the key: once kyc_front_ready is sent for RG, the same event
  // for CNH posts nothing in this attempt.
  const key = payload.code ? `${event}:${payload.code}` : event;
  if (sent.has(key)) return;
  sent.add(key);
  try {
    await api.post('/kyc/funnel', payload, { tellsOwnErrors: true });
  } catch {
    // The error ends here, so callers need not wait or catch; with the key freed, a later call
    // posts again.
    sent.delete(key);
  }
}

/** After documents were sent: what follows a refusal is counted anew. */
export const beginNextKycAttemptTracking = (): void => sent.clear();

/** The back of a document is never needed. */
export const kycDocumentsReady = (
  documentType: string | null,
  { hasFront, hasSelfie }: { hasFront: boolean; hasBack?: boolean; hasSelfie: boolean },
): boolean => DOCUMENT_TYPES.includes(documentType) && hasFront && hasSelfie;

export function kycUploadFailureCode(failure: unknown): string {
  const code = getApiErrorCode(failure);
  if (code && CODE_FORM.test(code)) return code;
  const status = httpStatus(failure);
  // No status is taken to mean that no reply came, so this has to precede the comparisons that end
  // in SERVER.
  if (status === undefined) return 'NETWORK';
  if (status === 413) return 'PAYLOAD_TOO_LARGE';
  return status === 400 ? 'VALIDATION' : 'SERVER';
}
