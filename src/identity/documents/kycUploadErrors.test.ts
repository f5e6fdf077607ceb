/*
 * Checks which text the player reads for each kind of failed upload, with and without a reply from
 * the server.
 */
import { kycUploadErrorMessage } from './kycUploadErrors';

const refused = (status: number, data: object = {}) => ({ response: { status, data } });
const TOO_LARGE = 'As fotos ficaram grandes demais. Escolha imagens menores e tente novamente.';

// The 500 row hides the server's words while the 503 row shows them. An error of blanks gives way
// to message, and without a message to the general text. The row with the plain Error is known as
// a timeout by its wording alone.
test.each([
  [refused(413, { error: 'Entity too large' }), TOO_LARGE],
  [refused(400, { code: 'PAYLOAD_TOO_LARGE' }), TOO_LARGE],
  [refused(500, { error: 'stack' }), 'Erro do servidor ao enviar os documentos. Tente novamente.'],
  [refused(502), 'Erro do servidor ao enviar os documentos. Tente novamente.'],
  [refused(503, { error: 'Voltamos às 8h.' }), 'Voltamos às 8h.'],
  [refused(409, { error: 'Já em revisão.' }), 'Já em revisão.'],
  [refused(400, { error: ' ', message: 'Foto ilegível' }), 'Foto ilegível'],
  [refused(400, { error: ' ' }), 'Erro ao enviar documentos. Tente novamente.'],
  [{ code: 'ECONNABORTED' }, 'O envio demorou demais e foi interrompido. Tente novamente.'],
  [new Error('Timeout of 180000ms'), 'O envio demorou demais e foi interrompido. Tente novamente.'],
  [{ code: 'ERR_NETWORK' }, 'Sem conexão. Verifique a internet e tente novamente.'],
])('%j', (failure, text) => {
  expect(kycUploadErrorMessage(failure)).toBe(text);
});
