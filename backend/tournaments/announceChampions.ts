import { reais } from '../money/reais';
import type { Service } from '../service';
import { endReason, faceOf } from './bracket';
import { prizeType } from './plan';
import type { Tournament } from './tournament';

/** House players alone play all day: the wall would be full of them. */
export const isNewsForWall = ({ matches }: Pick<Service, 'matches'>, { entrants }: Tournament): boolean =>
  [...entrants.keys()].some((id) => !matches.isOfTheHouse(id));

/** With the names and pictures that the players have when somebody reads it. */
function championCard(service: Service, tournament: Tournament) {
  const { entrants, id: tournamentId, plan, totalRounds } = tournament;
  const champions = [...entrants.values()].filter(({ place }) => place === 1);
  const final = tournament.lastTableOf(champions[0].id);
  const rivals = final?.sides.find((side) => !side.includes(champions[0].id)) ?? [];
  const isPlayedOut = final?.sides.length === 2 && endReason(final, totalRounds) === null;
  const scoreOf = (id: string) => final!.match.scores[final!.match.teamOf(id)];
  return {
    type: 'TOURNAMENT_CHAMPION',
    tournamentId,
    tournamentName: plan.name,
    champions: champions.map(({ id }) => ({ userId: id, ...faceOf(service, id) })),
    runnersUp: rivals.map((id) => ({ name: faceOf(service, id).name })),
    prize: reais(champions.reduce((cents, { prizeCents }) => cents + prizeCents, 0)),
    prizeType: prizeType(plan),
    cosmeticName: plan.championItem && service.catalogue.find(plan.championItem)?.name,
    vipDays: service.vip.isOpen ? plan.championVipDays : undefined,
    players: entrants.size,
    rounds: totalRounds,
    ...(isPlayedOut && {
      finalScore: { champion: scoreOf(champions[0].id), runnerUp: scoreOf(rivals[0]) },
    }),
  };
}

export function announceChampions(service: Service, tournament: Tournament): void {
  if (isNewsForWall(service, tournament))
    service.social.wall.post(null, '', { card: () => championCard(service, tournament) });
}
