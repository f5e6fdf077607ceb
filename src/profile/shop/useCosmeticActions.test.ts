import { act, renderHook } from '@testing-library/react-native';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { useToastStore } from '../../store/toast.store';
import { readCosmeticsInventory } from '../../store/cosmetics';
import { useCosmeticActions } from './useCosmeticActions';

jest.mock('../../services/api', () => ({ api: { post: jest.fn() } }));

const { shop } = readCosmeticsInventory({
  shop: [
    { id: 'toucan', category: 'AVATAR', priceCoins: 240 },
    { id: 'gecko', category: 'AVATAR', priceCoins: 80 },
    { id: 'tomato', name: 'Tomate', category: 'REACTION', priceCoins: 15, consumable: true },
  ],
});
const [toucan, gecko, tomato] = shop;

const refusal = (status: number, data: object = {}) => ({ response: { status, data } });
const NO_ANSWER = new Error('Network Error');

let reload: jest.Mock;
const findOut = jest.fn();
let shown: () => void;
const open = () => renderHook(() => useCosmeticActions({ reload, findOut })).result;

let players = 0;
beforeEach(() => {
  players += 1;
  useAuthStore.setState({ user: { id: `ana-${players}` } });
  jest.useFakeTimers();
  jest
    .mocked(api.post)
    .mockReset()
    .mockResolvedValue({ data: {} } as never);
  // The screen shows what has changed when the test says so.
  reload = jest.fn(() => new Promise<void>((resolve) => (shown = resolve)));
  findOut.mockReset().mockResolvedValue(null);
  useToastStore.setState({ toasts: [] });
});

afterEach(() => jest.useRealTimers());

const toasts = () => useToastStore.getState().toasts.map(({ message }) => message);
const answer = (failure: unknown) => jest.mocked(api.post).mockRejectedValueOnce(failure);

/** Of the purchases sent so far, 1 for the first key and so on. */
function keysInOrder(): number[] {
  const keys = jest.mocked(api.post).mock.calls.map(([, body, options]) => {
    const { idempotencyKey } = body as { idempotencyKey: string };
    expect(options?.headers).toEqual({ 'Idempotency-Key': idempotencyKey });
    return idempotencyKey;
  });
  return keys.map((key) => [...new Set(keys)].indexOf(key) + 1);
}

const UNKNOWN = 'Não sabemos se a compra foi feita. Tente de novo: você não paga duas vezes.';
const NOT_BOUGHT = 'A compra não foi feita. Suas moedas continuam com você.';

test.each([
  ['no answer, and none to the question what is true', NO_ANSWER, null, UNKNOWN, [1, 1]],
  ['an answer that leaves it open', refusal(503), {}, NOT_BOUGHT, [1, 1]],
  ['an ended session', refusal(401), {}, 'Não foi possível desbloquear.', [1, 1]],
  ['a refusal', refusal(409, { error: 'Saldo insuficiente.' }), {}, 'Saldo insuficiente.', [1, 2]],
])('after %s the next try is known for what it is', async (_what, failure, truth, words, keys) => {
  const actions = open();
  answer(failure);
  findOut.mockResolvedValueOnce(truth && readCosmeticsInventory(truth));
  await act(() => actions.current.buy(toucan));
  expect(actions.current).toMatchObject({ busyId: null, justBoughtId: null });
  expect(toasts()).toEqual([words]);
  // What another device has done since is shown with the refusal.
  expect(reload).toHaveBeenCalledTimes(keys[1] - 1);
  await act(async () => void actions.current.buy(toucan));
  expect(keysInOrder()).toEqual(keys);
  expect(actions.current.justBoughtId).toBe('toucan');
});

test('each item keeps the key under which it may have been paid', async () => {
  const actions = open();
  for (const item of [toucan, gecko, toucan]) {
    answer(NO_ANSWER);
    await act(() => actions.current.buy(item));
  }
  expect(keysInOrder()).toEqual([1, 2, 1]);
});

