/*
 * Turns a failed upload into one sentence for the player. Size is looked at first, then failures
 * without a status, then the server's own words, and last a general text chosen by status.
 */
import { getApiErrorCode, httpStatus } from '../../services/apiErrors';
import { asRecord, asText } from '../../utils/readFields';

/** Photos go out over slow lines too. */
export const KYC_UPLOAD_TIMEOUT_MS = 180_000;

const KYC_UPLOAD_TOO_LARGE_MESSAGE =
  'As fotos ficaram grandes demais. Escolha imagens menores e tente novamente.';
const KYC_UPLOAD_NETWORK_MESSAGE = 'Sem conexão. Verifique a internet e tente novamente.';
const KYC_UPLOAD_TIMEOUT_MESSAGE = 'O envio demorou demais e foi interrompido. Tente novamente.';
const KYC_UPLOAD_SERVER_MESSAGE = 'Erro do servidor ao enviar os documentos. Tente novamente.';
const OTHER = 'Erro ao enviar documentos. Tente novamente.';

function withoutReply(failure: unknown): string {
  const { code, message } = asRecord(failure);
  // Some timeouts come without a code, so the message is searched too, in upper or lower case.
  const isTimeout = code === 'ECONNABORTED' || code === 'ETIMEDOUT' || /timeout/i.test(asText(message) ?? '');
  return isTimeout ? KYC_UPLOAD_TIMEOUT_MESSAGE : KYC_UPLOAD_NETWORK_MESSAGE;
}

export function kycUploadErrorMessage(failure: unknown): string {
  const status = httpStatus(failure);
  // Comes before the server's words are read, so a 400 with this code gets the size text whatever
  // else it says.
  if (status === 413 || getApiErrorCode(failure) === 'PAYLOAD_TOO_LARGE') return KYC_UPLOAD_TOO_LARGE_MESSAGE;
  if (status === undefined) return withoutReply(failure);
  const { error, message } = asRecord(asRecord(asRecord(failure).response).data);
  // A server that broke down says so in words for its developers.
  const words = status === 500 ? undefined : [error, message].map(asText).find((text) => text?.trim());
  // Without usable words, 502 gives the server text and 409 the general one.
  return words ?? (status >= 500 ? KYC_UPLOAD_SERVER_MESSAGE : OTHER);
}
