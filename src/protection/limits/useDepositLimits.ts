import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { useServerData } from '../../services/useServerData';
import { toast } from '../../store/toast.store';
import { parseTypedMoney } from '../../utils/formatBrl';
import { serverErrorText } from '../../utils/serverErrorText';
import { useProtection } from '../model/useProtection';
import { readDepositLimits, wantedDepositLimit, type DepositPeriod } from './depositLimits';
import { limitText } from './limitText';

/** The player's own limits for deposits. */
export function useDepositLimits() {
  const limits = useServerData('/wallet/deposit-limits', readDepositLimits);
  const protection = useProtection();
  /** A field that is not among them shows what holds. */
  const [typed, setTyped] = useState<Partial<Record<DepositPeriod, string>>>({});
  const { isBusy, run } = useSingleRequest();

  const change = (period: DepositPeriod, reais: number | null) =>
    run(
      async () => {
        const body = wantedDepositLimit(period, reais);
        const { data } = await api.patch('/wallet/deposit-daily-limit', body, { tellsOwnErrors: true });
        const changed = readDepositLimits(data);
        limits.hold(changed);
        setTyped({});
        const { pendingFrom } = changed.own[period];
        if (pendingFrom) toast.info(`Alteração agendada — passa a valer em ${pendingFrom}.`);
        else toast.success('Limite de depósito atualizado.');
      },
      (failure) => toast.error(serverErrorText(failure, 'Não foi possível salvar o limite.')),
    );

  const field = (period: DepositPeriod) => {
    const saved = limitText(limits.data?.own[period].active ?? null);
    const value = typed[period] ?? saved;
    return {
      value,
      isChanged: value !== saved,
      isBusy,
      onChangeText: (text: string) => setTyped((others) => ({ ...others, [period]: text })),
      onSave: () => {
        const money = parseTypedMoney(value);
        if (money.kind === 'refused') toast.error('Informe o limite em reais.');
        else void change(period, money.kind === 'amount' ? money.value : null);
      },
      onRemove: () => void change(period, null),
    };
  };

  return {
    /** Null until all is known that is to be drawn. */
    limits: protection && limits.data,
    /** The other periods stay with the service. */
    hasAllPeriods: protection?.hasLimits === true,
    field,
  };
}
