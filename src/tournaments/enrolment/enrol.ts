import type { TournamentRouteParams } from '../../navigation/routes';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { useTournamentStore } from '../../store/tournament.store';
import { asRecord, asText } from '../../utils/readFields';
import type { TournamentRecord } from '../../store/tournamentRecord';
import { tournamentPath } from '../tournamentRequests';

export const tournamentRoomParams = (tournament: TournamentRecord): TournamentRouteParams => ({
  tournamentId: tournament.id,
  tournamentName: tournament.name,
  startsAt: tournament.starts_at,
  entryFee: tournament.entry_fee,
});

/** Whoever asks tells why it failed. */
async function postJoin(tournamentId: string, body?: object) {
  const { data } = await api.post(tournamentPath(tournamentId, 'join'), body, { tellsOwnErrors: true });
  await useAuthStore.getState().refreshUser();
  return asRecord(data);
}

/** Takes a place in a tournament. What comes back leads to its waiting room. */
export async function enrol(
  tournament: TournamentRouteParams,
  accessCode?: string,
): Promise<TournamentRouteParams> {
  const reply = await postJoin(tournament.tournamentId, accessCode ? { accessCode } : undefined);
  const { tournamentId, tournamentName, entryFee } = tournament;
  const startsAt = asText(asRecord(reply.tournament).starts_at) ?? tournament.startsAt;
  const enrolment = { tournamentId, tournamentName, startsAt, entryFee };
  await useTournamentStore.getState().setActiveTournament(enrolment);
  return enrolment;
}

interface Participant {
  participantName: string;
  /** Digits only. */
  participantCpf: string;
}

/** For a tournament in person. What comes back tells the player where the ticket is. */
export async function buyTicket(tournamentId: string, participant: Participant): Promise<string> {
  const { emailSent, emailSkippedReason } = await postJoin(tournamentId, participant);
  if (emailSent === true) return 'Inscrição confirmada! E-mail enviado.';
  return emailSkippedReason === 'missing_email'
    ? 'Inscrição confirmada! Adicione um e-mail no perfil para receber o ingresso.'
    : 'Inscrição confirmada! Veja seu ingresso em Minhas inscrições.';
}
