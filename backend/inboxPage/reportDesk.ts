import type { Service } from '../service';
import { excerptOf, type Words } from '../social/words';
import { escapeHtml } from './housePage';

/** The part of the inbox page for whoever looks after the chat and the wall. */
export function renderReports({ social }: Service): string {
  const button = ({ id, authorId, text }: Words) => {
    const about = `“${excerptOf(text) || 'Momento'}”, de ${social.authors.nameOf(authorId)}`;
    return `<button name="takeDown" value="${id}">Tirar do ar: ${escapeHtml(about)}</button>`;
  };
  return social.reports.open().map(button).join('') || '<p>Nenhuma denúncia espera por você.</p>';
}

/** Does nothing unless one of the buttons was pressed. */
export function takeReportedDown({ social }: Service, { takeDown }: Record<string, string>): void {
  if (takeDown) social.takeDown(takeDown);
}
