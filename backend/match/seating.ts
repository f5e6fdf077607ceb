import { randomUUID } from 'node:crypto';
import { resolveBotDisplayName } from '../../src/table/rules/botPersonas';
import { DOMINO_FFA_RULES, DOMINO_MATCH_RULES } from '../../src/table/rules/rulesTexts';
import type { GameMode } from '../../src/utils/gameModes';
import type { Account } from '../accounts/accounts';
import { tableLook } from '../cosmetics/tableLook';
import type { Service } from '../service';
import type { MatchOwner, MatchPlayer, MatchRules } from './matchSetup';
import type { Variant } from './round';
import { toCents } from '../money/reais';

export interface NewMatch {
  /** The one under which it was proposed. */
  id?: string;
  mode: GameMode;
  /** Reais. */
  betAmount?: number;
  /** Ids, in turn order; partners sit opposite each other. */
  players: readonly string[];
  /** Who takes the seats that are left. */
  fill?: 'house' | 'computer';
  variant?: Variant;
  allowPieceDraw?: boolean;
  targetScore?: number;
  owner?: MatchOwner;
}

export const SEATS: Record<GameMode, number> = {
  INDIVIDUAL_1V1: 2,
  DOUBLES_SOLO: 2,
  DOUBLES_2V2: 4,
  FFA_4P: 4,
};

export function rulesOf(wanted: NewMatch): MatchRules {
  const { mode, betAmount = 0, variant = '', allowPieceDraw = false, targetScore } = wanted;
  const usual = mode === 'FFA_4P' ? DOMINO_FFA_RULES : DOMINO_MATCH_RULES;
  return {
    mode,
    variant,
    canDraw: mode === 'INDIVIDUAL_1V1' && allowPieceDraw,
    targetScore: targetScore ?? usual.targetScore,
    betCents: toCents(betAmount),
  };
}

type Cloakroom = Pick<Service, 'records' | 'vip' | 'wardrobes'>;

function seated(account: Account, { records, vip, wardrobes }: Cloakroom): MatchPlayer {
  const { id, nickname: name, isVerifiedCreator } = account;
  return {
    id,
    name,
    ...tableLook(wardrobes.of(id)),
    standing: {
      leagueRank: records.leagues.rank(id),
      leagueFrameRank: records.leagues.frameRank(id),
      podiumHonors: records.leagues.currentHonors(id),
      ...(isVerifiedCreator && { is_verified_creator: true }),
      vip: vip.isMember(id),
    },
    isBot: false,
  };
}

function computerPlayer(): MatchPlayer {
  const id = randomUUID();
  return { id, name: resolveBotDisplayName({ userId: id, isBot: true }) ?? '', isBot: true };
}

/** The players of a match, and computer players on the seats that they leave where these are wanted. */
export function seatPlayers(
  { mode, fill, betAmount }: NewMatch,
  accounts: readonly Account[],
  service: Cloakroom,
): MatchPlayer[] {
  if (fill === 'computer' && betAmount) throw new RangeError('Computer players play for nothing');
  const seats = SEATS[mode];
  const free = fill === 'computer' ? Math.max(0, seats - accounts.length) : 0;
  const players = [
    ...accounts.map((account) => seated(account, service)),
    ...Array.from({ length: free }, computerPlayer),
  ];
  const fewest = mode === 'FFA_4P' ? 2 : seats;
  if (players.length < fewest || players.length > seats || new Set(accounts).size < accounts.length)
    throw new RangeError('These players fill no table');
  return players;
}
