import { formatBrl } from '../../src/utils/formatBrl';
import type { GameMode } from '../../src/utils/gameModes';
import { reais } from '../money/reais';

interface Venue {
  address: string;
  /** Epoch ms. */
  checkinAt: number;
  mapsUrl: string;
}

/** What is known of a tournament before anybody enrols. */
export interface TournamentPlan {
  name: string;
  mode: GameMode;
  /** Epoch ms. */
  startsAt: number;
  maxPlayers: number;
  /** Whole cents; 0: free. */
  feeCents?: number;
  /** Promised beforehand; else the fees make the prize. */
  prizeCents?: number;
  /** The prize is a bonus, which has to be played so many times. */
  bonusTimesToPlay?: number;
  /** Things from the catalogue, by their ids. */
  championItem?: string;
  participantItem?: string;
  championVipDays?: number;
  /** Epoch ms; before it nobody can enrol. */
  opensAt?: number;
  accessCode?: string;
  /** Who gives the code away. */
  partnerName?: string;
  /** How many friends of the player must have come to stay. */
  activeFriends?: number;
  isForVips?: boolean;
  isFeatured?: boolean;
  /** Played there, not in the app. */
  venue?: Venue;
}

export const prizeType = ({ bonusTimesToPlay }: TournamentPlan): 'REAL' | 'BONUS' =>
  bonusTimesToPlay === undefined ? 'REAL' : 'BONUS';

/** As "R$ 10,00 em bônus": what has to be played first is not called money. */
export const wonText = (plan: TournamentPlan, cents: number): string =>
  formatBrl(reais(cents)) + (prizeType(plan) === 'BONUS' ? ' em bônus' : '');
