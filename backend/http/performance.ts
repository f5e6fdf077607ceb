/*
 * Gives members their playing figures, as a report and as pages of the matches behind one metric.
 * The schema checks the query first, then memberId admits members only, and filtersOf turns the
 * text values into the filters that the records functions expect.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import {
  PERFORMANCE_METRICS,
  PERFORMANCE_MODES,
  performanceMatches,
  performanceReport,
  type PerformanceFilters,
  type PerformanceMetric,
} from '../records/performance';
import type { Service } from '../service';
import { authenticate } from './authenticate';
import { refuseNonMember } from './vip';

/**
 * The values of a query string arrive as text, so days and stakeCents are numbers only after
 * filtersOf.
 */
interface FilterQuery extends Pick<PerformanceFilters, 'mode' | 'draw'> {
  days: string;
  stakeCents?: string;
}

const FILTERS = {
  days: { enum: ['7', '30', '90'] },
  mode: { enum: ['all', ...PERFORMANCE_MODES] },
  draw: { enum: ['all', 'without', 'with'] },
  stakeCents: { type: 'string', pattern: '^[0-9]{1,7}$' },
};
/**
 * stakeCents is missing here because it is optional: without it, no stake is asked for.
 */
const REQUIRED = ['days', 'mode', 'draw'];

/**
 * A missing stake must stay undefined, since Number(undefined) is NaN. The test is against
 * undefined, so "0" still filters by a stake of 0, and "500" becomes 500.
 */
const filtersOf = ({ days, mode, draw, stakeCents }: FilterQuery): PerformanceFilters => ({
  days: Number(days),
  mode,
  draw,
  stakeCents: stakeCents === undefined ? undefined : Number(stakeCents),
});

/** How members play, in figures. */
export function performanceRoutes(api: FastifyInstance, service: Service): void {
  const memberId = (request: FastifyRequest): string => {
    const account = authenticate(service, request);
    // The refusal works by throwing, so an id is returned for members only. Both routes must get
    // the id from here.
    refuseNonMember(service, account);
    return account.id;
  };

  api.get<{ Querystring: FilterQuery }>(
    '/game/me/performance',
    { schema: { querystring: { type: 'object', required: REQUIRED, properties: FILTERS } } },
    async (request) => performanceReport(service, memberId(request), filtersOf(request.query)),
  );

  // Pages count from 1: the pattern refuses "0", "01" and anything above 999999.
  api.get<{ Querystring: FilterQuery & { metric: PerformanceMetric; page: string } }>(
    '/game/me/performance/matches',
    {
      schema: {
        querystring: {
          type: 'object',
          required: [...REQUIRED, 'metric', 'page'],
          properties: {
            ...FILTERS,
            metric: { enum: PERFORMANCE_METRICS },
            page: { type: 'string', pattern: '^[1-9][0-9]{0,5}$' },
          },
        },
      },
    },
    async (request) => {
      // The metric and the page are split off, which leaves just what filtersOf takes; they are
      // added again next to the converted filters.
      const { metric, page, ...filters } = request.query;
      const playerId = memberId(request);
      return performanceMatches(service, playerId, { ...filtersOf(filters), metric, page: Number(page) });
    },
  );
}
