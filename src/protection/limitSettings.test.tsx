import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { useToastStore } from '../store/toast.store';
import { DepositDailyLimitSettings } from './DepositDailyLimitSettings';
import { MonthlyLossBudgetSettings } from './MonthlyLossBudgetSettings';

jest.mock('../services/api', () => ({ api: { get: jest.fn(), patch: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const patch = api.patch as jest.Mock;
const press = (name: string) =>
  act(async () => fireEvent.press(screen.getAllByRole('button', { name: new RegExp(`^${name}`) })[0]));
const lastToast = () => useToastStore.getState().toasts.at(-1)?.message;

function answer(replies: Record<string, object>): void {
  jest.mocked(api.get).mockImplementation(async (path) => {
    if (!replies[path]) throw new Error(`No ${path}`);
    return { data: replies[path] } as never;
  });
}

beforeEach(() => {
  jest.useFakeTimers();
  patch.mockReset();
});

describe('deposit limits', () => {
  const LIMITS = { dailyLimitBRL: 500, personalDailyLimitBRL: 50.5 };
  const field = () => screen.getByLabelText('Seu limite diário pessoal (R$)');

  test('a scheduled change leaves the old limit in its field; a refused one, what was typed', async () => {
    answer({ '/wallet/deposit-limits': LIMITS });
    await openScreen('Wallet', DepositDailyLimitSettings);
    expect(screen.queryByLabelText('Seu limite semanal pessoal (R$)')).toBeNull();

    fireEvent.changeText(field(), '1.500');
    patch.mockRejectedValueOnce({ response: { status: 409, data: { error: 'Agora não dá.' } } });
    await press('Salvar');
    expect([lastToast(), field().props.value]).toEqual(['Agora não dá.', '1.500']);

    const from = { pendingPersonalDailyLimitBRL: 1500, personalLimitEffectiveAt: '2027-01-14T21:42:10' };
    patch.mockResolvedValue({ data: { ...LIMITS, ...from } });
    await press('Salvar');
    expect(patch).toHaveBeenLastCalledWith(expect.any(String), { dailyLimitBRL: 1500 }, expect.anything());
    expect(lastToast()).toBe('Alteração agendada — passa a valer em 14/01/2027, 21:42:10.');
    expect(field().props.value).toBe('50.5');
    screen.getByText('Novo limite R$\u00a01.500,00 a partir de 14/01/2027, 21:42:10.');
  });

  test('only an empty field takes a limit away, never an unreadable one', async () => {
    answer({ '/wallet/deposit-limits': LIMITS, '/responsible-play/status': { mode: 'ENFORCE' } });
    await openScreen('Wallet', DepositDailyLimitSettings);
    screen.getByLabelText('Seu limite mensal pessoal (R$)');
    fireEvent.changeText(field(), 'muito');
    await press('Salvar');
    expect([lastToast(), patch.mock.calls]).toEqual(['Informe o limite em reais.', []]);

    patch.mockResolvedValue({ data: { dailyLimitBRL: 500 } });
    fireEvent.changeText(field(), '');
    await press('Salvar');
    expect(patch.mock.calls[0][1]).toEqual({ dailyLimitBRL: null });
    expect(lastToast()).toBe('Limite de depósito atualizado.');
  });
});

describe('the monthly budget', () => {
  const PATH = '/responsible-play/monthly-loss-budget';
  const field = () => screen.getByPlaceholderText('Máximo a perder em 30 dias (R$)');

  test('a change is confirmed before it is sent, and again after a failure', async () => {
    answer({ [PATH]: { activeLimitBRL: 500, remainingBRL: 12.5 } });
    await openScreen('Wallet', MonthlyLossBudgetSettings);
    screen.getByText('Orçamento mensal · R$ 500,00');
    fireEvent.press(screen.getByTestId('monthly-loss-budget-toggle'));
    screen.getByText('Restante neste mês: R$ 12,50');
    await press('Salvar');
    expect(lastToast()).toBe('Este valor já é o seu limite ativo.');
    fireEvent.changeText(field(), '');
    await press('Salvar');
    expect(lastToast()).toBe('Informe um valor válido em reais antes de salvar.');

    fireEvent.changeText(field(), '800');
    await press('Salvar');
    screen.getByText('Confirmar aumento');
    patch.mockRejectedValueOnce(new Error('offline'));
    await press('Confirmar e salvar');
    expect(lastToast()).toBe('Não foi possível salvar.');
    patch.mockResolvedValue({
      data: { activeLimitBRL: 500, pendingLimitBRL: 800, pendingEffectiveLabel: '01/02/2027' },
    });
    await press('Confirmar e salvar');
    expect(patch.mock.calls.map(([, body]) => body)).toEqual([{ limitBRL: 800 }, { limitBRL: 800 }]);
    expect(lastToast()).toBe('Alteração agendada — passa a valer em 01/02/2027.');
    expect(field().props.value).toBe('500');
  });

  test.each([
    ['its end', null],
    ['a higher one', 800],
  ])('while %s is planned, the same sum takes that back', async (_, pendingLimitBRL) => {
    const held = { activeLimitBRL: 500, remainingBRL: 500 };
    answer({ [PATH]: { ...held, pendingLimitBRL, pendingEffectiveLabel: '01/02/2027' } });
    await openScreen('Wallet', MonthlyLossBudgetSettings);
    fireEvent.press(screen.getByTestId('monthly-loss-budget-toggle'));
    screen.getByText(/a partir de 01\/02\/2027\.$/);
    await press('Salvar');
    screen.getByText('Seu orçamento continua como está, e a alteração agendada deixa de valer.');
    patch.mockResolvedValue({ data: { ...held, pendingLimitBRL: null, pendingEffectiveLabel: null } });
    await press('Confirmar e salvar');
    expect(patch.mock.calls.map(([, body]) => body)).toEqual([{ limitBRL: 500 }]);
    expect(lastToast()).toBe('Orçamento de perda mensal atualizado.');
    expect(screen.queryByText(/a partir de/)).toBeNull();
  });

  test('there is nothing to remove without a budget', async () => {
    answer({ [PATH]: {} });
    await openScreen('Wallet', MonthlyLossBudgetSettings);
    await press('Remover');
    expect(lastToast()).toBe('Não há orçamento ativo ou agendado para remover.');
    expect(screen.queryByText('Confirmar remoção do orçamento')).toBeNull();
  });
});
