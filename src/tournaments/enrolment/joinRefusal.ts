import type { TournamentWaitingParams } from '../../navigation/routes';
import { getApiErrorCode, httpStatus } from '../../services/apiErrors';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { asRecord } from '../../utils/readFields';
import type { TournamentRecord } from '../../store/tournamentRecord';

/** The tournament that keeps the player from another one. */
export interface ActiveEnrolment {
  message: string;
  isInPerson: boolean;
  room: TournamentWaitingParams;
}

/** What a refused entry leads to, beside what the API client does with every refusal. */
interface JoinRefusal {
  /** The player can try again at once. */
  staysOpen?: boolean;
  notice?: { type: 'error' | 'info'; text: string };
  enrolment?: ActiveEnrolment;
  /** Why friends have to be invited first. */
  friendsText?: string;
}

function readActiveEnrolment(failure: unknown): ActiveEnrolment {
  const { data } = asRecord(asRecord(failure).response);
  const active = asRecord(asRecord(data).activeTournament);
  return {
    message: getApiErrorMessage(failure, 'Você já tem uma inscrição ativa em outro torneio.'),
    isInPerson: active.isInPerson === true,
    // The fee isn't told with it: the room asks for all it shows.
    room: { tournamentId: String(active.id ?? '') },
  };
}

const onlineRefusal = (failure: unknown): JoinRefusal | null => {
  switch (getApiErrorCode(failure)) {
    case 'PROFILE_INCOMPLETE':
      return { staysOpen: true };
    case 'TOURNAMENT_REGISTRATION_LOCKED': {
      const text = getApiErrorMessage(failure, 'Inscrições ainda não abriram para este torneio.');
      return { notice: { type: 'info', text } };
    }
    default:
      return null;
  }
};

export function readJoinRefusal(failure: unknown, tournament: TournamentRecord): JoinRefusal {
  const isSignedOut = httpStatus(failure) === 401 || asRecord(failure).message === 'NO_ACCESS_TOKEN';
  if (isSignedOut) return {};
  switch (getApiErrorCode(failure)) {
    case 'NICKNAME_CHANGE_REQUIRED':
      return {};
    case 'ACTIVE_TOURNAMENT_ENROLLMENT':
      return { enrolment: readActiveEnrolment(failure) };
    case 'TOURNAMENT_REFERRAL_VIP_REQUIRED':
      return {
        friendsText: getApiErrorMessage(
          failure,
          'Este torneio é exclusivo para quem tem amigos ativos indicados.',
        ),
      };
  }
  const refusal = tournament.is_in_person ? null : onlineRefusal(failure);
  if (refusal) return refusal;
  const fallback = tournament.is_in_person ? 'Erro ao comprar ingresso' : 'Erro ao entrar no torneio';
  return { staysOpen: true, notice: { type: 'error', text: getApiErrorMessage(failure, fallback) } };
}
