import type { NamedIcon } from '../../theme/icons';
import { IconTrophy, IconUser, IconUsers } from '../../theme/icons';
import type { GameMode } from '../../utils/gameModes';
import type { TournamentRecord } from '../../store/tournamentRecord';

export type TourFilterKey = 'all' | '1v1' | 'ffa' | '2v2' | 'duo';

interface TourFilter {
  value: TourFilterKey;
  label: string;
  icon: NamedIcon;
  /** Null lets everything through. */
  mode: GameMode | null;
  /** Also without a tournament of its mode. */
  isAlwaysThere?: boolean;
}

const FILTERS: readonly TourFilter[] = [
  { value: 'all', label: 'Todos', icon: IconTrophy, mode: null, isAlwaysThere: true },
  { value: '1v1', label: 'Individuais', icon: IconUser, mode: 'INDIVIDUAL_1V1', isAlwaysThere: true },
  { value: 'ffa', label: 'Solo 4P', icon: IconUsers, mode: 'FFA_4P' },
  { value: '2v2', label: 'Duplas 2x2', icon: IconUsers, mode: 'DOUBLES_2V2' },
  { value: 'duo', label: 'Duplas 1x1', icon: IconUsers, mode: 'DOUBLES_SOLO' },
];

export const tournamentMatchesTourFilter = ({ mode }: TournamentRecord, key: TourFilterKey): boolean =>
  key === 'all' || mode === FILTERS.find(({ value }) => value === key)?.mode;

export const visibleTourFilters = (tournaments: readonly TournamentRecord[]): readonly TourFilter[] =>
  FILTERS.filter(
    ({ mode, isAlwaysThere }) => isAlwaysThere || tournaments.some((tournament) => tournament.mode === mode),
  );
