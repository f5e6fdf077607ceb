import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { useGameStore, type MatchProposal } from '../store/game.store';
import { useMomentsStore } from './moments.store';
import { MomentsSheet } from './MomentsSheet';

jest.mock('../services/api', () => ({
  api: { get: jest.fn(), post: jest.fn(), delete: jest.fn() },
  apiUrl: (path: string) => `http://localhost${path}`,
  apiPathSegment: String,
}));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const [get, post, remove] = [api.get, api.post, api.delete] as jest.Mock[];

const moment = (id: string, more = {}) => ({
  id,
  gameId: `game of ${id}`,
  url: `/${id}`,
  width: 576,
  height: 1280,
  mode: 'INDIVIDUAL_1V1',
  createdAt: '2027-01-12T19:12:08.000Z',
  expiresAt: '2099-01-19T19:12:08.000Z',
  publishable: true,
  entryAmount: 5,
  prizeAmount: 9,
  ...more,
});

const onClose = jest.fn();
const onPick = jest.fn();
const settle = () => act(() => new Promise((resolve) => setImmediate(resolve)));

async function open(moments: object[], more: Partial<Parameters<typeof MomentsSheet>[0]> = {}) {
  useMomentsStore.setState({ status: null, loadedAt: Date.now() });
  get.mockReset().mockResolvedValue({ data: { moments, maxDrafts: 10 } });
  await openScreen('Social', () => <MomentsSheet visible onClose={onClose} {...more} />);
  await settle();
}

async function press(name: string, at = 0) {
  fireEvent.press(screen.getAllByRole('button', { name })[at]);
  await settle();
}

const sentKeys = () => post.mock.calls.map(([, { requestId }]) => requestId);

beforeEach(() => post.mockReset().mockResolvedValue({ data: {} }));

test('a moment that did not arrive is the same one when it is sent again, until its caption changes', async () => {
  await open([moment('m1')]);
  await press('Compartilhar');
  post.mockRejectedValue(new Error('Network Error'));
  await press('Enviar no chat');
  expect(screen.getByText('Não foi possível enviar. O momento continua salvo.')).toBeOnTheScreen();
  await press('Enviar no chat');
  fireEvent.changeText(screen.getByLabelText('Legenda'), 'Olha só');
  post.mockResolvedValue({ data: {} });
  await press('Enviar no chat');
  const [first, second, third] = sentKeys();
  expect([second === first, third === first]).toEqual([true, false]);
  expect(post).toHaveBeenLastCalledWith('/social/chat', {
    text: 'Olha só',
    moment: { momentId: 'm1', showEntry: true, showPrize: false },
    requestId: third,
  });
  expect(screen.getByText('Momento enviado no chat.')).toBeOnTheScreen();
});

test('one that is picked shows only the amounts that its player wants', async () => {
  await open([moment('m1'), moment('m2', { publishable: false })], { onPick });
  expect(screen.queryByRole('button', { name: 'Apagar' })).toBeNull();
  await press('Escolher', 1);
  expect(screen.getByRole('button', { name: 'Anexar' })).toBeDisabled();
  await press('Voltar');
  await press('Escolher');
  expect(screen.queryByLabelText('Legenda')).toBeNull();
  fireEvent.press(screen.getByRole('switch', { name: 'Mostrar valor de entrada' }));
  fireEvent.press(screen.getByRole('switch', { name: 'Mostrar prêmio recebido' }));
  await press('Anexar');
  expect(onPick).toHaveBeenCalledWith(
    { momentId: 'm1', showEntry: false, showPrize: true },
    expect.objectContaining({ url: '/m1', entryAmount: undefined, prizeAmount: 9 }),
  );
  expect(onClose).toHaveBeenCalled();
});

test('it is deleted at the second tap, and the list is read anew', async () => {
  remove.mockResolvedValue({ data: {} });
  await open([moment('m1'), moment('m2')]);
  await press('Apagar');
  await press('Apagar');
  expect(remove).not.toHaveBeenCalled();
  get.mockResolvedValue({ data: { moments: [moment('m1')], maxDrafts: 10 } });
  await press('Confirmar exclusão');
  expect(remove).toHaveBeenCalledWith('/social/moments/m2');
  expect(screen.getByText('1 de 10 salvos.')).toBeOnTheScreen();
});

test('those of the table lead, and a proposed match hides the sheet without ending it', async () => {
  await open([moment('m1'), moment('m2')], { focusGameId: 'game of m2' });
  await press('Abrir momento');
  fireEvent.changeText(screen.getByLabelText('Legenda'), 'Olha só');
  act(() => useGameStore.setState({ matchProposal: { gameId: 'g' } as MatchProposal }));
  expect(screen.queryByLabelText('Legenda')).toBeNull();
  act(() => useGameStore.setState({ matchProposal: null }));
  expect(screen.getByLabelText('Legenda')).toHaveDisplayValue('Olha só');
  await press('Enviar no chat');
  expect(post.mock.lastCall?.[1]).toMatchObject({ moment: { momentId: 'm2' } });
});
