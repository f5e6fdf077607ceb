import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { appendFileToForm, deleteCachedFile } from '../../platform/localFiles';
import { api } from '../../services/api';
import { httpStatus } from '../../services/apiErrors';
import { signedInUserId } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { withoutLostPhotos } from '../kycDraft';
import { beginNextKycAttemptTracking, kycUploadFailureCode, trackKycFunnel } from './kycFunnel';
import { shrinkForUpload } from './kycPhotoFiles';
import { KYC_SLOTS, photoIn, photosOf, withPhoto, type KycDocuments } from './kycDraftRecord';
import { KYC_UPLOAD_TIMEOUT_MS, kycUploadErrorMessage } from './kycUploadErrors';

interface KycUploadTrouble {
  text: string;
  /** The photos never reached the server. */
  isOffline?: boolean;
}

const PHOTO_LOST: KycUploadTrouble = { text: 'Anexe a foto de novo.' };

async function postDocuments(documents: KycDocuments, onProgress: (percent: number) => void): Promise<void> {
  const form = new FormData();
  form.append('document_type', documents.docType ?? '');
  for (const slot of KYC_SLOTS) {
    const photo = photoIn(documents, slot);
    if (photo) await appendFileToForm(form, slot, photo);
  }
  await api.post('/kyc/documents', form, {
    timeout: KYC_UPLOAD_TIMEOUT_MS,
    onUploadProgress: ({ loaded, total }) => {
      if (total) onProgress(Math.min(100, Math.round((loaded / total) * 100)));
    },
  });
}

interface KycUploadOptions {
  /** Takes over the photos as they are sent, so that a second try begins with them. */
  keep: (documents: KycDocuments) => Promise<void>;
  onSent: () => void;
  /** The server has other documents already. Ends when it is known what holds. */
  onConflict: () => void | Promise<void>;
}

/** Sends the documents. Whatever fails leaves them as they are, for another try. */
export function useKycUpload({ keep, onSent, onConflict }: KycUploadOptions) {
  const [percent, setPercent] = useState(0);
  const [trouble, setTrouble] = useState<KycUploadTrouble | null>(null);
  const { isBusy, run } = useSingleRequest();

  const handleSubmit = async (documents: KycDocuments) => {
    const sender = signedInUserId();
    setPercent(0);
    setTrouble(null);
    void trackKycFunnel('kyc_upload_started', { documentType: documents.docType });
    const found = await withoutLostPhotos(documents);
    if (found !== documents) {
      setTrouble(PHOTO_LOST);
      return keep(found);
    }
    const fitted = await shrinkForUpload(photosOf(documents));
    if (!fitted.ok) return setTrouble({ text: fitted.message });
    // Another tab can sign in another player meanwhile: these are not their documents.
    if (signedInUserId() !== sender) return fitted.photos.forEach(({ uri }) => deleteCachedFile(uri));
    const ready = KYC_SLOTS.filter((slot) => photoIn(documents, slot)).reduce(
      (left, slot, at) => withPhoto(left, slot, fitted.photos[at]),
      documents,
    );
    await keep(ready);
    await postDocuments(ready, setPercent);
    // The next player may have begun a draft of their own.
    if (signedInUserId() !== sender) return undefined;
    beginNextKycAttemptTracking();
    onSent();
  };

  const explain = async (failure: unknown) => {
    const code = kycUploadFailureCode(failure);
    const text = kycUploadErrorMessage(failure);
    // The failure itself holds the request, with the photos.
    console.warn('Upload error:', code);
    void trackKycFunnel('kyc_upload_failed', { code });
    const status = httpStatus(failure);
    if (status !== 409) return setTrouble({ text, isOffline: status === undefined });
    toast.error(text);
    await onConflict();
  };

  return {
    isBusy,
    percent,
    trouble,
    forgetTrouble: () => setTrouble(null),
    send: (documents: KycDocuments) => run(() => handleSubmit(documents), explain),
  };
}
