import { ApiError } from '../http/errors';
import type { Form } from '../http/forms';
import { settings } from '../settings';

const PHOTOS = ['front', 'back', 'cpf_document', 'selfie'] as const;

type PhotoName = (typeof PHOTOS)[number];

const REQUIRED: readonly PhotoName[] = ['front', 'selfie'];

const refusal = (message: string) => new ApiError(400, 'DOCUMENTS_INVALID', message);

/** What some phones write instead of JPEG, and most browsers can only pass on. */
const HEIF = /^ftyp(hei|hev|mif1|msf1)/;

/** By the first bytes: what a file says of itself is anybody's word. */
const isPhoto = (bytes: Uint8Array) =>
  (bytes[0] === 0xff && bytes[1] === 0xd8 && bytes[2] === 0xff) ||
  HEIF.test(String.fromCharCode(...bytes.subarray(4)));

async function readPhoto(form: Form, name: PhotoName): Promise<number> {
  const file = form.get(name);
  if (file === null && !REQUIRED.includes(name)) return 0;
  if (!(file instanceof Blob)) throw refusal('Faltam fotos. Anexe a frente do documento e a selfie.');
  if (!isPhoto(new Uint8Array(await file.slice(0, 12).arrayBuffer())))
    throw refusal('Não deu para abrir uma das fotos. Tire outra e envie de novo.');
  return file.size;
}

/** Refuses what no reviewer could look at. The photos themselves are not kept: on one machine nobody needs them. */
export async function checkDocuments(form: Form): Promise<void> {
  const type = form.get('document_type');
  if (type !== 'RG' && type !== 'CNH') throw refusal('Escolha o documento: RG ou CNH.');
  if (type === 'CNH' && form.has('cpf_document'))
    throw refusal('A CNH já mostra o CPF. Envie sem a foto dele.');
  const sizes = await Promise.all(PHOTOS.map((name) => readPhoto(form, name)));
  if (sizes.reduce((sum, size) => sum + size, 0) > settings.largestDocumentsBytes)
    throw new ApiError(413, 'PAYLOAD_TOO_LARGE', 'As fotos são grandes demais. Envie fotos menores.');
}
