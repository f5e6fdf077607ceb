import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { VectorAnimation } from '../platform/vectorAnimation';
import { readCosmeticsInventory } from '../store/cosmetics';
import { api } from '../services/api';
import { BatidaShopPreview } from './BatidaShopPreview';

jest.mock('../platform/vectorAnimation', () => ({
  VectorAnimation: jest.fn(() => null),
  prepareVectorAnimation: jest.fn(),
}));
jest.mock('../platform/appState', () => ({
  currentAppState: () => 'active',
  subscribeAppState: () => () => undefined,
}));
jest.mock('../services/api', () => ({
  api: { get: jest.fn() },
  apiPathSegment: (id: string) => {
    if (id === '..') throw new Error('Invalid id in a request path');
    return id;
  },
}));

const DOCUMENT = { fr: 30, ip: 0, op: 60, w: 768, h: 768, layers: [{ ty: 4 }] };

beforeEach(() => {
  jest.useFakeTimers();
  jest
    .mocked(api.get)
    .mockReset()
    .mockResolvedValue({ data: DOCUMENT } as never);
  jest.mocked(VectorAnimation).mockClear();
});
afterEach(() => jest.useRealTimers());

const open = async (animation: object = { profile: 'BATIDA_V1', versionId: 'v1', posterFrame: 45 }) => {
  const { shop } = readCosmeticsInventory({
    shop: [{ id: 'sol', name: 'Sol da Vila', category: 'WIN_ANIMATION', priceCoins: 1500, animation }],
  });
  render(<BatidaShopPreview item={shop[0]} onClose={jest.fn()} />);
  await act(async () => undefined);
};

const player = () => jest.mocked(VectorAnimation).mock.lastCall![0];
const becomeReady = () => act(() => player().onReady());
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const texts = (...shown: string[]) => shown.map((text) => screen.queryByText(text) !== null);

test('another way to win plays it anew, and its texts wait for the picture', async () => {
  await open();
  expect(screen.getByText('1500 Moedas do Clube')).toBeTruthy();
  becomeReady();
  pass(2000);
  expect(texts('SIMPLES', 'VOCÊ', '+1 PONTO')).toEqual([true, true, true]);

  fireEvent.press(screen.getByRole('radio', { name: 'Carroça' }));
  pass(500);
  expect(texts('BATIDA!', 'SIMPLES', 'CARROÇA')).toEqual([false, false, false]);
  becomeReady();
  expect(player().motion).toEqual({ frame: 0, isPlaying: true });
  pass(500);
  expect(texts('BATIDA!', 'CARROÇA', 'VOCÊ', '+2 PONTOS')).toEqual([true, true, true, true]);
  expect(api.get).toHaveBeenCalledTimes(1);
});

test('the still picture has its texts at once', async () => {
  await open();
  fireEvent.press(screen.getByText('Movimento reduzido'));
  becomeReady();
  expect(player().motion).toEqual({ frame: 45, isPlaying: false });
  expect(texts('BATIDA!', 'Com movimento')).toEqual([true, true]);
});

test.each([
  [{ profile: 'BATIDA_V1' }, 0, 'Esta animação ainda não tem arquivo.'],
  [{ profile: 'BATIDA_V1', versionId: '..' }, 0, 'Não foi possível abrir a prévia.'],
  // Refused by whoever reads it.
  [{ profile: 'BATIDA_V1', versionId: 'script' }, 1, 'Não foi possível abrir a prévia.'],
])('without a file that can be played (%j) it says so', async (animation, requests, text) => {
  jest.mocked(api.get).mockResolvedValue({ data: { ...DOCUMENT, layers: [{ ty: 5 }] } } as never);
  await open(animation);
  expect(screen.getByText(text)).toBeTruthy();
  expect(api.get).toHaveBeenCalledTimes(requests);
  expect(VectorAnimation).not.toHaveBeenCalled();
});
