import { serverNow } from '../../store/serverTime';
import { twoDigits } from '../../utils/clockTexts';
import { counted } from '../../utils/counted';
import { isDoublesMode, isDoublesSoloMode, isFfaMode, modeHistoryLabel } from '../../utils/gameModes';
import type { TournamentRecord } from '../../store/tournamentRecord';
import { PARTNER_BY_LOT } from '../model/partnerByLot';
import { getTournamentLockState, type TournamentLockState } from './accessRules';
import { tournamentCardPrizePanel, type TournamentCardPrizePanel } from './cardPrizePanel';

export type CardTone = 'open' | 'neutral' | 'warning';
export type CardVariant = 'emerald' | 'gold' | 'diamond';

const MINUTE_MS = 60_000;
const SOON_MINUTES = 120;
const ENTRY_MINUTES = 30;

const minutesToStart = (tournament: TournamentRecord, now: number): number =>
  Math.round((Date.parse(tournament.starts_at) - now) / MINUTE_MS);

/** 0, 1 or 2: a card says more as the start comes near. */
export const startNearness = (tournament: TournamentRecord, now = serverNow()): number =>
  [SOON_MINUTES, ENTRY_MINUTES].filter((most) => minutesToStart(tournament, now) <= most).length;

const STATUSES = new Map<string, readonly [text: string, tone: CardTone]>([
  ['IN_PROGRESS', ['EM ANDAMENTO', 'warning']],
  ['FULL', ['LOTADO', 'warning']],
  ['FINISHED', ['ENCERRADO', 'neutral']],
  ['CANCELLED', ['CANCELADO', 'neutral']],
  ['CLOSED', ['CANCELADO', 'neutral']],
]);

function statusOf(tournament: TournamentRecord, now: number): readonly [text: string, tone: CardTone] {
  if (tournament.am_enrolled) return ['JÁ INSCRITO', 'open'];
  if (tournament.registration_locked_now) return ['TRANCADO', 'neutral'];
  const isSoon = startNearness(tournament, now) > 0;
  return STATUSES.get(tournament.status) ?? [isSoon ? 'COMEÇA EM BREVE' : 'INSCRIÇÕES ABERTAS', 'open'];
}

const WEEKDAYS = ['dom', 'seg', 'ter', 'qua', 'qui', 'sex', 'sáb'];

/** As "sáb, 21/12 às 20h", by the device's zone. */
export function formatTournamentStartsAtLabel(startsAt: string): string {
  const start = new Date(startsAt);
  if (Number.isNaN(start.getTime())) return '—';
  const minutes = start.getMinutes();
  const day = `${WEEKDAYS[start.getDay()]}, ${twoDigits(start.getDate())}/${twoDigits(start.getMonth() + 1)}`;
  return `${day} às ${twoDigits(start.getHours())}${minutes === 0 ? 'h' : `:${twoDigits(minutes)}`}`;
}

export function tournamentModeLine({ mode, max_players: seats }: TournamentRecord): string {
  if (isDoublesMode(mode)) return `${modeHistoryLabel(mode)} · ${PARTNER_BY_LOT}`;
  if (isDoublesSoloMode(mode)) return modeHistoryLabel(mode);
  return isFfaMode(mode)
    ? `Individual 4P · até ${seats} · mín. 4 · mesas 2–4`
    : 'Individual 2P · Eliminatória';
}

const ACCESS_LINES = { membership_vip: 'Exclusivo VIP', exclusive: 'Código necessário' } as const;

function accessLineOf(tournament: TournamentRecord, lock: TournamentLockState | null): string {
  if (tournament.am_enrolled) return 'Abrir sala nos detalhes';
  if (lock?.opensLine) return lock.opensLine;
  if (lock?.kind === 'vip') return `Convide ${counted(tournament.min_active_referrals, 'amigo', 'amigos')}`;
  if (lock && lock.kind !== 'time') return ACCESS_LINES[lock.kind];
  return tournament.status === 'FULL' ? 'Lotado' : 'Ver detalhes';
}

const STARTED = ['IN_PROGRESS', 'FINISHED', 'CANCELLED'];

/** The main button: whatever it says, a press opens the tournament. */
export function tournamentCardPrimaryAction(tournament: TournamentRecord, now = serverNow()) {
  const { am_enrolled: isEnrolled, status } = tournament;
  if (isEnrolled) return { label: 'Abrir sala', disabled: false };
  if (STARTED.includes(status)) return { label: 'Em andamento', disabled: true };
  if (status === 'FULL') return { label: 'Lotado', disabled: true };
  return { label: startNearness(tournament, now) > 1 ? 'Entrar' : 'Ver torneio', disabled: false };
}

export interface TournamentListCardView {
  variant: CardVariant;
  status: string;
  tone: CardTone;
  start: string;
  prize: TournamentCardPrizePanel;
  accessLine: string;
  /** What keeps the player out. */
  lock: TournamentLockState | null;
}

interface CardViewer {
  houseEdgePercent: number;
  myActiveReferrals: number;
  membershipVipActive: boolean;
}

/** What a tournament's card says of it to one player. */
export function tournamentListCardView(
  tournament: TournamentRecord,
  { houseEdgePercent, myActiveReferrals, membershipVipActive }: CardViewer,
  now = serverNow(),
): TournamentListCardView {
  const [status, tone] = statusOf(tournament, now);
  const prize = tournamentCardPrizePanel(tournament, houseEdgePercent);
  const lock = getTournamentLockState(tournament, myActiveReferrals, membershipVipActive, now);
  const usualVariant = prize.kind === 'percent_pool' ? 'gold' : 'emerald';
  return {
    variant: tournament.requires_active_vip ? 'diamond' : usualVariant,
    status,
    tone,
    start: formatTournamentStartsAtLabel(tournament.starts_at),
    prize,
    accessLine: accessLineOf(tournament, lock),
    lock,
  };
}
