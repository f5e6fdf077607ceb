import { getStateFromPath } from '@react-navigation/native';
import { routeExists } from '../../navigation/navigationRef';
import type { RouteName } from '../../navigation/routes';
import { parseInviteTokenFromHref } from '../../referral/appLinks';
import { resolveAppLink } from '../../referral/resolveAppLink';
import { vipMenuRouteBlocked } from '../../utils/vipMenu';

/** A route without a path never shows in the address bar. */
const WEB_SCREEN_PATHS: Partial<Record<RouteName, string>> = {
  Login: 'entrar',
  LegacyPhoneLogin: 'entrar-celular',
  Register: 'criar-conta',
  OTPVerification: 'verificar',
  GoogleLinkPhone: 'vincular-telefone',
  ForgotPassword: 'esqueci-senha',
  SetNewPassword: 'nova-senha',
  AccountReactivationCode: 'reativar-conta',
  EmailVerifyResult: 'confirmar-email',
  LegacyCredentialSetup: 'cadastrar-acesso',
  Main: '',
  Profile: 'perfil',
  Wallet: 'carteira',
  Social: 'social',
  KYC: 'identidade',
  WithdrawPinSetup: 'pin-saque',
  MyTickets: 'ingressos',
  History: 'historico',
  MatchHistoryDetail: 'historico/:gameId',
  Achievements: 'conquistas',
  ShopCollection: 'colecao',
  Terms: 'termos',
  PrivacyPolicy: 'privacidade',
  ResponsibleGambling: 'jogo-responsavel',
  TournamentWaiting: 'torneio/:tournamentId',
  TournamentAccessCode: 'torneio/:tournamentId/codigo',
  TournamentBracket: 'torneio/:tournamentId/chave',
  TournamentSpectate: 'torneio/:tournamentId/assistir/:gameId',
  TournamentResult: 'torneio/:tournamentId/resultado',
  Leaderboard: 'ranking',
  LeagueGuide: 'liga',
  ClubLoyalty: 'meu-clube',
  ClubChallenges: 'desafios',
  Vip: 'vip',
  Performance: 'meu-desempenho',
  AccountSecurity: 'seguranca',
  ReferFriends: 'indicar',
  NicknameChange: 'trocar-apelido',
};

const VISITOR_ROUTES: readonly RouteName[] = [
  'Login',
  'LegacyPhoneLogin',
  'Register',
  'OTPVerification',
  'GoogleLinkPhone',
  'ForgotPassword',
  'SetNewPassword',
  'AccountReactivationCode',
  'EmailVerifyResult',
  'Terms',
  'PrivacyPolicy',
  'ResponsibleGambling',
];

const SIGN_IN_ROUTES: readonly RouteName[] = [
  'Login',
  'LegacyPhoneLogin',
  'Register',
  'OTPVerification',
  'GoogleLinkPhone',
  'ForgotPassword',
  'AccountReactivationCode',
  'LegacyCredentialSetup',
];

/** What screens hand each other and the browser's history must not remember. */
const SENSITIVE_PARAMS = [
  'phone',
  'phoneMasked',
  'googlePendingToken',
  'applePendingToken',
  'emailRegisterPendingToken',
  'nickname',
  'state_uf',
  'referralCode',
  'pendingToken',
  'reactivationRequestToken',
  'profile',
  'resetToken',
  'token',
  'verifyEmail',
  'confirmEmailChange',
  'navContext',
];

export const webPathConfig = { screens: WEB_SCREEN_PATHS };

export const routeHiddenFromAddressBar = (route: RouteName): boolean =>
  WEB_SCREEN_PATHS[route] === undefined || vipMenuRouteBlocked(route);

/** The sign-up also asks players for what their account lacks. */
export const routeOpenToVisitors = ({ name, params }: AddressedRoute): boolean =>
  VISITOR_ROUTES.includes(name) && params?.completeProfile !== true;

/** Whether a signed-in player has no business on the route. */
export const isSignInRoute = (route: RouteName): boolean => SIGN_IN_ROUTES.includes(route);

export interface AddressedRoute {
  name: RouteName;
  params?: Record<string, unknown>;
}

/** The route that a path leads to, none when it fits no pattern. What this build keeps closed leads home. */
export function findRouteByPath(path: string, config = webPathConfig): AddressedRoute | undefined {
  const route = getStateFromPath(path, config)?.routes[0];
  if (!route) return undefined;
  const name = route.name as RouteName;
  if (vipMenuRouteBlocked(name) || !routeExists(name)) return { name: 'Main' };
  return { name, params: route.params as AddressedRoute['params'] };
}

export function stripSensitiveQuery(path: string): string {
  const queryStart = path.indexOf('?');
  if (queryStart < 0) return path || '/';
  const query = new URLSearchParams(path.slice(queryStart + 1));
  SENSITIVE_PARAMS.forEach((name) => query.delete(name));
  const kept = query.toString();
  return (path.slice(0, queryStart) || '/') + (kept && `?${kept}`);
}

/** A table is entered through the server's word that the game runs, never by its address. */
export function isBlockedGameUrl(href: string): boolean {
  const link = resolveAppLink(href);
  if (!link) return false;
  const { pathname, searchParams } = link;
  return (
    /^\/(partida|fila|queue|game|modeselect|modo)(\/|$)/i.test(pathname) ||
    searchParams.get('screen') === 'game' ||
    ['game', 'mockGame', 'mock'].some((name) => searchParams.get(name) === '1') ||
    (pathname === '/' && Boolean(searchParams.get('gameId')))
  );
}

export const isInviteUrl = (href: string): boolean => parseInviteTokenFromHref(href) !== null;

export const isVipMenuUrl = (href: string): boolean =>
  /^\/(vip|meu-desempenho)\/*$/i.test(resolveAppLink(href)?.pathname ?? '');
