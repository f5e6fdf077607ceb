import { asFinite, asList, asRecord, asText } from '../../utils/readFields';

/** A counter of a mission. */
export interface VipMissionBranch {
  key: string;
  label: string;
  current: number;
  target: number;
  /** Another way to the same coins. */
  alternate: boolean;
}

export interface VipMissionSlot {
  id: string;
  title: string;
  description: string;
  rewardCoins: number;
  state: string;
  branches: readonly VipMissionBranch[];
}

export interface VipDailyMissions {
  /** What members can do today; with none of them nothing is shown. */
  slots: readonly VipMissionSlot[];
  earnedCoins: number;
  availableCoins: number;
  /** The player has yet to become a member. */
  preview: boolean;
  vipActive: boolean;
  /** Yesterday's coins, as a text; another one is another notice. */
  previousDay: { key: string; text: string } | null;
  allComplete: boolean;
}

/** Null while they are still to come; "failed" where only they are missing in the reply. */
export type VipMissions = VipDailyMissions | 'failed' | null;

const readBranch = (value: unknown): VipMissionBranch => {
  const { key, label, current, target, alternate } = asRecord(value);
  return {
    key: String(key),
    label: asText(label) ?? '',
    current: asFinite(current) ?? 0,
    target: asFinite(target) ?? 0,
    alternate: alternate === true,
  };
};

function readSlot(value: unknown): VipMissionSlot {
  const { id, title, description, rewardCoins, state, branches } = asRecord(value);
  return {
    id: String(id),
    title: asText(title) ?? '',
    description: asText(description) ?? '',
    rewardCoins: asFinite(rewardCoins) ?? 0,
    state: asText(state) ?? '',
    branches: asList(branches).map(readBranch),
  };
}

function readPreviousDay(value: unknown): VipDailyMissions['previousDay'] {
  if (!value) return null;
  const { dayKey, items } = asRecord(value);
  const credits = asList(items).map(asRecord);
  return {
    key: `${String(dayKey)}:${credits.map(({ title }) => title).join('|')}`,
    text: `Ontem: ${credits.map(({ title, rewardCoins }) => `${String(title)} +${String(rewardCoins)}`).join(' · ')} moedas`,
  };
}

export function readVipMissions(value: unknown): VipMissions {
  if (!value) return null;
  const missions = asRecord(value);
  if (missions.error) return 'failed';
  return {
    slots: missions.hidden === true ? [] : asList(missions.slots).map(readSlot),
    earnedCoins: asFinite(missions.earnedCoins) ?? 0,
    availableCoins: asFinite(missions.availableCoins) ?? 0,
    preview: missions.preview === true,
    vipActive: missions.vipActive === true,
    previousDay: readPreviousDay(missions.previousDayCredits),
    allComplete: missions.allComplete === true,
  };
}

/** Complete, whether or not its coins have arrived. */
export const isMissionDone = ({ state }: VipMissionSlot): boolean =>
  state === 'COMPLETED' || state === 'CREDIT_PENDING';

export const branchShare = ({ current, target }: VipMissionBranch): number =>
  target > 0 ? Math.min(1, current / target) : 0;

/** For those who hear the card. */
export function missionStatusText({ branches, rewardCoins, state }: VipMissionSlot): string {
  if (state === 'CREDIT_PENDING') return 'Concluído, creditando moedas';
  if (state === 'COMPLETED') return `Concluído, ${rewardCoins} moedas recebidas`;
  if (state === 'PREVIEW') return 'Prévia, sem progresso';
  return branches.map(({ label, current, target }) => `${label} ${current} de ${target}`).join(', ');
}

export type MissionIcon = 'dice' | 'trophy' | 'footprints' | 'swords';

export function missionIcon(title: string): MissionIcon {
  if (title.startsWith('Explore')) return 'dice';
  if (title.includes('vitória')) return 'trophy';
  if (title.includes('ritmo') || title.includes('Dia')) return 'footprints';
  return title.includes('Varie') ? 'swords' : 'dice';
}
