import { serverNow } from '../../store/serverTime';
import { dateAndMinute } from '../../utils/clockTexts';
import { counted } from '../../utils/counted';
import type { TournamentRecord } from '../../store/tournamentRecord';

export const ACCESS_CODE_HINT = 'Digite a senha deste torneio. Ela pode incluir @ ou espaços.';

type Registration = Pick<TournamentRecord, 'registration_locked_now' | 'registration_opens_at'>;

/** As "Inscrições abrem 20/12 às 14:00", by the device's zone; null once they are open. */
export function registrationOpensSubtitle(
  { registration_locked_now: isLocked, registration_opens_at: opensAt = '' }: Registration,
  now = serverNow(),
): string | null {
  if (!isLocked) return null;
  if (!(Date.parse(opensAt) > now)) return 'Inscrições abrem em breve';
  return `Inscrições abrem ${dateAndMinute(opensAt).replace(/\/\d{4},? /, ' às ')}`;
}

export function tournamentRegistrationLockLabel(tournament: Registration, now = serverNow()): string | null {
  const opensLine = registrationOpensSubtitle(tournament, now);
  return opensLine && `🔒 ${opensLine}`;
}

/** Where the server does not say how much a friend has to play. */
const DEFAULT_ACTIVE_REFERRAL_MIN_GAMES = 3;

export function activeFriendRequirementLine(minGamesForActive: number): string {
  const games = Math.max(0, Math.floor(minGamesForActive)) || DEFAULT_ACTIVE_REFERRAL_MIN_GAMES;
  return `Cada amigo precisa verificar a identidade e jogar ${counted(games, 'partida', 'partidas')}.`;
}

export const activeFriendsProgressLine = (active: number, required: number): string =>
  `${Math.min(active, required)} de ${counted(required, 'amigo ativo', 'amigos ativos')}`;
