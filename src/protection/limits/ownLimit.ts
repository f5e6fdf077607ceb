import { toast } from '../../store/toast.store';

/** What players have set for themselves. A lower one holds at once; a higher one, or none, only later. */
export interface OwnLimit {
  /** Null without a limit. */
  active: number | null;
  pending: number | null;
  /** From when on the pending one holds, or none does. Empty when nothing is to change. */
  pendingFrom: string;
}

/** Whether the limit that was asked for holds, or will. */
export const comesTo = ({ active, pending, pendingFrom }: OwnLimit, wanted: number | null): boolean =>
  (pendingFrom ? pending : active) === wanted;

export function tellOfLimit({ pendingFrom }: Pick<OwnLimit, 'pendingFrom'>, doneText: string): void {
  if (pendingFrom) toast.info(`Alteração agendada — passa a valer em ${pendingFrom}.`);
  else toast.success(doneText);
}
