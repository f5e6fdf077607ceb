import { useState } from 'react';
import { getApiErrorCode } from '../../services/apiErrors';
import { useServerData } from '../../services/useServerData';
import {
  performanceQuery,
  readPerformanceMatches,
  readPerformanceReport,
  type PerformanceFilters,
  type PerformanceMatchPage,
  type PerformanceMetric,
} from './performanceReport';

const PATH = '/game/me/performance';
const START: PerformanceFilters = { days: '30', mode: 'all', draw: 'all', stakeCents: '' };
const NO_MATCHES: PerformanceMatchPage = { matches: [], page: 1, pages: 1 };

const AT_ITS_PLACE = { remembers: true, tellsOwnErrors: true };

interface Choice {
  filters: PerformanceFilters;
  /** The figure whose matches are listed. */
  metric: PerformanceMetric | null;
  page: number;
}

export interface ListedMatches extends PerformanceMatchPage {
  metric: PerformanceMetric;
  /** Null unless the page did not come. */
  retry: (() => void) | null;
}

/** The matches behind a figure. A page stays until the next one is there. */
function useListedMatches({ filters, metric, page }: Choice): ListedMatches | null {
  const { data, failure, refresh } = useServerData(
    metric && `${PATH}/matches?${performanceQuery(filters)}&metric=${metric}&page=${page}`,
    readPerformanceMatches,
    AT_ITS_PLACE,
  );
  const [last, setLast] = useState<Omit<ListedMatches, 'retry'> | null>(null);
  const answer = data ?? (failure ? NO_MATCHES : null);
  const isNews = answer && (last?.matches !== answer.matches || last.metric !== metric);
  if (metric && isNews) setLast({ ...answer, metric });
  if (!metric && last) setLast(null);
  return metric && last && { ...last, retry: !data && failure ? () => void refresh() : null };
}

/** How the player has played, by what is chosen. */
export function usePerformanceReport() {
  const [choice, setChoice] = useState<Choice>({ filters: START, metric: null, page: 1 });
  const { filters } = choice;
  const { data, failure, isRefreshing, refresh } = useServerData(
    `${PATH}?${performanceQuery(filters)}`,
    readPerformanceReport,
    AT_ITS_PLACE,
  );
  // The choice of stakes stays while another report comes.
  const [stakes, setStakes] = useState<readonly number[]>([]);
  if (data && data.availableStakesCents !== stakes) setStakes(data.availableStakesCents);

  // What members have seen is closed to them afterwards.
  const needsVip = getApiErrorCode(failure) === 'VIP_REQUIRED';
  const report = needsVip ? null : data;
  return {
    filters,
    stakes,
    report,
    hasFailed: !report && !isRefreshing && failure !== null,
    needsVip,
    refresh,
    matches: useListedMatches(choice),
    choose: (change: Partial<PerformanceFilters>) => {
      const next = { ...filters, ...change };
      if (performanceQuery(next) === performanceQuery(filters)) void refresh();
      else setChoice({ ...choice, filters: next, page: 1 });
    },
    showMatches: (metric: PerformanceMetric | null, page = 1) => setChoice({ ...choice, metric, page }),
  };
}
