import {
  countedBytes,
  KYC_CANNOT_SHRINK_MESSAGE,
  KYC_EDGE_FLOOR,
  KYC_QUALITY_TIGHTER,
  KYC_STILL_TOO_BIG_MESSAGE,
  KYC_UPLOAD_BUDGET,
  type KycPreparedPhoto,
} from './kycPhoto';

const SHRINK_STEP = 200;
const MOST_SHRINKS = 8;

type Recompress = (
  photo: KycPreparedPhoto,
  edge: number,
  quality: number,
) => Promise<KycPreparedPhoto | null>;

type Fitted = { ok: true; photos: KycPreparedPhoto[] } | { ok: false; message: string };

const refused = (message: string): Fitted => ({ ok: false, message });

/** Of equal ones the last. */
const largest = (photos: KycPreparedPhoto[]): KycPreparedPhoto | undefined =>
  photos
    .filter(({ edge }) => edge > KYC_EDGE_FLOOR)
    .reduce<KycPreparedPhoto | undefined>(
      (top, photo) => (top && top.bytes > photo.bytes ? top : photo),
      undefined,
    );

/** Shrinks the largest photo, again and again, until all of them fit into one upload. */
export async function fitUploadBudget(
  given: readonly KycPreparedPhoto[],
  recompress: Recompress,
): Promise<Fitted> {
  const photos = [...given];
  for (let shrinks = 0; ; shrinks += 1) {
    const total = photos.reduce((sum, { bytes }) => sum + countedBytes(bytes), 0);
    if (total <= KYC_UPLOAD_BUDGET) return { ok: true, photos };
    const candidate = largest(photos);
    if (!candidate || shrinks === MOST_SHRINKS) return refused(KYC_STILL_TOO_BIG_MESSAGE);
    const edge = Math.max(KYC_EDGE_FLOOR, candidate.edge - SHRINK_STEP);
    const shrunk = await recompress(candidate, edge, KYC_QUALITY_TIGHTER);
    if (!shrunk) return refused(KYC_CANNOT_SHRINK_MESSAGE);
    if (shrunk.bytes <= 0 || shrunk.bytes >= candidate.bytes) return refused(KYC_STILL_TOO_BIG_MESSAGE);
    photos[photos.indexOf(candidate)] = { ...shrunk, edge };
  }
}
