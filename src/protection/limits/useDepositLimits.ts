import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { useServerData } from '../../services/useServerData';
import { toast } from '../../store/toast.store';
import { parseTypedMoney } from '../../utils/formatBrl';
import { changeErrorText, changeForSure } from '../model/changeForSure';
import { useProtection } from '../model/useProtection';
import { readDepositLimits, wantedDepositLimit, type DepositPeriod } from './depositLimits';
import { limitText } from './limitText';
import { comesTo, tellOfLimit } from './ownLimit';

const QUIETLY = { tellsOwnErrors: true };

/** The player's own limits for deposits. */
export function useDepositLimits() {
  const limits = useServerData('/wallet/deposit-limits', readDepositLimits, QUIETLY);
  const protection = useProtection();
  /** A field that is not among them shows what holds. */
  const [typed, setTyped] = useState<Partial<Record<DepositPeriod, string>>>({});
  const { isBusy, run } = useSingleRequest();

  const change = (period: DepositPeriod, reais: number | null) =>
    run(
      async () => {
        const changed = await changeForSure({
          send: () => api.patch('/wallet/deposit-daily-limit', wantedDepositLimit(period, reais), QUIETLY),
          read: readDepositLimits,
          findOut: limits.findOut,
          isDone: ({ own }) => comesTo(own[period], reais),
        });
        limits.hold(changed);
        setTyped({});
        tellOfLimit(changed.own[period], 'Limite de depósito atualizado.');
      },
      (failure) => toast.error(changeErrorText(failure, 'Não foi possível salvar o limite.')),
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
    /** Drawn once all is known, or cannot be. */
    of: { ...limits, data: protection.data === null && protection.failure === null ? null : limits.data },
    /** The other periods stay with the service. */
    hasAllPeriods: protection.data?.hasLimits === true,
    field,
  };
}
