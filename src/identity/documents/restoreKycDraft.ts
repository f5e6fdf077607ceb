import { takePendingPhoto } from '../../platform/photoPicker';
import { loadKycDraft, saveKycDraft } from '../kycDraft';
import { preparePickedPhoto } from './kycPhotoFiles';
import { withPhoto, type KycDocuments } from './kycDraftRecord';

/** What the player had laid down before, with a picture that was taken while the system had stopped the app. */
export async function restoreKycDraft(): Promise<KycDocuments | null> {
  const draft = await loadKycDraft();
  if (!draft?.pendingSlot) return draft;
  try {
    const picked = await takePendingPhoto();
    const prepared = picked && (await preparePickedPhoto(draft.pendingSlot, picked));
    if (!prepared?.ok) return draft;
    const restored = withPhoto(draft, draft.pendingSlot, prepared.photo);
    await saveKycDraft(restored);
    return restored;
  } catch {
    return draft;
  }
}
