import { getApiErrorCode, httpStatus } from '../../services/apiErrors';
import { twoDigits } from '../../utils/clockTexts';
import { formatPrice } from '../../utils/formatBrl';
import { normalizeGameMode, type GameMode } from '../../utils/gameModes';
import { asFinite, asList, asRecord, asText } from '../../utils/readFields';
import { readSocialAuthor, type SocialAuthor } from '../people/socialAuthor';

const DEFAULT_LIFE_SEC = 120;

/** What the server offers to players who challenge each other. */
export interface ChatChallengeConfig {
  enabled: boolean;
  /** The player lets others challenge them. */
  receiving: boolean;
  modes: readonly GameMode[];
  /** Reais; 0 for a free match. */
  bets: readonly number[];
  /** Reais for the winner, by the stake. */
  prizes: Readonly<Partial<Record<string, number>>>;
  /** How long a challenge waits for its answer. */
  ttlSec: number;
}

export type ChatChallengeStatus =
  | 'PENDING'
  | 'ACCEPTED'
  | 'STARTED'
  | 'DECLINED'
  | 'EXPIRED'
  | 'CANCELLED'
  /** Both were willing, and no match came of it. */
  | 'FAILED';

export interface ChatChallenge {
  id: string;
  from: SocialAuthor;
  to: SocialAuthor;
  mode: GameMode;
  /** Reais; 0 for a free match. */
  betAmount: number;
  /** Reais. */
  prizeAmount: number;
  status: ChatChallengeStatus;
  /** Device time, epoch ms. */
  deadline: number;
}

export interface ChatChallenges {
  /** Those that others have sent to the player. */
  incoming: readonly ChatChallenge[];
  /** The last one that the player has sent, also when it has ended. */
  outgoing: ChatChallenge | null;
}

const OUTCOMES: Record<ChatChallengeStatus, (name: string) => string> = {
  PENDING: (name) => `${name} não respondeu a tempo.`,
  ACCEPTED: (name) => `${name} aceitou. Confirme a partida.`,
  STARTED: (name) => `${name} aceitou. Partida iniciada.`,
  DECLINED: (name) => `${name} recusou o desafio.`,
  EXPIRED: (name) => `${name} não respondeu a tempo.`,
  CANCELLED: () => 'Você cancelou o desafio.',
  FAILED: () => 'O desafio não pôde começar. Nenhum valor foi cobrado.',
};

const isStatus = (value: unknown): value is ChatChallengeStatus =>
  Object.keys(OUTCOMES).includes(value as string);

const readModes = (value: unknown): GameMode[] =>
  asList(value).flatMap((mode) => normalizeGameMode(mode) ?? []);

export function readChatChallengeConfig(value: unknown): ChatChallengeConfig {
  const { enabled, receiving, modes, bets, prizes, ttlSec } = asRecord(value);
  return {
    enabled: enabled === true,
    receiving: receiving !== false,
    modes: readModes(modes),
    bets: Array.isArray(bets) ? bets.filter((bet) => asFinite(bet) !== undefined) : [0],
    prizes: Object.fromEntries(
      Object.entries(asRecord(prizes)).flatMap(([stake, prize]) =>
        asFinite(prize) === undefined ? [] : [[stake, prize as number]],
      ),
    ),
    ttlSec: asFinite(ttlSec) ?? DEFAULT_LIFE_SEC,
  };
}

/** One without an id can be neither answered nor cancelled, so it is none. */
function readChatChallenge(value: unknown, askedAtMs: number): ChatChallenge[] {
  const { id, from, to, mode, betAmount, prizeAmount, status, remainingMs } = asRecord(value);
  const challengeId = asText(id);
  if (!challengeId) return [];
  return [
    {
      id: challengeId,
      from: readSocialAuthor(from),
      to: readSocialAuthor(to),
      mode: normalizeGameMode(mode) ?? 'INDIVIDUAL_1V1',
      betAmount: asFinite(betAmount) ?? 0,
      prizeAmount: asFinite(prizeAmount) ?? 0,
      status: isStatus(status) ? status : 'FAILED',
      // From before the question went out: so it ends here a little before it does at the server, never after.
      deadline: askedAtMs + Math.max(0, asFinite(remainingMs) ?? 0),
    },
  ];
}

export function readChatChallenges(value: unknown, askedAtMs: number): ChatChallenges {
  const { incoming, outgoing } = asRecord(value);
  return {
    incoming: asList(incoming).flatMap((entry) => readChatChallenge(entry, askedAtMs)),
    outgoing: readChatChallenge(outgoing, askedAtMs)[0] ?? null,
  };
}

export const challengeModeLabel = (mode: GameMode): string =>
  mode === 'DOUBLES_SOLO' ? 'Duplas 1x1' : '1x1';

export const challengeStakeLabel = (stake: number, prize: number): string =>
  stake > 0
    ? `Entrada ${formatPrice(stake)} cada · Prêmio ${formatPrice(prize)} para quem vencer`
    : 'Partida grátis, sem prêmio em dinheiro';

/** Whole seconds as "2:00". */
export const formatChallengeCountdown = (seconds: number): string =>
  `${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`;

/** Tells what has become of a challenge from what became of another, and from what may still come. */
export const outcomeOf = ({ id, status }: ChatChallenge): string => `${id}:${status}`;

export const outcomeText = ({ status, to }: ChatChallenge): string => OUTCOMES[status](to.name);

/** The player searches for a match, and has to leave the queue first. */
export const isQueueActiveError = (failure: unknown): boolean =>
  httpStatus(failure) === 409 && getApiErrorCode(failure) === 'QUEUE_ACTIVE';

/** There is no challenge any more: it has ended, or whoever sent it plays already. */
export const isChallengeOver = (failure: unknown): boolean =>
  httpStatus(failure) === 404 || getApiErrorCode(failure) === 'CHALLENGER_BUSY';
