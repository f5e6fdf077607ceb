/*
 * Turns a quote or an offer into the sentence that the player reads. Paid tables name both shares,
 * free ones say that no balance moves. The text of an offer follows its status and, where the two
 * sides differ, the role of the viewer.
 */
import { formatBrl } from '../../../utils/formatBrl';
import type { AgreementQuote, AgreementView } from './agreement';

/**
 * Shares are kept in cents, so 1250 is passed on as 12.5.
 */
const sharesText = ({ youNetCents, opponentNetCents }: AgreementQuote | AgreementView): string =>
  `Você recebe ${formatBrl(youNetCents / 100)} e ele ${formatBrl(opponentNetCents / 100)}`;

export const formatAgreementQuoteCopy = (quote: AgreementQuote): string =>
  quote.paid
    ? `${sharesText(quote)} se o adversário aceitar. A partida encerra.`
    : 'Sem movimento de saldo. A partida encerra se o adversário aceitar.';

export function formatAgreementViewCopy(view: AgreementView): string {
  const isProposer = view.role === 'proposer';
  switch (view.status) {
    case 'ACCEPTED':
      return isProposer ? 'Adversário aceitou. A partida encerra.' : 'Acordo aceito. A partida encerra.';
    case 'DECLINED':
      return isProposer ? 'Adversário recusou. A partida continua.' : 'Você recusou. A partida continua.';
    case 'EXPIRED':
      return 'Proposta expirou. A partida continua.';
    case 'CANCELLED':
      return 'Proposta cancelada. A partida continua.';
    case 'INVALIDATED':
      return 'Proposta inválida. A partida continua.';
    case 'PENDING':
      if (isProposer) return 'Proposta enviada. Aguardando o adversário...';
      return `Adversário quer encerrar. ${view.paid ? sharesText(view) : 'Sem movimento de saldo'}.`;
    // Can be reached despite the type, since readView takes over the status of the server
    // unchecked.
    default:
      return 'Atualização do acordo.';
  }
}
