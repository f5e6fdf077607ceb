import type { Account } from '../accounts/accounts';
import { composedPath } from '../cosmetics/appearance';
import type { InboxMessage } from '../inbox';
import type { Service } from '../service';
import { settings } from '../settings';
import { escapeHtml, housePage } from './housePage';
import { HOUSE_SWITCHES } from './houseSwitches';
import { renderDesk } from './playerDesk';
import { LINE_SWITCHES, ACCOUNT_ACTIONS } from './playerTroubles';
import { renderReports } from './reportDesk';
import { renderTableSeat } from './tableSeat';
import { renderTournaments } from './tournamentStart';
import { renderVipDesk } from './vipDesk';

const CHECK_EVERY_MS = 2000;

/** Shows what is new without a reload; what has not changed stays as it is under the finger. */
const KEEP_CURRENT = `
  setInterval(async () => {
    const reply = await fetch(location.href).catch(() => null);
    if (!reply?.ok) return;
    const next = new DOMParser().parseFromString(await reply.text(), 'text/html');
    for (const part of document.querySelectorAll('[data-live]')) {
      const fresh = next.getElementById(part.id);
      if (fresh && fresh.innerHTML !== part.innerHTML) part.replaceWith(fresh);
    }
  }, ${CHECK_EVERY_MS});
`;

/** Links to open and codes to copy, out of a text that is escaped already. */
const markUp = (text: string) =>
  text.replace(/https?:\S+|\b\d{6}\b/g, (part) =>
    part.startsWith('http') ? `<a href="${part}" target="_blank">${part}</a>` : `<code>${part}</code>`,
  );

function renderMessage({ to, text, at, page }: InboxMessage): string {
  const time = new Date(at).toLocaleTimeString('pt-BR', { timeStyle: 'short' });
  const content = page
    ? `<a href="${escapeHtml(page)}" target="_blank">${escapeHtml(text)}</a>`
    : markUp(escapeHtml(text));
  return `<li><small><b>${escapeHtml(to)}</b><time>${time}</time></small><p>${content}</p></li>`;
}

const renderMessages = (messages: readonly InboxMessage[]) =>
  messages.length > 0
    ? `<ul>${messages.map(renderMessage).join('')}</ul>`
    : `<div class="empty"><i></i><p>Nenhuma mensagem ainda.</p></div>`;

const renderSwitch = (name: string, label: string, on: boolean) =>
  `<button name="${name}" value="${on ? 'off' : 'on'}" aria-pressed="${on}">${label}</button>`;

const renderHouse = (service: Service) => `<form method="post" id="house" data-live><fieldset>
    ${HOUSE_SWITCHES.map(({ name, label, isOn }) => renderSwitch(name, label, isOn(service))).join('')}
  </fieldset></form>`;

function renderPlayer(service: Service, account: Account): string {
  const line = service.line(account.id);
  const picture = composedPath(service.wardrobes.of(account.id));
  const switches = LINE_SWITCHES.map(({ name, label, isOn }) => renderSwitch(name, label, isOn(line)));
  const actions = ACCOUNT_ACTIONS.map(({ name, label }) => `<button name="${name}">${label}</button>`);
  return `<form method="post" id="player-${account.id}" data-live>
    <input type="hidden" name="player" value="${account.id}">
    <header>
      <img src="/api/v1${escapeHtml(picture)}" alt="" width="44" height="44">
      <div><b>${escapeHtml(account.name)}</b><small>${escapeHtml(account.email || account.phone)}</small></div>
      ${service.players.isConnected(account.id) ? '<em>conectado</em>' : ''}
    </header>
    ${renderDesk(service, account)}${renderVipDesk(service, account.id)}
    <fieldset><legend>Mesa</legend>${renderTableSeat(service, account.id)}</fieldset>
    <fieldset><legend>Conexão</legend>${switches.join('')}</fieldset>
    <fieldset><legend>Conta</legend>${actions.join('')}</fieldset>
  </form>`;
}

export const renderInbox = (service: Service): string =>
  housePage(
    'Caixa de entrada',
    `<h2>Mensagens</h2>
    <section id="messages" data-live>${renderMessages(service.inbox.read())}</section>
    <h2>Casa</h2>
    ${renderHouse(service)}
    <h2>Torneios</h2>
    <form method="post" id="tournaments" data-live><fieldset>${renderTournaments(service)}</fieldset></form>
    <h2>Denúncias</h2>
    <form method="post" id="reports" data-live><fieldset>${renderReports(service)}</fieldset></form>
    <h2>Jogadores</h2>
    <p>
      Senha dos jogadores de teste: <code>${escapeHtml(settings.demoPassword)}</code>, PIN de saque:
      <code>${escapeHtml(settings.demoPin)}</code>
    </p>
    ${service.accounts
      .all()
      .filter(({ id }) => !service.matches.isOfTheHouse(id))
      .map((account) => renderPlayer(service, account))
      .join('')}
    <script>${KEEP_CURRENT}</script>`,
  );
