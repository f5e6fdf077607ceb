import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import type { CaptchaViewProps } from '../platform/captchaView';
import { openUrl } from '../platform/openUrl';
import { removeItem, setItem } from '../platform/storage';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { KYCScreen } from './KYCScreen';

let mockCaptcha: CaptchaViewProps;
jest.mock('../platform/captchaView', () => ({
  hasCaptchaView: true,
  CaptchaView: (props: CaptchaViewProps) => {
    mockCaptcha = props;
    return null;
  },
}));
let mockLaunchLink: string | null = null;
let mockFollowLink: (link: string) => void;
jest.mock('../platform/launchLinks', () => ({
  getLaunchLink: async () => mockLaunchLink,
  forgetLaunchLink: async (link: string) => {
    if (link === mockLaunchLink) mockLaunchLink = null;
  },
  subscribeLinkEvents: (listener: typeof mockFollowLink) => {
    mockFollowLink = listener;
    return () => undefined;
  },
}));
let mockShowApp: () => void;
jest.mock('../platform/appState', () => ({
  currentAppState: () => 'active',
  subscribeAppState: (listener: (state: string) => void) => {
    mockShowApp = () => listener('active');
    return () => undefined;
  },
}));
jest.mock('../platform/openUrl');
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn(), tilePlace: jest.fn() } }));
jest.mock('../services/api', () => ({
  api: { get: jest.fn(), post: jest.fn(), put: jest.fn() },
  apiPathSegment: encodeURIComponent,
}));

const get = api.get as jest.Mock;
const post = api.post as jest.Mock;
const put = api.put as jest.Mock;
const refreshUser = jest.fn(async () => true);

let status: object;
let hasCaptcha: boolean;
let isOffline: boolean;

beforeEach(() => {
  mockLaunchLink = null;
  hasCaptcha = false;
  isOffline = false;
  useAuthStore.setState({ user: { id: 'ana', name: 'Ana', cpf: '52998224725' }, refreshUser });
  post.mockReset().mockResolvedValue({ data: {} });
  get.mockReset().mockImplementation(async (path: string) => {
    if (isOffline) throw new Error('offline');
    return {
      data: path === '/kyc/status' ? status : { turnstileEnabled: hasCaptcha, turnstileSiteKey: 'key' },
    };
  });
});

