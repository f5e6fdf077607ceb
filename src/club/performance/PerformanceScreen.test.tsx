import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../../tests/helpers/openScreen';
import { api } from '../../services/api';
import { PerformanceScreen } from './PerformanceScreen';

jest.mock('../../utils/vipMenu', () => ({
  ...jest.requireActual('../../utils/vipMenu'),
  VIP_MENU_ENABLED: true,
  VIP_PERFORMANCE_UI_ENABLED: true,
}));
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../../services/api', () => ({ api: { get: jest.fn() }, apiUrl: (path: string) => path }));
const get = jest.mocked(api.get);

const REPORT = { availableStakesCents: [200, 500], comebacks: { considered: 2, usable: 2, wins: 1 } };
const rows = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    gameId: `g${index}`,
    finishedAt: '2027-01-02T15:00:00Z',
    mode: 'FFA_4P',
    stakeCents: 500,
    won: index === 0,
    netRealCents: index === 0 ? 1300 : -500,
  }));

let answer: (path: string) => object;
beforeEach(() => {
  get.mockReset();
  get.mockImplementation(async (path) => ({ data: answer(path) }) as never);
  answer = (path) => (path.includes('/matches?') ? { matches: rows(2), page: 1, pages: 1 } : REPORT);
});

const choose = (name: string) => act(async () => fireEvent.press(screen.getByRole('radio', { name })));
const click = (name: string | RegExp) => act(async () => fireEvent.press(screen.getByLabelText(name)));
const lastQuery = () => get.mock.lastCall?.[0].split('?')[1];

test('each choice asks anew, and one that is no longer shown still counts', async () => {
  await openScreen('Performance', PerformanceScreen);
  expect(lastQuery()).toBe('days=30&mode=all&draw=all');
  await choose('Sem compra');
  await choose('R$ 5,00');
  await choose('Individual 4P');
  expect(lastQuery()).toBe('days=30&mode=FFA_4P&draw=without&stakeCents=500');
  expect(screen.queryByRole('radio', { name: 'Sem compra' })).toBeNull();
  await choose('Todas as inscrições');
  expect(lastQuery()).toBe('days=30&mode=FFA_4P&draw=without');

  get.mockClear();
  await choose('Todas as inscrições');
  expect(get).toHaveBeenCalledTimes(1);
});

test('the stakes stay to be chosen when a report does not come', async () => {
  await openScreen('Performance', PerformanceScreen);
  answer = () => {
    throw new Error('offline');
  };
  await choose('R$ 2,00');
  screen.getByText('Não foi possível carregar seu desempenho.');
  answer = () => REPORT;
  await choose('R$ 5,00');
  screen.getByText('Evolução');
});

test('who is no member is told where the figures are', async () => {
  answer = () => {
    throw { response: { status: 403, data: { code: 'VIP_REQUIRED', error: 'Precisa do VIP.' } } };
  };
  await openScreen('Performance', PerformanceScreen);
  screen.getByText(/faz parte do Pedravox VIP/);
  expect(screen.queryByText('Evolução')).toBeNull();
});

test('the matches behind a figure come in pages, and one that fails can be asked for again', async () => {
  answer = (path) =>
    path.includes('/matches?') ? { matches: rows(2), page: Number(path.at(-1)), pages: 2 } : REPORT;
  await openScreen('Performance', PerformanceScreen);
  expect(screen.queryByLabelText('Ver partidas: fechando a partida')).toBeNull();
  await click('Ver partidas: virando o jogo');
  expect(lastQuery()).toBe('days=30&mode=all&draw=all&metric=comebacks&page=1');
  screen.getByText('Partidas: viradas');
  screen.getByText('Vitória · +R$ 13,00');
  screen.getByText('1/2');
  await click('Próxima');
  screen.getByText('2/2');
  expect(screen.getByLabelText('Próxima')).toBeDisabled();

  await choose('7 dias');
  expect(lastQuery()).toBe('days=7&mode=all&draw=all&metric=comebacks&page=1');
  answer = (path) => {
    if (path.includes('/matches?')) throw new Error('offline');
    return REPORT;
  };
  await click('Próxima');
  expect(screen.queryByText('Nenhuma partida.')).toBeNull();
  answer = () => ({ matches: [], page: 2, pages: 2 });
  await act(async () => fireEvent.press(screen.getByText('Tentar novamente')));
  screen.getByText('Nenhuma partida.');
  await click('Fechar');
  expect(screen.queryByText('Partidas: viradas')).toBeNull();
});
