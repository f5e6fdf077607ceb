import { routeExists } from '../../navigation/navigationRef';
import { getWebPathFromState, getWebStateFromPath, markWebDeepLinksReady } from './webLinking';

jest.mock('../../navigation/navigationRef', () => ({ routeExists: jest.fn(() => true) }));

test('the first address of a page leads to the splash screen', () => {
  expect(getWebStateFromPath('/carteira')).toEqual({ routes: [{ name: 'Splash' }] });
});

describe('once it is known who is signed in', () => {
  beforeAll(markWebDeepLinksReady);

  test.each([
    ['/', 'Main', undefined],
    ['/carteira', 'Wallet', undefined],
    ['/perfil?gameId=g1', 'Profile', {}],
    ['/torneio/t%201/chave?tournamentId=t2', 'TournamentBracket', { tournamentId: 't 1' }],
    ['/confirmar-email?token=abc', 'EmailVerifyResult', { token: 'abc' }],
    ['/partida/g1', 'Splash', undefined],
    ['/FILA', 'Splash', undefined],
    ['/?gameId=g1', 'Splash', undefined],
    ['/carteira?mock=1', 'Splash', undefined],
    ['/convite/abc', 'Splash', undefined],
    ['/carteira?convite=abc', 'Splash', undefined],
    ['/nada', 'Splash', undefined],
    ['/torneio/%E0%A4%A/chave', 'Splash', undefined],
    ['//', 'Main', undefined],
    ['/VIP/', 'Main', undefined],
    ['/meu-desempenho', 'Main', undefined],
    ['/v%69p', 'Main', undefined],
  ])('%s leads to %s', (path, name, params) => {
    expect(getWebStateFromPath(path)).toEqual({ routes: [{ name, params }] });
  });

  test('a screen that this build lacks leads home', () => {
    jest.mocked(routeExists).mockReturnValueOnce(false);
    expect(getWebStateFromPath('/carteira')).toEqual({ routes: [{ name: 'Main' }] });
  });
});

const route = (name: string, params?: object) => ({ name, params });

test.each([
  ['the top screen', { routes: [route('Main'), route('Wallet')] }, '/carteira'],
  ['the focused screen', { index: 0, routes: [route('Profile'), route('Wallet')] }, '/perfil'],
  ['the screen below a game', { index: 1, routes: [route('Profile'), route('Game')] }, '/perfil'],
  ['no hidden screen', { routes: [route('Splash'), route('Vip')] }, '/'],
  [
    'the parameters that may stand there, in their order',
    { routes: [route('ShopCollection', { pane: 'x y', navContext: 'perfil', phone: '11', category: 'é' })] },
    '/colecao?pane=x+y&category=%C3%A9',
  ],
  ['no secret', { routes: [route('EmailVerifyResult', { token: 'abc' })] }, '/confirmar-email'],
  ['the root for a text that no address can hold', { routes: [route('Social', { tab: '\ud83d' })] }, '/'],
  ['the root before there is a screen', undefined, '/'],
])('the address bar shows %s', (_, state, path) => {
  expect(getWebPathFromState(state)).toBe(path);
});
