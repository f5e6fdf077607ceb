import type { ClubChallengesSnapshot } from '../../club/clubChallengeRecord';
import type { KycStatus } from '../../identity/kycStatus';

interface MenuNote {
  subtitle: string;
  badge?: { text: string; color: string };
}

const VERIFIED = '#4ADE80';
const WAITING = '#FBBF24';
const REFUSED = '#F87171';
const OPEN = '#94A3B8';
const DONE = '#7CF2B4';
const TODAY = '#FFDC65';

const note = (subtitle: string, text: string, color: string): MenuNote => ({
  subtitle,
  badge: { text, color },
});

/** The challenge of the day, and how far the passport is stamped; null before that is known. */
export function challengesNote(view: ClubChallengesSnapshot | null): MenuNote {
  if (!view) return { subtitle: 'Carregando…' };
  const { event, today } = view;
  const subtitle = event
    ? `${event.title} · ${event.completedCount}/${event.total} selos`
    : 'Um desafio novo todo dia';
  if (!today) return { subtitle };
  const isDone = today.state === 'COMPLETED' || today.state === 'REWARD_PENDING';
  return isDone ? note(subtitle, 'Feito', DONE) : note(subtitle, 'Hoje', TODAY);
}

/** How far the account's verification is; null before that is known. */
export function verificationNote(status: KycStatus | null): MenuNote {
  if (!status) return { subtitle: 'Carregando…' };
  const { documents, isWithdrawReady, needsCpf, needsWithdrawPin } = status;
  const isApproved = documents === 'APPROVED';
  if (isWithdrawReady) return note('Conta verificada — saques liberados', 'Verificado', VERIFIED);
  if (isApproved && needsCpf) return note('Cadastre seu CPF para liberar Pix', 'Falta CPF', WAITING);
  if (isApproved && needsWithdrawPin)
    return note('Crie o PIN de saque para liberar Pix', 'Falta PIN', WAITING);
  if (documents === 'PENDING') return note('Documentos em análise', 'Em análise', WAITING);
  if (documents === 'REJECTED') return note('Envie os documentos novamente', 'Rejeitado', REFUSED);
  return note('Verifique sua conta para liberar saques', 'Não verificado', OPEN);
}
