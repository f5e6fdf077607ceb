import { api } from '../../services/api';
import { mayHaveActed } from '../../services/apiErrors';
import { useAuthStore } from '../../store/auth.store';
import { useTournamentStore, type ActiveTournament } from '../../store/tournament.store';
import type { TournamentRecord } from '../../store/tournamentRecord';
import { asRecord, asText } from '../../utils/readFields';
import { fetchListedTournament, tournamentPath } from '../tournamentRequests';

export const tournamentRoomParams = (tournament: TournamentRecord): ActiveTournament => ({
  tournamentId: tournament.id,
  tournamentName: tournament.name,
  startsAt: tournament.starts_at,
  entryFee: tournament.entry_fee,
});

const UNSURE = 'Não sabemos se a inscrição foi feita. Tente de novo: ela não é cobrada duas vezes.';

/** Without an answer the player may be enrolled, and have paid. Throws what to tell those who are not. */
async function checkEnrolment(tournamentId: string, failure: unknown): Promise<void> {
  if (!mayHaveActed(failure)) throw failure;
  const listed = await fetchListedTournament(tournamentId).catch(() => {
    throw new Error(UNSURE);
  });
  if (!listed?.am_enrolled) throw failure;
}

/** Whoever asks tells why it failed. */
async function postJoin(tournamentId: string, body?: object) {
  const reply = await api
    .post(tournamentPath(tournamentId, 'join'), body, { tellsOwnErrors: true })
    .catch((failure: unknown) => checkEnrolment(tournamentId, failure));
  await useAuthStore.getState().refreshUser();
  return asRecord(reply?.data);
}

/** Takes a place in a tournament. What comes back leads to its waiting room. */
export async function enrol(tournament: TournamentRecord, accessCode?: string): Promise<ActiveTournament> {
  const reply = await postJoin(tournament.id, accessCode ? { accessCode } : undefined);
  const room = tournamentRoomParams(tournament);
  const enrolment = { ...room, startsAt: asText(asRecord(reply.tournament).starts_at) ?? room.startsAt };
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
