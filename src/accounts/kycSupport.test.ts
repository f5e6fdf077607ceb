import { showAlert } from '../platform/alertDialog';
import { copyText } from '../platform/clipboard';
import { openUrl } from '../platform/openUrl';
import { KYC_SUPPORT_EMAIL, kycPickerAlertBody, openKycSupportEmail, showKycPickerAlert } from './kycSupport';

jest.mock('../platform/alertDialog');
jest.mock('../platform/clipboard');
jest.mock('../platform/openUrl');
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const HINT = `Se não conseguir, escreva para ${KYC_SUPPORT_EMAIL}.`;

test.each([
  ['  ', HINT],
  [' Sem câmera. ', `Sem câmera. ${HINT}`],
  [` Fale com ${KYC_SUPPORT_EMAIL}. `, `Fale com ${KYC_SUPPORT_EMAIL}.`],
])('names the address once: "%s"', (message, body) => {
  expect(kycPickerAlertBody(message)).toBe(body);
});

test('the alert leads to a mail to the support', () => {
  showKycPickerAlert('Permissão necessária', 'Sem câmera.');
  const buttons = jest.mocked(showAlert).mock.lastCall?.[2];
  buttons?.find(({ text }) => text === 'Enviar e-mail')?.onPress?.();
  expect(openUrl).toHaveBeenCalledWith(`mailto:${KYC_SUPPORT_EMAIL}`);
});

test.each([
  ['copied', async () => undefined, true],
  ['only named', () => Promise.reject(new Error('refused')), false],
])('without a mail app the address is %s', async (_, copy, isCopied) => {
  jest.mocked(openUrl).mockRejectedValueOnce(new Error('no app'));
  jest.mocked(copyText).mockImplementationOnce(copy);
  await openKycSupportEmail();
  expect(copyText).toHaveBeenCalledWith(KYC_SUPPORT_EMAIL);
  const body = jest.mocked(showAlert).mock.lastCall?.[1] ?? '';
  expect(body).toContain(KYC_SUPPORT_EMAIL);
  expect(body.endsWith('\n\nO endereço foi copiado para a área de transferência.')).toBe(isCopied);
});
