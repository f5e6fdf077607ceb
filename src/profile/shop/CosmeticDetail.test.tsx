import { fireEvent, render, screen } from '@testing-library/react-native';
import { readCosmeticsInventory, type CosmeticItem } from '../../store/cosmetics';
import { CosmeticDetail } from './CosmeticDetail';

jest.mock('../../theme/dialogs/useCloseOnLeave', () => ({ useCloseOnLeave: jest.fn() }));

const inventory = readCosmeticsInventory({
  balance: 100,
  shop: [
    { id: 'tomato', name: 'Tomate', category: 'REACTION', priceCoins: 15, consumable: true, quantity: 5 },
  ],
  inventory: [
    { id: 'star', name: 'Estrela', category: 'BADGE' },
    { id: 'sun', name: 'Sol', category: 'BADGE' },
  ],
});
const [star, sun] = inventory.inventory;
const [tomato] = inventory.shop;

const actions = {
  busyId: null,
  justBoughtId: null,
  buy: jest.fn(),
  toggleEquip: jest.fn(),
  forgetBought: jest.fn(),
};
const onClose = jest.fn();
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

const detail = (
  item: CosmeticItem | null,
  pane: 'shop' | 'collection' = 'collection',
  busyId: string | null = null,
) => (
  <CosmeticDetail
    {...{ item, pane, inventory, onClose }}
    actions={{ ...actions, busyId }}
    onShowCollection={jest.fn()}
  />
);

test('what is put on late closes its own dialog, and no other', () => {
  const { rerender } = render(detail(star));
  fireEvent.press(screen.getByRole('button', { name: 'Usar' }));
  const [[, , onDone]] = actions.toggleEquip.mock.calls;
  rerender(detail(sun));
  onDone();
  expect(onClose).not.toHaveBeenCalled();
  rerender(detail(star));
  onDone();
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('while another item is bought the button says that it takes no press, and keeps its title', () => {
  render(detail(sun, 'collection', star.id));
  expect(screen.getByRole('button', { name: 'Usar' })).toBeBusy();
  expect(screen.getByText('Usar')).toBeTruthy();
});

test('nobody buys a sixth tomato', () => {
  render(detail(tomato, 'shop'));
  expect(screen.getByText('Você tem 5 de 5 tomates.')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Limite atingido' }));
  expect(actions.buy).not.toHaveBeenCalled();
});
