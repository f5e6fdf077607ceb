import { asRecord } from '../../utils/readFields';
import type { KycDocumentType, KycPhotoSlot, KycPreparedPhoto } from './kycPhoto';

/** What the player has chosen and photographed so far. */
export interface KycDocuments {
  docType: KycDocumentType | null;
  front: KycPreparedPhoto | null;
  back: KycPreparedPhoto | null;
  cpfDocument: KycPreparedPhoto | null;
  selfie: KycPreparedPhoto | null;
}

/** The same, as the device keeps it. */
export interface KycDraft extends KycDocuments {
  v: 1;
  /** Epoch ms of the device. */
  savedAt: number;
  /** Its camera or gallery was open. */
  pendingSlot: KycPhotoSlot | null;
}

const KYC_DRAFT_MAX_AGE_MS = 24 * 60 * 60 * 1000;

export const NO_DOCUMENTS: KycDocuments = {
  docType: null,
  front: null,
  back: null,
  cpfDocument: null,
  selfie: null,
};

/** In the order in which they are sent. */
const SLOT_FIELDS = {
  front: 'front',
  back: 'back',
  cpf_document: 'cpfDocument',
  selfie: 'selfie',
} as const satisfies Record<KycPhotoSlot, keyof KycDocuments>;

export const KYC_SLOTS = Object.keys(SLOT_FIELDS) as KycPhotoSlot[];

export const photoIn = (documents: KycDocuments, slot: KycPhotoSlot): KycPreparedPhoto | null =>
  documents[SLOT_FIELDS[slot]];

export const withPhoto = <Documents extends KycDocuments>(
  documents: Documents,
  slot: KycPhotoSlot,
  photo: KycPreparedPhoto | null,
): Documents => ({ ...documents, [SLOT_FIELDS[slot]]: photo });

export const photosOf = (documents: KycDocuments): KycPreparedPhoto[] =>
  KYC_SLOTS.flatMap((slot) => photoIn(documents, slot) ?? []);

const isKnown = (value: unknown, known: readonly unknown[]) => !value || known.includes(value);

/** The stored text as a draft, however old it is; null for anything else. */
export function parseKycDraft(text: string | null): KycDraft | null {
  try {
    const stored = asRecord(JSON.parse(text ?? ''));
    if (stored.v !== 1 || typeof stored.savedAt !== 'number') return null;
    if (!isKnown(stored.pendingSlot, KYC_SLOTS)) return null;
    const docType = isKnown(stored.docType, ['RG', 'CNH']) ? stored.docType : null;
    return { ...NO_DOCUMENTS, ...stored, docType } as KycDraft;
  } catch {
    return null;
  }
}

export const isKycDraftExpired = ({ savedAt }: KycDraft, now: number): boolean =>
  now - savedAt > KYC_DRAFT_MAX_AGE_MS;
