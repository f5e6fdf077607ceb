import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { useServerData } from '../../services/useServerData';
import { toast } from '../../store/toast.store';
import { asFinite, asRecord, asText } from '../../utils/readFields';
import { limitText } from '../limits/limitText';
import { comesTo, tellOfLimit, type OwnLimit } from '../limits/ownLimit';
import { changeErrorText, changeForSure } from '../model/changeForSure';
import {
  classifyMonthlyLossBudgetChange,
  parseMonthlyLossBudgetDraft,
  type MonthlyLossBudgetChange,
} from './monthlyLossBudget';
import { refreshProtection } from '../protection.store';

const PATH = '/responsible-play/monthly-loss-budget';
const QUIETLY = { tellsOwnErrors: true };

/** All amounts are reais. */
interface MonthlyLossBudget extends OwnLimit {
  remaining: number | null;
}

const readBudget = (reply: unknown): MonthlyLossBudget => {
  const { activeLimitBRL, pendingLimitBRL, pendingEffectiveLabel, remainingBRL } = asRecord(reply);
  return {
    active: asFinite(activeLimitBRL) ?? null,
    pending: asFinite(pendingLimitBRL) ?? null,
    pendingFrom: asText(pendingEffectiveLabel) ?? '',
    remaining: asFinite(remainingBRL) ?? null,
  };
};

/** A change that the player has yet to confirm. */
interface WantedChange {
  kind: MonthlyLossBudgetChange;
  limit: number | null;
}

export function useMonthlyLossBudget() {
  const of = useServerData(PATH, readBudget, QUIETLY);
  const { data: budget, hold } = of;
  /** Null until the player types: then the field shows what holds. */
  const [typed, setTyped] = useState<string | null>(null);
  const [wanted, setWanted] = useState<WantedChange | null>(null);
  const { isBusy, run } = useSingleRequest();
  const saved = limitText(budget?.active ?? null);
  const draft = typed ?? saved;

  const save = () => {
    const limit = parseMonthlyLossBudgetDraft(draft);
    if (limit === null) return toast.error('Informe um valor válido em reais antes de salvar.');
    const kind = classifyMonthlyLossBudgetChange(budget?.active, limit);
    // With a change to come the same sum takes that back.
    if (kind === 'unchanged' && !budget?.pendingFrom)
      return toast.info('Este valor já é o seu limite ativo.');
    setWanted({ kind, limit });
  };

  const remove = () => {
    if (budget?.active == null && budget?.pending == null)
      return toast.info('Não há orçamento ativo ou agendado para remover.');
    setWanted({ kind: 'remove', limit: null });
  };

  const confirm = () =>
    run(
      async () => {
        const limitBRL = wanted?.limit ?? null;
        const changed = await changeForSure({
          send: () => api.patch(PATH, { limitBRL }, QUIETLY),
          read: readBudget,
          findOut: of.findOut,
          isDone: (now) => comesTo(now, limitBRL),
        });
        hold(changed);
        setTyped(null);
        setWanted(null);
        void refreshProtection();
        tellOfLimit(changed, 'Orçamento de perda mensal atualizado.');
      },
      (failure) => toast.error(changeErrorText(failure, 'Não foi possível salvar.')),
    );

  return {
    of,
    draft,
    isChanged: draft !== saved,
    isBusy,
    wanted,
    type: setTyped,
    save,
    remove,
    confirm,
    cancel: () => {
      if (!isBusy) setWanted(null);
    },
  };
}
