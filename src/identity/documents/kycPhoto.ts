import type { EncodedPicture } from '../../platform/imageResize';

export type KycDocumentType = 'CNH' | 'RG';
export type KycPhotoSlot = 'front' | 'back' | 'cpf_document' | 'selfie';

/** A photo that is ready to be sent. */
export interface KycPreparedPhoto extends EncodedPicture {
  mime: string;
  filename: string;
  /** The longer side that it was last written for, in px. */
  edge: number;
  /** The app can draw it. */
  previewable: boolean;
}

const KYC_EDGE_TARGET = 2600;
const KYC_EDGE_BAND_MAX = 2800;
/** Below it, small print can no longer be read. */
export const KYC_EDGE_FLOOR = 2000;

export const KYC_QUALITY_FIRST = 0.88;
export const KYC_QUALITY_TIGHTER = 0.85;

export const KYC_PHOTO_SOFT_MAX = 2_500_000;
/** Of all photos together. */
export const KYC_UPLOAD_BUDGET = 9 * 1024 * 1024;

export const KYC_UNREADABLE_PHOTO_MESSAGE =
  'Não foi possível usar esta foto. Escolha uma imagem JPEG, PNG ou HEIC.';
export const KYC_CANNOT_SHRINK_MESSAGE = 'Não foi possível reduzir a foto. Escolha outra imagem.';
export const KYC_STILL_TOO_BIG_MESSAGE = 'As fotos ainda ficaram grandes demais. Escolha outra foto.';

/** The longer side to write a photo with. One that is only a little larger than needed keeps its size. */
export function desiredEdge(width: number, height: number): number {
  const long = Math.max(width, height);
  return long > 0 && long <= KYC_EDGE_BAND_MAX ? long : KYC_EDGE_TARGET;
}

/** A photo that could not be measured counts as a large one. */
export const countedBytes = (bytes: number): number => (bytes > 0 ? bytes : KYC_PHOTO_SOFT_MAX);

/** Only some phones write them, and few browsers read them. */
export const isHeicFamily = (mime: string): boolean => mime === 'image/heic' || mime === 'image/heif';

const EXTENSIONS: Readonly<Record<string, string>> = {
  'image/png': 'png',
  'image/webp': 'webp',
  'image/heic': 'heic',
  'image/heif': 'heif',
};

export const filenameForSlot = (slot: KycPhotoSlot, mime: string): string =>
  `${slot}.${EXTENSIONS[mime] ?? 'jpg'}`;
