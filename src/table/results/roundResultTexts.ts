import type { RevealedHand, RoundBanner } from '../rules/resultTypes';
import { counted } from '../../utils/counted';

/** Who looks at the result, and at which kind of table. */
export interface RoundViewer {
  myUserId: string;
  myTeam: number;
  oppTeam: number;
  /** Two against two. */
  is4Player?: boolean;
  /** Everyone for themselves. */
  isFfa?: boolean;
  /** Two players with two hands each. */
  isDuo?: boolean;
  nameForUser: (userId: string) => string;
}

const WIN_TYPE_LABELS: ReadonlyMap<string, string> = new Map([
  ['simples', 'SIMPLES'],
  ['carroca', 'CARROÇA'],
  ['lelo', 'LÁ E LÔ'],
  ['cruzada', 'CRUZADA'],
]);

export const batidaTypeLabel = (winType: string): string => WIN_TYPE_LABELS.get(winType) ?? 'SIMPLES';

export function batidaPointsHeadline({
  blocked,
  points,
}: Pick<RoundBanner, 'blocked' | 'points'>): string | null {
  if (blocked || points <= 0) return null;
  return `+${counted(points, 'PONTO', 'PONTOS')}`;
}

export function winnerLabel({ winnerId }: RoundBanner, { myUserId, nameForUser }: RoundViewer): string {
  if (!winnerId) return '';
  return winnerId === myUserId ? 'VOCÊ' : nameForUser(winnerId).toUpperCase();
}

export function trancaVerdictHeadline(
  { winnerTeam }: RoundBanner,
  myTeam: number,
  is4Player: boolean,
): string {
  if (winnerTeam === null) return 'EMPATE';
  if (is4Player) return winnerTeam === myTeam ? 'SEU TIME VENCE' : 'ADVERSÁRIOS VENCEM';
  return winnerTeam === myTeam ? 'VOCÊ VENCE' : 'ADVERSÁRIO VENCE';
}

const isResolvedTie = ({ blockedResolution }: RoundBanner): boolean => blockedResolution?.outcome === 'tie';

export const trancaTieTitle = (banner: RoundBanner): string =>
  isResolvedTie(banner) ? 'EMPATE' : 'EMPATE — nenhum ponto';

export const trancaTieHint = (banner: RoundBanner): string =>
  isResolvedTie(banner) ? 'Nenhum ponto' : 'Nenhum ponto nesta rodada';

export const trancaTiebreakHintShort = ({ blockedResolution }: RoundBanner): string | null =>
  blockedResolution?.reason === 'team_total_tiebreak' ? 'Desempate pelo total da equipe' : null;

/** Who holds the lowest hand; several players when they are equal. */
export function minPipHighlightIds(banner: RoundBanner): ReadonlySet<string> {
  const { blockedResolution, playerHands, playerPips = [] } = banner;
  if (blockedResolution?.minPipUserIds?.length) return new Set(blockedResolution.minPipUserIds);
  const counts = playerHands ?? playerPips;
  const lowest = Math.min(...counts.map(({ pips }) => pips));
  return new Set(counts.filter(({ pips }) => pips === lowest).map(({ userId }) => userId));
}

/** The viewer's own hands first, then by seat. */
export const sortHandsForReveal = (hands: readonly RevealedHand[], myUserId: string): RevealedHand[] =>
  [...hands].sort((a, b) => Number(b.userId === myUserId) - Number(a.userId === myUserId) || a.seat - b.seat);