test.each([
  ['has shown it', 1, 1, 'A compra anterior deu certo, e você não pagou de novo.'],
  ['does not know of it yet', 0, 1, 'Tomate na mão. Você tem 1 de 5.'],
])(
  'who has left the shop and tries again pays once, also where the shop %s',
  async (_, shownBefore, held, words) => {
    const first = renderHook(() => useCosmeticActions({ reload, findOut }));
    answer(NO_ANSWER);
    await act(() => first.result.current.buy(tomato));
    first.unmount();
    const actions = open();
    findOut.mockResolvedValue(readCosmeticsInventory({ shop: [{ ...tomato, quantity: held }] }));
    await act(async () => void actions.current.buy({ ...tomato, quantity: shownBefore }));
    expect(toasts()).toEqual([UNKNOWN, words]);
    await act(async () => shown());
    await act(async () => void actions.current.buy({ ...tomato, quantity: held }));
    expect(keysInOrder()).toEqual([1, 1, 2]);
  },
);

test('what was done although its answer got lost goes on as done', async () => {
  const actions = open();
  const onDone = jest.fn();
  const loseAnswer = (truth: object) => {
    answer(NO_ANSWER);
    findOut.mockResolvedValueOnce(readCosmeticsInventory(truth));
  };
  loseAnswer({ inventory: [toucan] });
  await act(() => actions.current.buy(toucan));
  expect(actions.current.justBoughtId).toBe('toucan');
  loseAnswer({ inventory: [toucan], loadout: { avatarId: 'toucan' } });
  await act(() => actions.current.toggleEquip(toucan, 'equip', onDone));
  expect(onDone).toHaveBeenCalledTimes(1);
  loseAnswer({ shop: [{ ...tomato, quantity: 1 }] });
  await act(() => actions.current.buy(tomato, onDone));
  expect(onDone).toHaveBeenCalledTimes(2);
  expect(toasts()).toEqual(['Tomate na mão. Você tem 1 de 5.']);
});

test('two taps buy once, and nothing else is asked for until the screen shows what was bought', async () => {
  const actions = open();
  const onBought = jest.fn();
  await act(async () => {
    void actions.current.buy(tomato, onBought);
    void actions.current.buy(tomato, onBought);
  });
  expect(onBought).toHaveBeenCalledTimes(1);
  expect(actions.current).toMatchObject({ busyId: 'tomato', justBoughtId: null });
  await act(() => actions.current.toggleEquip(gecko, 'equip'));
  expect(api.post).toHaveBeenCalledTimes(1);
  await act(async () => shown());
  expect(actions.current.busyId).toBeNull();
});

test('another price is not paid: the screen brings it, and the next purchase names it', async () => {
  const actions = open();
  answer(refusal(409, { code: 'PRICE_CHANGED', error: 'O preço mudou.' }));
  await act(async () => void actions.current.buy(toucan));
  expect(reload).toHaveBeenCalledTimes(1);
  await act(async () => shown());
  expect(actions.current.justBoughtId).toBeNull();
  expect(toasts()).toEqual([]);
  await act(async () => void actions.current.buy({ ...toucan, priceCoins: 260 }));
  const prices = jest.mocked(api.post).mock.calls.map(([, body]) => (body as typeof toucan).priceCoins);
  expect(prices).toEqual([240, 260]);
});

test('what is put on is shown before the dialog goes; a refusal keeps it', async () => {
  const actions = open();
  const onDone = jest.fn();
  answer(refusal(409));
  await act(() => actions.current.toggleEquip(gecko, 'equip', onDone));
  expect(toasts()).toEqual(['Não foi possível equipar.']);
  await act(async () => void actions.current.toggleEquip(gecko, 'equip', onDone));
  expect(onDone).not.toHaveBeenCalled();
  await act(async () => shown());
  expect(onDone).toHaveBeenCalledTimes(1);
});
