import { resizeImage, type EncodedPicture, type EncodeOptions } from '../../platform/imageResize';
import { deleteCachedFile } from '../../platform/localFiles';
import type { PickedPhoto } from '../../platform/photoPicker';
import { fitUploadBudget } from './fitUploadBudget';
import { readRasterSize, sniffImageMime } from './imageHeader';
import {
  filenameForSlot,
  isHeicFamily,
  KYC_CANNOT_SHRINK_MESSAGE,
  KYC_UNREADABLE_PHOTO_MESSAGE,
  type KycPhotoSlot,
  type KycPreparedPhoto,
} from './kycPhoto';
import { preparePhotoBytes } from './preparePhotoBytes';

type Preparation = { ok: true; photo: KycPreparedPhoto } | { ok: false; message: string };

/** A camera's notes come before the size, and can hold a small picture of their own. */
const HEADER_BYTES = 256 * 1024;

const encode = (uri: string, options: EncodeOptions): Promise<EncodedPicture | null> =>
  resizeImage(uri, options).catch(() => null);

async function readHeader(file: Blob | undefined): Promise<Uint8Array> {
  const content = await file?.slice(0, HEADER_BYTES).arrayBuffer();
  return content ? new Uint8Array(content) : new Uint8Array();
}

/** Makes what a camera or gallery gives ready to be sent. Only the prepared photo is left of it on the device. */
export async function preparePickedPhoto(slot: KycPhotoSlot, picked: PickedPhoto): Promise<Preparation> {
  const { uri, file } = picked;
  const written = [uri];
  let kept: string | undefined;
  try {
    const header = await readHeader(file);
    const mime = sniffImageMime(header, picked.filename, picked.mime);
    if (!mime) return { ok: false, message: KYC_UNREADABLE_PHOTO_MESSAGE };
    const { width, height } = picked.width || picked.height ? picked : (readRasterSize(header) ?? picked);
    const source = { uri, width, height, mime, bytes: file?.size ?? 0 };
    const prepared = await preparePhotoBytes(source, async (edge, quality) => {
      const encoded = await encode(uri, { edge, quality, width, height });
      if (encoded) written.push(encoded.uri);
      return encoded;
    });
    if (!prepared) return { ok: false, message: KYC_CANNOT_SHRINK_MESSAGE };
    kept = prepared.uri;
    return { ok: true, photo: { ...prepared, filename: filenameForSlot(slot, prepared.mime) } };
  } finally {
    written.filter((address) => address !== kept).forEach(deleteCachedFile);
  }
}

async function recompressPreparedPhoto(photo: KycPreparedPhoto, edge: number, quality: number) {
  const { uri, mime, width, height } = photo;
  const encoded = isHeicFamily(mime) ? null : await encode(uri, { edge, quality, width, height });
  return encoded && { ...photo, ...encoded };
}

/** Makes photos small enough for one upload. Those that are given stay as they are, and so do their files. */
export async function shrinkForUpload(given: readonly KycPreparedPhoto[]) {
  const written: string[] = [];
  const fitted = await fitUploadBudget(given, async (...wanted) => {
    const smaller = await recompressPreparedPhoto(...wanted);
    if (smaller) written.push(smaller.uri);
    return smaller;
  });
  const kept = fitted.ok ? fitted.photos.map(({ uri }) => uri) : [];
  written.filter((uri) => !kept.includes(uri)).forEach(deleteCachedFile);
  return fitted;
}
