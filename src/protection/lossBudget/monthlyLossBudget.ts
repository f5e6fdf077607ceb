import { formatBrl, parseTypedMoney } from '../../utils/formatBrl';

export type MonthlyLossBudgetChange = 'first' | 'reduce' | 'increase' | 'remove' | 'unchanged';

export const MONTHLY_LOSS_BUDGET_PROMPT =
  'Qual é o máximo que você aceita perder neste mês sem comprometer suas despesas essenciais?';

const LOCK_LINE =
  'Você não poderá desfazer essa decisão imediatamente. Alterações valerão a partir do próximo mês.';

const DEFERRAL =
  'Aumentos e remoções só passam a valer no início do próximo mês. Não há janela livre no dia 1: pedidos feitos até o dia 1 também valem só no mês seguinte.';

export const MONTHLY_LOSS_BUDGET_INTRO_RULE = `O primeiro limite passa a valer imediatamente. ${DEFERRAL}`;

/** Reais; null for what is no amount. */
export function parseMonthlyLossBudgetDraft(typed: string): number | null {
  const money = parseTypedMoney(typed);
  return money.kind === 'amount' ? money.value : null;
}

export function classifyMonthlyLossBudgetChange(
  active: number | null | undefined,
  next: number | null,
): MonthlyLossBudgetChange {
  if (next === null) return 'remove';
  if (active === null || active === undefined) return 'first';
  if (next === active) return 'unchanged';
  return next < active ? 'reduce' : 'increase';
}

interface ConfirmCopy {
  title: string;
  amount: string | null;
  lockLine: string | null;
  effectLine: string;
}

export function monthlyLossBudgetConfirmCopy(
  kind: MonthlyLossBudgetChange,
  limitBRL: number | null,
): ConfirmCopy {
  const amount = formatBrl(limitBRL);
  const lines = { amount, lockLine: LOCK_LINE };
  switch (kind) {
    case 'remove':
      return {
        title: 'Confirmar remoção do orçamento',
        amount: null,
        lockLine: null,
        effectLine: `Você está removendo o orçamento de perda mensal. ${DEFERRAL}`,
      };
    case 'first':
      return {
        ...lines,
        title: 'Confirmar orçamento mensal',
        effectLine:
          'Este será seu primeiro limite de perda mensal. Passa a valer imediatamente. Reduzir um limite existente também vale na hora.',
      };
    case 'reduce':
      return {
        ...lines,
        title: 'Confirmar redução',
        effectLine:
          'A redução do limite passa a valer imediatamente. Aumentar ou remover o orçamento só vale no início do próximo mês.',
      };
    case 'increase':
      return {
        ...lines,
        title: 'Confirmar aumento',
        effectLine: `O novo limite será ${amount}. ${DEFERRAL}`,
      };
    case 'unchanged':
      return {
        ...lines,
        title: 'Manter orçamento atual',
        effectLine: 'Seu orçamento continua como está, e a alteração agendada deixa de valer.',
      };
  }
}
