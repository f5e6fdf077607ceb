import { act, fireEvent, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { openScreen } from '../../../tests/helpers/openScreen';
import { copyText } from '../../platform/clipboard';
import { openUrl } from '../../platform/openUrl';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { VipScreen } from './VipScreen';

jest.mock('../../utils/vipMenu', () => ({
  ...jest.requireActual('../../utils/vipMenu'),
  vipSupportVisible: ({ saleOpen, vipActive }: Record<string, boolean>) => saleOpen && vipActive,
}));
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../../platform/clipboard', () => ({ copyText: jest.fn(async () => undefined) }));
jest.mock('../../platform/openUrl', () => ({ openUrl: jest.fn(async () => undefined) }));
jest.mock('../../services/api', () => ({
  api: { get: jest.fn(), post: jest.fn() },
  apiUrl: (path: string) => path,
}));
const get = jest.mocked(api.get);
const post = jest.mocked(api.post);

const OFFER = { open: true, priceCents: 1490, durationDays: 30 };
const ORDER = { id: 'o1', amountCents: 1490, days: 30, qrCode: 'PIX', expiresAt: null };
const CASE = { kind: 'review', reference: 'VP-1', amountCents: 1490, receivedCents: null };
const NEXT = {
  id: 2,
  startsAt: '2027-02-01T12:00:00Z',
  endsAt: '2027-03-03T12:00:00Z',
  source: 'ADMIN',
  days: 30,
};

let vip: object;
beforeEach(() => {
  jest.useFakeTimers();
  useAuthStore.setState({ user: { id: 'ana', name: 'Ana', nickname: 'aninha' } });
  vip = { state: 'available', offer: OFFER };
  get.mockReset();
  get.mockImplementation(
    async (path) => ({ data: path === '/game/me/vip' ? vip : { messages: 'none' } }) as never,
  );
  post.mockReset();
  post.mockResolvedValue({ data: {} } as never);
});

const open = () => openScreen('Vip', VipScreen);
const press = (name: string) => act(async () => fireEvent.press(screen.getByLabelText(name)));
const refuse = (code: string, error?: string) =>
  post.mockRejectedValueOnce({ response: { status: 409, data: { code, error } } });
const isShown = (text: string | RegExp) => screen.queryByText(text) !== null;

test('an order keeps its key only while the bank may have it', async () => {
  await open();
  for (const code of ['PSP_UNCERTAIN', 'PSP_DOWN', 'KYC_REQUIRED']) {
    refuse(code, code === 'PSP_DOWN' ? undefined : 'Agora não.');
    await press('Assinar por Pix');
    expect(isShown('Agora não.')).toBe(code !== 'PSP_DOWN');
    expect(isShown('Verificar conta')).toBe(code === 'KYC_REQUIRED');
  }
  vip = { state: 'pending', offer: OFFER, pendingOrder: ORDER };
  await press('Assinar por Pix');
  screen.getByText('Aguardando confirmação');
  const keys = post.mock.calls.map(([, body]) => (body as { idempotencyKey: string }).idempotencyKey);
  expect(keys[1]).toBe(keys[0]);
  expect(new Set(keys).size).toBe(3);
});

test('an order whose answer got lost is there, or can be made again under its key', async () => {
  await open();
  post.mockRejectedValueOnce(new Error('Network Error'));
  await press('Assinar por Pix');
  screen.getByText('Não sabemos se o Pix foi gerado. Tente de novo: você não paga duas vezes.');
  vip = { state: 'pending', offer: OFFER, pendingOrder: ORDER };
  post.mockRejectedValueOnce(new Error('Network Error'));
  await press('Assinar por Pix');
  screen.getByText('Aguardando confirmação');
  const [first, second] = post.mock.calls.map(([, body]) => body);
  expect(second).toEqual(first);

  // It has run out: the next one is another order, and nothing is said of the first.
  vip = { state: 'available', offer: OFFER };
  await act(() => jest.advanceTimersByTimeAsync(15_000));
  expect(isShown(/^Não sabemos/)).toBe(false);
  await press('Assinar por Pix');
  expect(post.mock.lastCall?.[1]).not.toEqual(first);
});

test.each<[string, object, shown: string[], hidden: string[]]>([
  [
    'a payment that is waited for hides what was wrong before',
    { offer: OFFER, pendingOrder: ORDER, paymentCase: CASE },
    ['Aguardando confirmação', 'Copiar código Pix'],
    ['Seu pagamento está em análise', 'Assinar por Pix'],
  ],
  [
    'nobody pays again while a payment is looked at',
    { offer: OFFER, purchaseBlocked: true, paymentCase: CASE },
    ['Seu pagamento está em análise'],
    ['Assinar por Pix', 'A assinatura ainda não está disponível.'],
  ],
  ['nothing is on sale', { offer: {} }, ['A assinatura ainda não está disponível.'], ['Assinar por Pix']],
  [
    'a member sees the days to come, and can ask the support',
    { state: 'active', active: true, activeUntil: '2027-02-01T12:00:00Z', nextPeriod: NEXT, offer: OFFER },
    [
      'Ativo até 1 fev, 09h',
      'Próximo período de 01/02 a 03/03 · Cortesia',
      'Suporte VIP',
      'Detalhes do plano',
      'Renovar por Pix',
    ],
    ['Atendimento'],
  ],
  [
    'whoever has been a member sees the days that were',
    { state: 'expired', lastEnd: '2027-01-01T12:30:00Z', nextPeriod: NEXT, periods: [NEXT], offer: OFFER },
    [
      'Encerrado em 1 jan, 09h30',
      'Há dias marcados a partir de 01/02.',
      '01/02 a 03/03 · Cortesia · 30 dias',
      'Renovar por Pix',
    ],
    ['Suporte VIP'],
  ],
])('%s', async (_, sent, shown, hidden) => {
  vip = sent;
  await open();
  expect(shown.filter((text) => !isShown(text))).toEqual([]);
  expect(hidden.filter(isShown)).toEqual([]);
});

test('a code that is still being made is asked for again', async () => {
  vip = { offer: OFFER, pendingOrder: { ...ORDER, qrCode: '' } };
  await open();
  screen.getByText('Gerando o código Pix…');
  vip = { offer: OFFER, pendingOrder: ORDER };
  await act(() => jest.advanceTimersByTimeAsync(15_000));
  await press('Copiar código Pix');
  expect(copyText).toHaveBeenCalledWith('PIX');
  screen.getByText('Código copiado');
  await act(() => jest.advanceTimersByTimeAsync(2000));
  screen.getByText('Copiar código Pix');
});

test('a mail to the support names the order, and without a mail program the address is copied', async () => {
  vip = { offer: OFFER, paymentCase: CASE };
  await open();
  const [support] = screen.getAllByLabelText('Suporte');
  await act(async () => fireEvent.press(support));
  const mail = new URL(jest.mocked(openUrl).mock.lastCall![0]);
  expect([mail.searchParams.get('subject'), mail.searchParams.get('body')]).toEqual([
    'Pedravox VIP — pedido VP-1',
    'Apelido: aninha\nID: ana\nPedido: VP-1',
  ]);
  jest.mocked(openUrl).mockRejectedValueOnce(new Error('No program'));
  await act(async () => fireEvent.press(support));
  const address = `${mail.pathname} · pedido VP-1`;
  expect(copyText).toHaveBeenLastCalledWith(address);
  screen.getByText(`Não foi possível abrir o e-mail. Endereço copiado: ${address}`);
  await act(() => jest.advanceTimersByTimeAsync(20));
  expect(screen.UNSAFE_getByType(ScrollView).instance.scrollToEnd).toHaveBeenCalled();
});

test('a question is sent as it was typed, and stays in its fields when it does not arrive', async () => {
  vip = { state: 'active', active: true, offer: OFFER };
  await open();
  const type = (field: string, text: string) => fireEvent.changeText(screen.getByLabelText(field), text);
  type('Mensagem', 'Onde está o selo?');
  type('Assunto', 'ab ');
  expect(screen.getByLabelText('Enviar')).toBeDisabled();
  type('Assunto', 'Selo ');
  refuse('DOWN');
  await press('Enviar');
  screen.getByText('Não foi possível enviar.');
  get.mockResolvedValue({ data: { messages: [{ id: 1, subject: 'Selo', status: 'ANSWERED' }] } } as never);
  await press('Enviar');
  expect(post).toHaveBeenLastCalledWith(
    '/game/me/vip/support',
    { subject: 'Selo ', message: 'Onde está o selo?' },
    expect.anything(),
  );
  expect(screen.getByLabelText('Assunto').props.value).toBe('');
  screen.getByText('Resposta indisponível no app. Use o e-mail de suporte se precisar.');
});
