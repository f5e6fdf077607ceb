import { counted } from '../../utils/counted';
import { formatBrl } from '../../utils/formatBrl';
import { modeHistoryLabel } from '../../utils/gameModes';
import { asFinite, asList, asRecord, asText } from '../../utils/readFields';
import { serverErrorText } from '../../utils/serverErrorText';

/** A picture of a table that its player has shared. */
export interface SharedMomentMedia {
  /** Below the address of the API. */
  url: string;
  width: number;
  height: number;
  mode: string;
  /** Reais, where the player shows them. */
  entryAmount?: number;
  prizeAmount?: number;
}

/** What a player adds to a message or a post. */
export interface MomentChoice {
  momentId: string;
  showEntry: boolean;
  showPrize: boolean;
}

/** A picture that its player has saved, with all amounts of the match. */
export interface Moment extends SharedMomentMedia {
  id: string;
  gameId: string;
  createdAt: string;
  expiresAt: string;
  /** False while its match is still played. */
  publishable: boolean;
}

/** Which amounts are shown at first. */
export type MomentDefaults = Pick<MomentChoice, 'showEntry' | 'showPrize'>;

export interface MomentsStatus {
  enabled: boolean;
  /** Whether moments may be sent there; undefined where the server does not say. */
  chat?: boolean;
  wall?: boolean;
  defaults?: MomentDefaults;
  ttlDays?: number;
}

export interface MomentsList extends Pick<MomentsStatus, 'defaults' | 'ttlDays'> {
  moments: readonly Moment[];
  /** The most that the account holds. */
  maxDrafts: number;
}

/** Its message is written for the player. */
export class MomentCaptureError extends Error {}

/** Amounts may come as text. Undefined is one that there is nothing to show of. */
const readAmount = (value: unknown): number | undefined =>
  value === 0 || value === '' || value === null ? undefined : asFinite(Number(value));

export function readSharedMedia(value: unknown): SharedMomentMedia | undefined {
  const { url, width, height, mode, entryAmount, prizeAmount } = asRecord(value);
  const address = asText(url);
  if (!address) return undefined;
  return {
    url: address,
    width: Math.max(1, asFinite(width) ?? 16),
    height: Math.max(1, asFinite(height) ?? 9),
    mode: asText(mode) ?? '',
    entryAmount: readAmount(entryAmount),
    prizeAmount: readAmount(prizeAmount),
  };
}

function readMoment(value: unknown): Moment[] {
  const { id, gameId, createdAt, expiresAt, publishable } = asRecord(value);
  const media = readSharedMedia(value);
  const momentId = asText(id);
  if (!media || !momentId) return [];
  return [
    {
      ...media,
      id: momentId,
      gameId: asText(gameId) ?? '',
      createdAt: asText(createdAt) ?? '',
      expiresAt: asText(expiresAt) ?? '',
      publishable: publishable === true,
    },
  ];
}

function readDefaults(value: unknown): MomentDefaults | undefined {
  if (!value) return undefined;
  const { showEntry, showPrize } = asRecord(value);
  return { showEntry: showEntry === true, showPrize: showPrize === true };
}

const asFlag = (value: unknown): boolean | undefined => (typeof value === 'boolean' ? value : undefined);

export function readMomentsStatus(value: unknown): MomentsStatus {
  const { enabled, chat, wall, defaults, ttlDays } = asRecord(value);
  return {
    enabled: enabled === true,
    chat: asFlag(chat),
    wall: asFlag(wall),
    defaults: readDefaults(defaults),
    ttlDays: asFinite(ttlDays),
  };
}

export function readMomentsList(value: unknown): MomentsList {
  const { moments, maxDrafts, ttlDays, defaults } = asRecord(value);
  return {
    moments: asList(moments).flatMap(readMoment),
    maxDrafts: asFinite(maxDrafts) ?? 0,
    ttlDays: asFinite(ttlDays),
    defaults: readDefaults(defaults),
  };
}

export const momentModeLabel = (mode: string): string => (mode ? modeHistoryLabel(mode) : 'Partida');

export const momentAmountLabels = ({
  entryAmount,
  prizeAmount,
}: Pick<SharedMomentMedia, 'entryAmount' | 'prizeAmount'>): string[] => [
  ...(entryAmount === undefined ? [] : [`Entrada ${formatBrl(entryAmount)}`]),
  ...(prizeAmount === undefined ? [] : [`Prêmio ${formatBrl(prizeAmount)}`]),
];

const HOUR_MS = 3_600_000;

export function momentExpiryLabel(expiresAt: string, now = Date.now()): string {
  const left = Date.parse(expiresAt) - now;
  if (!(left > 0)) return 'Expirado';
  const hours = Math.floor(left / HOUR_MS);
  if (hours < 1) return 'Expira em menos de 1 hora';
  if (hours < 24) return `Expira em ${hours} h`;
  const days = Math.round(hours / 24);
  return `Expira em ${counted(days, 'dia', 'dias')}`;
}

/** What is shown at first. Of an amount that isn't there nothing can be. */
export const firstChoice = (
  { id, entryAmount, prizeAmount }: Moment,
  { showEntry, showPrize }: MomentDefaults = { showEntry: true, showPrize: false },
): MomentChoice => ({
  momentId: id,
  showEntry: showEntry && entryAmount !== undefined,
  showPrize: showPrize && prizeAmount !== undefined,
});

/** Those of one match come first. */
export const momentsOfMatchFirst = (moments: readonly Moment[], gameId?: string): Moment[] => [
  ...moments.filter((moment) => moment.gameId === gameId),
  ...moments.filter((moment) => moment.gameId !== gameId),
];

/** A moment as others will see it. */
export const sharedMediaOf = (
  { url, width, height, mode, entryAmount, prizeAmount }: Moment,
  { showEntry, showPrize }: MomentDefaults,
): SharedMomentMedia => ({
  url,
  width,
  height,
  mode,
  entryAmount: showEntry ? entryAmount : undefined,
  prizeAmount: showPrize ? prizeAmount : undefined,
});

export const momentShareText = (moment: Moment, choice: MomentDefaults): string =>
  [
    'Meu momento no Pedravox',
    momentModeLabel(moment.mode),
    ...momentAmountLabels(sharedMediaOf(moment, choice)),
  ].join(' · ');

export const momentErrorMessage = (error: unknown, fallback: string): string =>
  error instanceof MomentCaptureError ? error.message : serverErrorText(error, fallback);
