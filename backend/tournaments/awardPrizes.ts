import type { Service } from '../service';
import { settings } from '../settings';
import { wonText } from './plan';
import type { Entrant, Tournament } from './tournament';

function giveItem(service: Service, playerId: string, itemId: string, tournamentName: string): void {
  const { catalogue, tournaments, wardrobes } = service;
  const item = catalogue.find(itemId);
  if (!item || wardrobes.of(playerId).held.some(({ id }) => id === itemId)) return;
  wardrobes.add(playerId, item);
  tournaments.notices.add(playerId, {
    kind: 'TOURNAMENT_COSMETIC_AWARD',
    message: `Você ganhou "${item.name}" no torneio ${tournamentName}.`,
    cosmeticId: item.id,
    cosmeticCategory: item.category,
  });
}

/** All that a tournament brings beside money, for somebody whose place is known. Those of the house need none. */
export function awardPrizes(service: Service, tournament: Tournament, entrant: Entrant): void {
  const { clubCoins, matches, records, tournaments, vip } = service;
  const { id, plan, totalRounds } = tournament;
  const { id: playerId, place, prizeCents } = entrant;
  // It plays all day: its points would leave the rankings to nobody else.
  if (matches.isOfTheHouse(playerId)) return;
  const table = tournament.lastTableOf(playerId);
  const isChampion = place === 1;
  if (prizeCents > 0)
    tournaments.notices.add(playerId, {
      kind: 'TOURNAMENT_PRIZE',
      message: `Você ganhou ${wonText(plan, prizeCents)} no torneio ${plan.name}.`,
    });
  if (plan.championItem && isChampion) giveItem(service, playerId, plan.championItem, plan.name);
  if (plan.participantItem && table?.match.hasBegun)
    giveItem(service, playerId, plan.participantItem, plan.name);
  if (plan.championVipDays && isChampion) {
    vip.grant(playerId, plan.championVipDays, 'TOURNAMENT_PRIZE');
    tournaments.notices.add(playerId, {
      kind: 'TOURNAMENT_VIP_AWARD',
      message: `Você ganhou ${plan.championVipDays} dias de VIP no torneio ${plan.name}.`,
    });
  }
  if (isChampion && plan.feeCents) {
    clubCoins.book(playerId, settings.tournaments.championCoins, 'tournament', `tournament:${id}`);
    records.leagues.add(playerId, settings.tournaments.championPoints);
  }
  if (table?.match.hasBegun || isChampion)
    records.rememberTournament(playerId, {
      mode: plan.mode,
      isChampion,
      isFinalist: isChampion || table?.round === totalRounds,
    });
}
