import { deleteCachedFile, localFileExists } from '../platform/localFiles';
import { getItem, removeItem, setItem } from '../platform/storage';
import { signedInUserId } from '../store/auth.store';
import {
  isKycDraftExpired,
  KYC_SLOTS,
  parseKycDraft,
  photoIn,
  photosOf,
  withPhoto,
  type KycDocuments,
  type KycDraft,
} from './documents/kycDraftRecord';
import type { KycPhotoSlot } from './documents/kycPhoto';

const KYC_DRAFT_KEY = 'kyc_document_draft_v1';
const OWNER_KEY = 'kyc_document_draft_owner_v1';

let lastStep: Promise<unknown> = Promise.resolve();

/** One after the other, in the order of the calls. A device that keeps nothing is no reason to stop the player. */
function inTurn<Result>(step: () => Promise<Result>): Promise<Result | null> {
  const done = lastStep.then(step).catch(() => null);
  lastStep = done;
  return done;
}

/** Whatever the stored draft alone names goes with it. */
async function replaceDraft(next: KycDraft | null): Promise<void> {
  const former = parseKycDraft(await getItem(KYC_DRAFT_KEY));
  if (next) await setItem(KYC_DRAFT_KEY, JSON.stringify(next));
  else await Promise.all([removeItem(KYC_DRAFT_KEY), removeItem(OWNER_KEY)]);
  const kept = next ? photosOf(next).map(({ uri }) => uri) : [];
  const photos = former ? photosOf(former) : [];
  photos.filter(({ uri }) => !kept.includes(uri)).forEach(({ uri }) => deleteCachedFile(uri));
}

/** The system may have cleared the cache, and a browser's files end with their page. */
export async function withoutLostPhotos<Documents extends KycDocuments>(
  documents: Documents,
): Promise<Documents> {
  let left = documents;
  for (const slot of KYC_SLOTS) {
    const photo = photoIn(documents, slot);
    if (photo && !(await localFileExists(photo.uri))) left = withPhoto(left, slot, null);
  }
  return left;
}

/** Photos of a draft that is too old, or another player's, leave the device. */
export const loadKycDraft = (): Promise<KycDraft | null> =>
  inTurn(async () => {
    const draft = parseKycDraft(await getItem(KYC_DRAFT_KEY));
    const player = signedInUserId();
    if (!draft || !player) return null;
    const owner = (await getItem(OWNER_KEY)) ?? player;
    if (owner === player && !isKycDraftExpired(draft, Date.now())) return withoutLostPhotos(draft);
    await replaceDraft(null);
    return null;
  });

/** Keeps the documents for a day. `pendingSlot`: the camera or gallery opens for it, and may end the app. */
export async function saveKycDraft(
  documents: KycDocuments,
  pendingSlot: KycPhotoSlot | null = null,
): Promise<void> {
  await inTurn(async () => {
    // A draft without an owner would be anybody's, so that the name comes first.
    await setItem(OWNER_KEY, signedInUserId() || 'nobody');
    await replaceDraft({ ...documents, v: 1, savedAt: Date.now(), pendingSlot });
  });
}

export async function clearKycDraft(): Promise<void> {
  await inTurn(() => replaceDraft(null));
}
