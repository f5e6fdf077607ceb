import { modeHistoryLabel } from '../../src/utils/gameModes';
import type { Service } from '../service';
import type { Tournament } from '../tournaments/tournament';

/** Those that are still to be played in the app. */
const waiting = ({ tournaments }: Service): Tournament[] =>
  tournaments.all().filter(({ plan, stage }) => stage === 'enrolling' && !plan.venue);

/** The part of the inbox page that lets nobody wait for a tournament. */
export const renderTournaments = (service: Service): string =>
  waiting(service)
    .map(({ id, plan, entrants }) => {
      const facts = [modeHistoryLabel(plan.mode), `${entrants.size}/${plan.maxPlayers}`];
      if (plan.accessCode) facts.push(`código ${plan.accessCode}`);
      return `<button name="tournament" value="${id}">Começar ${plan.name} (${facts.join(', ')})</button>`;
    })
    .join('') || '<p>Nenhum torneio espera para começar.</p>';

/** Does nothing unless one of the buttons was pressed. */
export function startTournament(service: Service, pressed: Record<string, string>): void {
  waiting(service)
    .find(({ id }) => id === pressed.tournament)
    ?.start();
}
