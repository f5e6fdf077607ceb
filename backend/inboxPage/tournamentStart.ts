import { modeHistoryLabel } from '../../src/utils/gameModes';
import type { Service } from '../service';
import type { Tournament } from '../tournaments/tournament';

const waiting = ({ tournaments }: Service): Tournament[] =>
  tournaments.all().filter(({ stage }) => stage === 'enrolling');

/** The part of the inbox page that lets nobody wait for a tournament. One that is played elsewhere can be called off. */
export const renderTournaments = (service: Service): string =>
  waiting(service)
    .map(({ id, plan, entrants }) => {
      const facts = [modeHistoryLabel(plan.mode), `${entrants.size}/${plan.maxPlayers}`];
      if (plan.accessCode) facts.push(`código ${plan.accessCode}`);
      if (plan.venue) facts.push('presencial');
      const act = plan.venue ? 'Cancelar' : 'Começar';
      return `<button name="tournament" value="${id}">${act} ${plan.name} (${facts.join(', ')})</button>`;
    })
    .join('') || '<p>Nenhum torneio espera para começar.</p>';

/** Does nothing unless one of the buttons was pressed. */
export function startTournament(service: Service, pressed: Record<string, string>): void {
  const tournament = waiting(service).find(({ id }) => id === pressed.tournament);
  if (tournament?.plan.venue) tournament.cancel('Chuva');
  else tournament?.start();
}
