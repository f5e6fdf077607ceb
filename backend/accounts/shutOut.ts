import type { Account, AccountStatus } from './accounts';

interface ShutOut {
  code: string;
  text: string;
}

const REASONS: Partial<Record<AccountStatus, ShutOut>> = {
  BANNED: {
    code: 'BANNED',
    text: 'Esta conta foi banida. Fale com o suporte se achar que isso é um engano.',
  },
  CLOSED: { code: 'ACCOUNT_CLOSED', text: 'Esta conta está encerrada.' },
  SUSPENDED: {
    code: 'ACCOUNT_SUSPENDED',
    text: 'Esta conta está suspensa. Fale com o suporte para saber como voltar a jogar.',
  },
};

/** Why an account gets in by no door at all. A restricted one does get in: its record says what it may not do. */
export const shutOut = ({ status }: Account): ShutOut | undefined => REASONS[status];
