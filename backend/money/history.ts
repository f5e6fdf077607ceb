import { iso } from '../calendar';
import type { Service } from '../service';
import type { LedgerEntry, MovementKind } from './ledger';
import { reais } from './reais';
import { withdrawalNotice } from './withdrawals';

/** A line of the player's history, as GET "/wallet" gives it. */
interface Transaction {
  id: string;
  type: string;
  status: string;
  /** Reais; negative for what left the balance. */
  amount: number;
  created_at: string;
  description?: string;
  prizeDestination?: 'bonus' | 'real' | 'split';
  pixExpired?: boolean;
  withdrawalNotice?: string;
}

/** Null for what makes no line here. Deposits and withdrawals tell of themselves, with those that moved nothing. */
const TYPES: Record<MovementKind, Pick<Transaction, 'type' | 'description'> | null> = {
  deposit: null,
  withdrawal: null,
  returnedWithdrawal: null,
  houseEdge: null,
  prizeFund: null,
  vipSale: null,
  forfeited: null,
  demoCredit: { type: 'REFUND', description: 'Saldo de demonstração' },
  stake: { type: 'BET' },
  refund: { type: 'REFUND', description: 'Entrada devolvida' },
  prize: { type: 'WIN' },
  tournamentFee: { type: 'BET', description: 'Inscrição em torneio' },
  tournamentRefund: { type: 'REFUND', description: 'Inscrição devolvida' },
  tournamentPrize: { type: 'WIN', description: 'Prêmio de torneio' },
  clubRebate: { type: 'CLUB_RAKE_REBATE' },
  bonus: { type: 'BONUS' },
  releasedBonus: { type: 'BONUS', description: 'Bônus liberado para saque' },
  lostBonus: { type: 'BONUS', description: 'Bônus perdido ao encerrar a conta' },
};

/** What a movement took from or brought into both purses is one line. */
const lineOf = ({ kind, gameId, idempotencyKey }: LedgerEntry) =>
  gameId === undefined ? idempotencyKey : `${kind}:${gameId}`;

function destinationOf(parts: readonly LedgerEntry[]): Transaction['prizeDestination'] {
  return parts.length > 1 ? 'split' : parts[0].purse;
}

function movements(entries: readonly LedgerEntry[]): Transaction[] {
  const lines = new Map<string, LedgerEntry[]>();
  for (const entry of entries) {
    // A released bonus leaves one purse for the other: its player sees where it has come.
    if (entry.kind === 'releasedBonus' && entry.purse === 'bonus') continue;
    lines.set(lineOf(entry), [...(lines.get(lineOf(entry)) ?? []), entry]);
  }
  return [...lines].flatMap(([id, parts]) => {
    const [{ kind, at }] = parts;
    const type = TYPES[kind];
    if (!type) return [];
    return {
      id,
      ...type,
      status: 'COMPLETED',
      amount: reais(parts.reduce((sum, { cents }) => sum + cents, 0)),
      created_at: iso(at),
      ...(type.type === 'WIN' && { prizeDestination: destinationOf(parts) }),
    };
  });
}

/** The newest first. */
export function walletHistory({ deposits, ledger, withdrawals }: Service, playerId: string): Transaction[] {
  const paidIn = deposits.of(playerId).map(({ id, cents, status, hasExpired, createdAt }): Transaction => ({
    id,
    type: 'DEPOSIT',
    status,
    amount: reais(cents),
    created_at: iso(createdAt),
    ...(hasExpired && { pixExpired: true }),
  }));
  const paidOut = withdrawals.of(playerId).map((withdrawal): Transaction => {
    const notice = withdrawalNotice(withdrawal);
    return {
      id: withdrawal.id,
      type: 'WITHDRAWAL',
      status: withdrawal.status,
      amount: reais(-withdrawal.cents),
      created_at: iso(withdrawal.requestedAt),
      ...(notice && { withdrawalNotice: notice }),
    };
  });
  return [...paidIn, ...paidOut, ...movements(ledger.entriesOf(playerId)).reverse()].sort((one, other) =>
    other.created_at.localeCompare(one.created_at),
  );
}
