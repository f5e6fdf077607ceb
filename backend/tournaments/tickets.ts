import { randomInt, randomUUID } from 'node:crypto';
import { formatBrl } from '../../src/utils/formatBrl';
import type { Account } from '../accounts/accounts';
import { refuseKnownCpf } from '../accounts/refuseKnownPlayer';
import { iso } from '../calendar';
import { ApiError } from '../http/errors';
import { reais } from '../money/reais';
import type { Service } from '../service';
import { refuseTicket, type JoinRequest } from './joinRefusal';
import type { Tournament } from './tournament';

interface Ticket {
  id: string;
  playerId: string;
  tournament: Tournament;
  /** Shown at the door. */
  registrationCode: string;
  participantName: string;
  participantCpf: string;
}

// Without those that are easily taken for others.
const SIGNS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/** Anybody can sign up with the address of somebody else. */
export const takesMail = ({ email, emailVerified }: Account): boolean => email !== '' && emailVerified;

const newCode = (): string => Array.from({ length: 8 }, () => SIGNS[randomInt(SIGNS.length)]).join('');

/** Places at events that are played in person. */
export class Tickets {
  private readonly tickets = new Set<Ticket>();

  constructor(private readonly service: Service) {}

  of(playerId: string) {
    return [...this.tickets]
      .filter((ticket) => ticket.playerId === playerId)
      .map(({ id, registrationCode, participantName, tournament: { plan, purse, startsAt } }) => ({
        id,
        registrationCode,
        participantName,
        tournament: {
          name: plan.name,
          startsAt: iso(startsAt),
          checkinTime: plan.venue && iso(plan.venue.checkinAt),
          address: plan.venue?.address,
          mapsUrl: plan.venue?.mapsUrl,
          entryFee: reais(plan.feeCents ?? 0),
          prize: reais(purse.prizeCents),
        },
      }));
  }

  /** A place may be for a friend, but nobody takes that of another player. */
  check(tournament: Tournament, account: Account, request: JoinRequest): void {
    refuseTicket(request);
    const { participantCpf = '' } = request;
    if (participantCpf === account.cpf) return;
    refuseKnownCpf(this.service, participantCpf, account.id);
    const isTaken = [...this.tickets].some(
      (ticket) => ticket.tournament === tournament && ticket.participantCpf === participantCpf,
    );
    if (isTaken) throw new ApiError(409, 'CPF_ALREADY_ENROLLED', 'Este CPF já está inscrito neste torneio.');
  }

  /** It also goes to the player by mail. */
  issue(tournament: Tournament, account: Account, request: JoinRequest): void {
    const { id: playerId, email } = account;
    const { participantName = '', participantCpf = '' } = request;
    const registrationCode = newCode();
    const name = participantName.trim();
    const ticket = { id: randomUUID(), playerId, tournament, registrationCode, participantCpf };
    this.tickets.add({ ...ticket, participantName: name });
    if (takesMail(account))
      this.service.inbox.send(
        email,
        `Ingresso de ${name} para o torneio ${tournament.plan.name}. Código: ${registrationCode}. Mostre o código na entrada e leve um documento com foto.`,
      );
  }

  /** Nobody waits at the door. Who has a ticket reads so in the app, and where it was mailed to. */
  cancel(tournament: Tournament): void {
    const { accounts, inbox, tournaments } = this.service;
    for (const ticket of this.tickets) {
      if (ticket.tournament !== tournament) continue;
      const { playerId, registrationCode } = ticket;
      const refundCents = tournament.removed.get(playerId)?.refundCents ?? 0;
      const refund = refundCents > 0 ? ` ${formatBrl(reais(refundCents))} voltaram para a sua Carteira.` : '';
      const message = `O torneio ${tournament.plan.name} foi cancelado.${refund} O ingresso ${registrationCode} não vale mais.`;
      tournaments.notices.add(playerId, { kind: 'TICKET_CANCELLED', message });
      const account = accounts.find(playerId);
      if (account && takesMail(account)) inbox.send(account.email, message);
    }
    this.drop(tournament);
  }

  drop(tournament: Tournament, playerId?: string): void {
    for (const ticket of this.tickets)
      if (ticket.tournament === tournament && (playerId ?? ticket.playerId) === ticket.playerId)
        this.tickets.delete(ticket);
  }
}
