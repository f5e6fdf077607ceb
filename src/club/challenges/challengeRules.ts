import { routesWith } from '../../navigation/routeFacts';
import type { RouteName } from '../../navigation/routes';
import type { QueueStatus } from '../../store/game.store';
import type {
  ChallengeGoal,
  ClubChallengeCelebration,
  ClubChallengesSnapshot,
  TodayChallenge,
} from '../clubChallengeRecord';

/** Of a challenge, a day of the passport or its gift: the reward is there, or on its way. */
export const isChallengeDone = ({ state }: { state: string }): boolean =>
  state === 'COMPLETED' || state === 'REWARD_PENDING';

export const goalShare = ({ current, target }: ChallengeGoal): number => (target > 0 ? current / target : 0);

/** The one that has come farthest; of equal ones the first. */
export const bestGoal = (goals: readonly ChallengeGoal[]): ChallengeGoal | null =>
  goals.reduce<ChallengeGoal | null>(
    (best, goal) => (best && goalShare(goal) <= goalShare(best) ? best : goal),
    null,
  );

/** Whether this goal has fulfilled the challenge. */
export const isWinningGoal = (challenge: TodayChallenge, { alternate }: ChallengeGoal): boolean =>
  isChallengeDone(challenge) && challenge.completedBranch === (alternate ? 'ALT' : 'PRIMARY');

/** The passport's first day is still to come. */
export const isPassportAhead = ({ event, today }: ClubChallengesSnapshot): boolean =>
  today === null && event?.phase === 'SCHEDULED';

export const canEquip = ({ reward }: ClubChallengeCelebration): boolean =>
  reward.kind === 'COSMETIC' && reward.item !== null && reward.outcome === 'GRANTED';

const CELEBRATION_SAFE_ROUTES = routesWith('clubPrize');

interface Moment {
  routeName: RouteName | null;
  queueStatus: QueueStatus;
  matchReadyBlocks: boolean;
  /** Achievements that wait to be celebrated: they go first. */
  achievementPending: number;
}

export const celebrationAllowed = (moment: Moment): boolean =>
  CELEBRATION_SAFE_ROUTES.includes(moment.routeName) &&
  moment.queueStatus === 'idle' &&
  !moment.matchReadyBlocks &&
  moment.achievementPending <= 0;
