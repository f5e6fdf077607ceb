import { fireEvent, screen, within } from '@testing-library/react-native';
import * as SecureStore from 'expo-secure-store';
import { Modal } from 'react-native';
import { settings } from '../../backend/settings';
import { allowGameExitOnce } from '../../src/navigation/gameExitGuard';
import { currentRouteName, navigationRef, resetToRoute } from '../../src/navigation/navigationRef';
import type { RouteName, RouteParams } from '../../src/navigation/routes';
import { routeTable } from '../../src/shell/routeTable';
import { vipMenuRouteBlocked } from '../../src/utils/vipMenu';
import { runWholeApp } from '../helpers/runWholeApp';

const RENATA = 'renata@pedravox.example';
const MINUTE_MS = 60_000;
const KEY_STORE = ['getItemAsync', 'setItemAsync', 'deleteItemAsync'] as const;
const PRESSED_ROLES = /^(button|link|radio|tab|switch|checkbox|menuitem)$/;
/** They stand on many screens, and lead to the same from each. */
const BARS = /^(Início|Torneios|Social|Carteira|Moedas do Clube|Perfil( de .*)?|Menu|Configurações)$/;
/** Pressed last: a closed dialog may not come again. */
const WAYS_OUT = /^(Voltar|Fechar|Cancelar|Sair|Agora não)/;
const ROUTES = Object.keys(routeTable) as RouteName[];
/** The pauses and matches that begin here keep a player from other screens. */
const LAST_ROUTES: readonly RouteName[] = ['ResponsibleGambling', 'Game', 'Main', 'ModeSelect'];

let app: Awaited<ReturnType<typeof runWholeApp>>;
let broken: jest.SpyInstance[] = [];
const breakKeyStore = () => {
  broken = KEY_STORE.map((call) => jest.spyOn(SecureStore, call).mockRejectedValue(new Error('No key')));
};
const mendKeyStore = () => broken.forEach((call) => call.mockRestore());

beforeAll(async () => {
  app = await runWholeApp();
});
afterEach(async () => {
  mendKeyStore();
  await app.signOut();
});
afterAll(() => app.close());

test('a key store that never works keeps nobody from signing in, and signs nobody out', async () => {
  breakKeyStore();
  await app.open();
  await app.signIn(RENATA);
  await app.attempt('Lobby', () => undefined, MINUTE_MS);
  expect(currentRouteName()).toBe('Main');
});

test('a key store that fails for a moment signs nobody out', async () => {
  await app.open();
  await app.signIn(RENATA);
  await app.attempt('Broken', breakKeyStore, 10_000);
  await app.attempt('Mended', mendKeyStore, MINUTE_MS);
  expect(currentRouteName()).toBe('Main');
});

/** Of the screens that cannot do without. */
function chooseParams(): { [Route in RouteName]?: () => RouteParams[Route] } {
  const { signedInUserId } = app;
  const { matches, tournaments } = app.backend.service;
  const plan = { mode: 'INDIVIDUAL_1V1', startsAt: Date.now() + 60 * MINUTE_MS, maxPlayers: 4 } as const;
  const next = tournaments.add({ ...plan, name: 'Copa da Noite' });
  const running = tournaments.add({ ...plan, name: 'Copa da Tarde' });
  running.start();
  const tournamentId = running.id;
  const startsAt = new Date(next.startsAt).toISOString();
  const entry = { tournamentId: next.id, tournamentName: next.plan.name, startsAt, entryFee: 0 };
  let gameId = '';
  return {
    OTPVerification: () => ({ phone: '+5511987654321' }),
    GoogleLinkPhone: () => ({ pendingToken: 'token' }),
    Game: () => {
      gameId ||= matches.start({ ...plan, players: [signedInUserId()], fill: 'house' }).id;
      return { gameId };
    },
    TournamentWaiting: () => {
      if (!next.isIn(signedInUserId())) next.enrol(signedInUserId());
      return entry;
    },
    TournamentAccessCode: () => entry,
    TournamentBracket: () => ({ tournamentId }),
    TournamentSpectate: () => ({ tournamentId, gameId: running.tables[0].match.id }),
    TournamentResult: () => ({
      tournamentId,
      outcome: { won: true, prize: 50, isBonus: false, finalPosition: 1 },
    }),
  };
}

type Control = ReturnType<typeof screen.getByRole>;

const textOf = (part: Control | string): string =>
  typeof part === 'string'
    ? part
    : (part.props['aria-label'] ?? part.props.accessibilityLabel ?? part.children.map(textOf).join(' '));

/** A control whose countdown has gone on is the same. */
const nameOf = (control: Control): string =>
  textOf(control)
    .replace(/(\d+:\d+|\s)+/g, ' ')
    .trim();

/** In the open dialog, or else on the screen. */
function controls(): Control[] {
  const dialog = screen.UNSAFE_queryAllByType(Modal).at(-1);
  return (dialog ? within(dialog) : screen).queryAllByRole(PRESSED_ROLES, { disabled: false });
}

test('every screen opens, and whatever can be pressed there works', async () => {
  const { routeOpenToVisitors } = await import('../../src/shell/web/webPaths');
  const params = chooseParams();
  const opened = new Set<RouteName>();
  const pressed = new Set<string>();
  let shown = 0;

  const placeOf = (name: string, route: RouteName): string => (BARS.test(name) ? name : `${route}: ${name}`);

  const findNext = (route: RouteName): Control | undefined => {
    if (currentRouteName() !== route) return undefined;
    const left = controls().filter((control) => !pressed.has(placeOf(nameOf(control), route)));
    return left.find((control) => !WAYS_OUT.test(nameOf(control))) ?? left[0];
  };

  /** Alone, and anew. Whoever has been signed out by a press comes back. */
  async function show(route: RouteName, player?: string): Promise<Control | undefined> {
    if (player) await app.signIn(player);
    const action = resetToRoute(route, params[route]?.(), String((shown += 1)));
    await app.attempt(route, () => {
      allowGameExitOnce();
      navigationRef.dispatch(action);
    });
    if (currentRouteName() === route) opened.add(route);
    return findNext(route);
  }

  async function pressAll(route: RouteName, player?: string): Promise<void> {
    let control = await show(route, player);
    while (control) {
      const name = nameOf(control);
      await app.attempt(`${route}: ${name}`, () => fireEvent.press(control!));
      pressed.add(placeOf(name, route));
      control = findNext(route) ?? (await show(route, player));
    }
  }

  await app.open();
  for (const route of ROUTES) if (routeOpenToVisitors({ name: route })) await pressAll(route);
  for (const route of ROUTES) if (!LAST_ROUTES.includes(route)) await pressAll(route, RENATA);
  for (const route of LAST_ROUTES) {
    await app.signOut();
    const email = `${route.toLowerCase()}@jogo.example`;
    const verified = { phoneVerified: true, cpfVerified: true, kycStatus: 'APPROVED' } as const;
    const account = { name: 'Ana', email, password: settings.demoPassword, realCents: 10_000 };
    await app.backend.addPlayer({ ...account, ...verified });
    await pressAll(route, email);
  }
  expect(ROUTES.filter((route) => !opened.has(route))).toEqual(ROUTES.filter(vipMenuRouteBlocked));
});
