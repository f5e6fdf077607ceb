import { knownLeagueRank } from '../../utils/leagueRanks';
import { asFinite, asList, asRecord, asText } from '../../utils/readFields';
import { readPodiumHonors } from '../../utils/readPodiumHonors';
import { ffaSeatLeft } from './ffaStandings';
import { isTileFxId } from './tileFx';
import type { GamePlayer, SeatController, Tile, WinAnimationRef } from './types';

const GLOW_COLOR = /^#[0-9a-f]{6}$/i;

/** Numeric text counts; null and blank text are 0. */
export function asNumber(value: unknown, fallback: number): number {
  const number = Number(value);
  return Number.isFinite(number) ? number : fallback;
}

/** What finds a player again in an earlier record. */
export function readIdentity(entry: unknown, index: number): Pick<GamePlayer, 'userId' | 'seat'> {
  const sent = asRecord(entry);
  const userId = sent.userId ?? sent.user_id ?? asRecord(sent.user).id ?? sent.id ?? `p${index}`;
  return { userId: String(userId), seat: asNumber(sent.seat, index) };
}

/** Who left stays out until the server names a person again. */
function seatController(sent: unknown, before: SeatController | undefined): SeatController | undefined {
  if (sent === 'HUMAN') return undefined;
  return ffaSeatLeft(sent) ? sent : before;
}

function readWinAnimation(value: unknown): WinAnimationRef | undefined {
  const { cosmeticId, versionId, sha256, animationProfile, durationMs, posterFrame, format } =
    asRecord(value);
  if (format !== 'lottie' || !cosmeticId || !versionId || !sha256) return undefined;
  if (animationProfile !== 'BATIDA_V1' && animationProfile !== 'BATIDA_V2') return undefined;
  return {
    cosmeticId: String(cosmeticId),
    versionId: String(versionId),
    sha256: String(sha256),
    animationProfile,
    durationMs: asNumber(durationMs, 0),
    posterFrame: asNumber(posterFrame, 0),
    format,
  };
}

export function normalizePlayer(
  entry: unknown,
  index: number,
  previous?: GamePlayer,
  isFfa = false,
): GamePlayer {
  const sent = asRecord(entry);
  const user = asRecord(sent.user);
  const { userId, seat } = readIdentity(entry, index);

  /** Unlike a missing field, one sent as null clears what was known. */
  const sentOrKept = (field: keyof GamePlayer): unknown =>
    sent[field] === undefined ? previous?.[field] : sent[field];

  const avatarUrl =
    sent.avatarUrl ?? sent.avatar_url ?? sent.avatar ?? user.avatarUrl ?? user.avatar_url ?? user.avatar;
  const leagueRank = knownLeagueRank(sentOrKept('leagueRank'));
  const leagueFrameRank = sentOrKept('leagueFrameRank');
  const nameGlow = asText(sent.nameGlow);
  const tilePlacementFx = sentOrKept('tilePlacementFx');
  const reserveMs = asFinite(sent.timeReserveMsRemaining);

  return {
    userId,
    name: asText(sent.name ?? user.name ?? previous?.name),
    avatarUrl: asText(avatarUrl ?? previous?.avatarUrl),
    leagueRank,
    leagueFrameRank: leagueFrameRank === null ? null : (knownLeagueRank(leagueFrameRank) ?? leagueRank),
    seat,
    team: asNumber(sent.team, isFfa ? seat + 1 : (seat % 2) + 1),
    hand: asList<Tile | null>(sent.hand),
    isBot: Boolean(sent.isBot ?? sent.is_bot ?? previous?.isBot),
    connected: sent.connected !== false,
    title: asText(sentOrKept('title'))?.trim() || undefined,
    badge: asText(sentOrKept('badge'))?.trim() || undefined,
    nameGlow: nameGlow && GLOW_COLOR.test(nameGlow) ? nameGlow.toUpperCase() : undefined,
    tilePlacementFx: isTileFxId(tilePlacementFx) ? tilePlacementFx : undefined,
    podiumHonors: readPodiumHonors(sent.podiumHonors),
    vip: sentOrKept('vip') === true,
    is_verified_creator: sentOrKept('is_verified_creator') === true || undefined,
    controller: seatController(sent.controller, previous?.controller),
    forfeitReason: asText(sent.forfeitReason),
    timeReserveMsRemaining: reserveMs === undefined ? undefined : Math.max(0, reserveMs),
    handSlot: sent.handSlot === 1 || sent.handSlot === 2 ? sent.handSlot : undefined,
    winAnimation:
      sent.winAnimation === undefined ? previous?.winAnimation : readWinAnimation(sent.winAnimation),
  };
}
