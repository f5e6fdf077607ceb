import type { EncodedPicture } from '../../platform/imageResize';
import {
  desiredEdge,
  isHeicFamily,
  KYC_PHOTO_SOFT_MAX,
  KYC_QUALITY_FIRST,
  KYC_QUALITY_TIGHTER,
  type KycPreparedPhoto,
} from './kycPhoto';

const TIGHTER_EDGE = 2400;

/** Writes the photo anew with that longer side; null when it cannot. */
type Encode = (edge: number, quality: number) => Promise<EncodedPicture | null>;

/** Makes a picked picture small enough to be sent; null when nothing can read it. */
export async function preparePhotoBytes(
  picked: EncodedPicture & { mime: string },
  encode: Encode,
): Promise<Omit<KycPreparedPhoto, 'filename'> | null> {
  const edge = desiredEdge(picked.width, picked.height);
  const longSideOf = ({ width, height }: EncodedPicture) => Math.max(width, height) || edge;

  const first = await encode(edge, KYC_QUALITY_FIRST);
  if (!first) {
    // The reviewers can open what this browser cannot.
    const maySendAsIs = isHeicFamily(picked.mime) && picked.bytes > 0 && picked.bytes <= KYC_PHOTO_SOFT_MAX;
    return maySendAsIs ? { ...picked, edge: longSideOf(picked), previewable: false } : null;
  }
  const second =
    first.bytes > KYC_PHOTO_SOFT_MAX ? await encode(Math.min(edge, TIGHTER_EDGE), KYC_QUALITY_TIGHTER) : null;
  const kept = second && second.bytes > 0 && second.bytes < first.bytes ? second : first;
  return { ...kept, mime: 'image/jpeg', edge: longSideOf(kept), previewable: true };
}