const open = () => openScreen('KYC', KYCScreen);
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const type = (placeholder: string, text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
/** What was changed at the service, without the counting of steps. */
const sent = () =>
  post.mock.calls.flatMap(([path, body]) => (path === '/kyc/funnel' ? [] : [[path, body] as const]));
const refuse = (error?: string) => post.mockRejectedValueOnce({ response: { status: 400, data: { error } } });

test('a first load that fails can be tried again, and who comes back reads the decision', async () => {
  status = { kyc_document_status: 'PENDING' };
  isOffline = true;
  await open();
  isOffline = false;
  await press('Tentar novamente');
  expect(screen.getByText('Em revisão')).toBeTruthy();
  expect(screen.getByText(/A análise leva até 48 horas/)).toBeTruthy();
  expect(screen.queryByText(/precisamos confirmar sua identidade/)).toBeNull();
  expect(refreshUser).toHaveBeenCalled();
  status = { kyc_document_status: 'REJECTED', kyc_review_notes: 'Foto escura.' };
  await act(async () => mockShowApp());
  expect(screen.getByText('Foto escura.')).toBeTruthy();
});

test('a CPF is checked here before the service is asked, and a refusal stands at its field', async () => {
  status = { needs_cpf: true };
  await open();
  post.mockClear();
  for (const [typed, problem] of [
    ['529982247', 'CPF deve ter 11 dígitos'],
    ['11111111111', 'CPF inválido'],
  ]) {
    type('000.000.000-00', typed);
    await press('Verificar CPF e continuar');
    expect(screen.getByText(problem)).toBeTruthy();
  }
  expect(sent()).toEqual([]);

  type('000.000.000-00', 'CPF 529.982.247-25, o meu');
  refuse('CPF em situação irregular: 4.');
  await press('Verificar CPF e continuar');
  expect(screen.getByText(/situação Suspensa/)).toBeTruthy();

  status = { kyc_document_status: 'APPROVED', cpf_verified: true, phone_verified: true };
  await press('Verificar CPF e continuar');
  expect(sent().at(-1)).toEqual(['/auth/cpf/verify', { cpf: '52998224725' }]);
  expect(screen.getByText('Documentos aprovados. Você já pode jogar.')).toBeTruthy();
});

test('of what one player has laid down the next one sees nothing', async () => {
  status = {};
  await open();
  await act(async () => fireEvent.press(screen.getByRole('radio', { name: 'RG' })));
  await press('Próximo');
  expect(screen.getByText('Foto do CPF (opcional)')).toBeTruthy();
  await act(async () => useAuthStore.setState({ user: { id: 'bia' } }));
  expect(screen.getByText('Escolha o tipo de documento')).toBeTruthy();
});

test('a phone is verified by the code that it gets; each captcha serves for one request', async () => {
  hasCaptcha = true;
  status = { kyc_document_status: 'APPROVED', cpf_verified: true };
  await open();
  expect(screen.getByRole('button', { name: 'Enviar código SMS' })).toBeDisabled();
  const pass = (token: string) => act(async () => mockCaptcha.onMessage(token));

  await pass('first');
  type('(11) 99999-9999', '1198765432');
  await press('Enviar código SMS');
  expect(screen.getByText('Digite um celular válido com DDD')).toBeTruthy();
  type('(11) 99999-9999', '+55 11 98765-4321');
  refuse();
  await press('Enviar código SMS');
  expect(screen.getByText('Não foi possível enviar o código')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Enviar código SMS' })).toBeDisabled();

  await pass('second');
  await press('Enviar código SMS');
  const phone = '+5511987654321';
  expect(sent()).toEqual([
    ['/auth/phone/verify/start', { phone, turnstileToken: 'first' }],
    ['/auth/phone/verify/start', { phone, turnstileToken: 'second' }],
  ]);
  expect(screen.getByPlaceholderText('(11) 99999-9999').props.editable).toBe(false);

  await act(async () => fireEvent.press(screen.getByText('Trocar número ou pedir outro código')));
  await pass('third');
  await press('Enviar código SMS');
  const code = () => screen.getByLabelText('Código SMS (6 dígitos)');
  fireEvent.changeText(code(), '111111');
  post.mockRejectedValueOnce({
    response: { status: 400, data: { code: 'CODE_LOCKED', error: 'Peça outro.' } },
  });
  await press('Confirmar código');
  expect(screen.getByText('Peça outro.')).toBeTruthy();
  await pass('fourth');
  await press('Enviar código SMS');
  fireEvent.changeText(code(), '40736');
  await press('Confirmar código');
  expect(screen.getByText('Digite o código de 6 dígitos')).toBeTruthy();
  fireEvent.changeText(code(), '407361');
  // The service has verified the phone, but its status does not come.
  get.mockRejectedValueOnce(new Error('offline'));
  await press('Confirmar código');
  expect(sent().at(-1)).toEqual(['/auth/phone/verify/confirm', { phone, otp: '407361' }]);
  expect(screen.getByText('Identidade verificada')).toBeTruthy();
  expect(screen.queryByText(/precisamos confirmar sua identidade/)).toBeNull();
});

test('who was refused reads why, and corrects name and CPF', async () => {
  put.mockResolvedValue({ data: {} });
  status = { kyc_document_status: 'REJECTED', kyc_review_notes: 'O nome é outro.' };
  await open();
  expect(screen.getByText('O nome é outro.')).toBeTruthy();
  await press('Corrigir nome e CPF');
  type('Nome completo', ' An ');
  await press('Salvar');
  expect(screen.getByText('Informe o nome completo')).toBeTruthy();
  type('Nome completo', ' Ana  Maria Souza ');
  type('000.000.000-00', '529.982.247-26');
  await press('Salvar');
  expect(screen.getByText('CPF inválido')).toBeTruthy();
  expect(put).not.toHaveBeenCalled();

  type('000.000.000-00', '52998224725');
  await press('Salvar');
  expect(put).toHaveBeenCalledWith('/auth/profile', { name: 'Ana Maria Souza', cpf: '52998224725' });
  expect(useAuthStore.getState().user?.name).toBe('Ana Maria Souza');
  expect(screen.getByRole('button', { name: 'Corrigir nome e CPF' })).toBeTruthy();
});

test('who was answering a refusal when the app closed goes on there', async () => {
  status = { kyc_document_status: 'REJECTED', kyc_review_notes: 'Foto escura.' };
  const draft = { v: 1, savedAt: Date.now(), docType: 'RG' };
  await setItem('kyc_document_draft_v1', JSON.stringify(draft));
  await open();
  await act(async () => undefined);
  expect(screen.getByText('Corrija o motivo anterior:')).toBeTruthy();
  expect(screen.getByText('Falta a frente do documento')).toBeTruthy();
  // The documents may have been right, and the account wrong.
  expect(screen.getByRole('button', { name: 'Corrigir nome e CPF' })).toBeTruthy();
  await removeItem('kyc_document_draft_v1');
});

test('who has a verified CPF corrects nothing', async () => {
  status = { kyc_document_status: 'REJECTED', cpf_verified: true };
  await open();
  expect(screen.getByText('Motivo não informado. Entre em contato com o suporte.')).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Corrigir nome e CPF' })).toBeNull();
});

describe('at the partner', () => {
  const goThere = async (session: object) => {
    post.mockResolvedValueOnce({ data: session });
    await press('Continuar');
  };
  const syncs = () => sent().flatMap(([path]) => (path.endsWith('/sync') ? [path] : []));

  beforeEach(() => {
    status = { didit_flow_primary: true };
  });

  test('the check begins with the consent, and only at an address of the web', async () => {
    await open();
    await press('Continuar');
    await act(async () => mockShowApp());
    expect(sent()).toEqual([]);
    fireEvent.press(screen.getByRole('checkbox'));
    await goThere({ session_id: 'a/b', url: 'javascript:alert(1)' });
    expect(screen.getByText('URL indisponível')).toBeTruthy();
    expect(openUrl).not.toHaveBeenCalled();
    await goThere({ url: 'https://parceira.example/1' });
    expect(openUrl).toHaveBeenCalledWith('https://parceira.example/1');
    expect(sent()[0]).toEqual([
      '/kyc/didit/session',
      { consent_accepted: true, consent_notice_version: '2026-10-29' },
    ]);
    // The id of the first answer still counts.
    await act(async () => mockShowApp());
    expect(syncs()).toEqual(['/kyc/didit/session/a%2Fb/sync']);
  });

  test('who is back is asked for the name that could not be read', async () => {
    await open();
    status = {
      ...status,
      kyc_document_status: 'PENDING',
      document_name_notice: 'Falta o nome.',
      needs_declared_document_name: true,
    };
    await act(async () => mockFollowLink('pedravox://identidade?verificationSessionID=abc'));
    expect(syncs()).toEqual(['/kyc/didit/session/abc/sync']);
    type('Nome completo', 'Ana Souza');
    refuse('Digite o nome completo.');
    await press('Enviar para análise');
    expect(screen.getByText('Digite o nome completo.')).toBeTruthy();
    status = { kyc_document_status: 'PENDING' };
    await press('Enviar para análise');
    expect(sent().at(-1)).toEqual(['/kyc/didit/declared-name', { fullName: 'Ana Souza' }]);
    expect(screen.getByText('Em revisão')).toBeTruthy();
  });

  test('who comes back before the end goes on at the partner, until there is another refusal', async () => {
    status = { ...status, kyc_document_status: 'REJECTED', kyc_review_notes: 'Selfie escura.' };
    await open();
    await press('Enviar novamente');
    fireEvent.press(screen.getByRole('checkbox'));
    await goThere({ session_id: 'abc', url: 'https://parceira.example/1' });
    await act(async () => mockShowApp());
    expect(syncs()).toHaveLength(1);
    expect(screen.getByRole('checkbox')).toBeChecked();
    status = { ...status, kyc_review_notes: 'Documento vencido.' };
    await act(async () => mockShowApp());
    expect(screen.getByText('Documento vencido.')).toBeTruthy();
  });

  test('another refusal is shown, and the link that launched the app counts once', async () => {
    mockLaunchLink = 'https://app.pedravox.example/identidade?verificationSessionId=old';
    status = { ...status, kyc_document_status: 'REJECTED', kyc_review_notes: 'Selfie escura.' };
    refuse('Tente de novo.');
    await open();
    screen.unmount();
    await open();
    screen.unmount();
    await open();
    expect(syncs()).toHaveLength(2);

    await press('Enviar novamente');
    expect(screen.getByText('Verifique sua identidade')).toBeTruthy();
    await act(async () => mockFollowLink('/identidade?verificationSessionId=new'));
    expect(screen.getByText('Selfie escura.')).toBeTruthy();
  });
});
