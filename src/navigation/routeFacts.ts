import type { RouteName, RouteParams } from './routes';

/** What holds on a screen. Without any mark it is one for players, who can be reached there by all that comes up. */
export type Mark =
  /** The lobby's lower bar is drawn. */
  | 'bottomBar'
  /** It is the lobby itself. */
  | 'lobby'
  /** Open to visitors who have not signed in. */
  | 'visitors'
  /** Leads into an account: signed-in players have no business there. */
  | 'signIn'
  /** Nobody is told there that their session has ended. */
  | 'noExpiryToast'
  /** Nor signed out: a failed session is expected. */
  | 'noSignOut'
  /** Open to players who must set up e-mail and password. */
  | 'credentialSetup'
  /** Open to players who have excluded themselves. */
  | 'selfExclusion'
  /** Players who must change their nickname may finish here first. */
  | 'anyNickname'
  /** An automatic jump into a game would break what the player is doing, an open table included. */
  | 'noResume'
  /** A banner offers the way back to the table instead. */
  | 'resumeBanner'
  /** No update restarts the app, or covers it. */
  | 'noUpdate'
  /** The screen says itself how the player's tournament stands, or must not be covered by the bar that does. */
  | 'noTournamentBar'
  /** The result of a tournament takes its place, however many of them lie on one another. */
  | 'yieldsToResult'
  /** No call to a tournament's table. */
  | 'noCall'
  /** No challenge of another player. */
  | 'noChallenge'
  /** No prize and no achievement: the player is on the way in, at a table, or reads how a tournament has ended. */
  | 'noPrize'
  /** The club's rewards are celebrated: that takes nothing from the player's hands. */
  | 'clubPrize';

interface RouteFacts<Param = string> {
  /** The page's name in a browser. */
  title: string;
  /** The address in a browser. A screen without one never shows there. */
  path?: string;
  /** The parameters that may stand in the address. No other is written there, nor read from there. */
  ids?: readonly Param[];
  /** What links in e-mails hand over: read from the address as well, but never kept there. */
  secrets?: readonly Param[];
  /** Where the player goes from here, at times without a warning: a match just begins. */
  next?: readonly RouteName[];
  has: readonly Mark[];
}

type ParamOf<Name extends RouteName> = keyof NonNullable<RouteParams[Name]>;

export const ROUTES: Readonly<Record<RouteName, RouteFacts>> = {
  Splash: {
    title: 'Pedravox',
    has: [
      'noExpiryToast',
      'noSignOut',
      'credentialSetup',
      'selfExclusion',
      'anyNickname',
      'noResume',
      'noCall',
      'noChallenge',
      'noPrize',
    ],
  },
  Login: {
    title: 'Entrar',
    path: 'entrar',
    next: ['Register', 'ForgotPassword', 'LegacyPhoneLogin'],
    has: [
      'visitors',
      'signIn',
      'noExpiryToast',
      'noSignOut',
      'selfExclusion',
      'anyNickname',
      'noResume',
      'noChallenge',
    ],
  },
  LegacyPhoneLogin: {
    title: 'Entrar com o celular',
    path: 'entrar-celular',
    has: ['visitors', 'signIn', 'anyNickname', 'noResume'],
  },
  LegacyCredentialSetup: {
    title: 'Cadastre e-mail e senha',
    path: 'cadastrar-acesso',
    has: ['signIn', 'credentialSetup', 'anyNickname', 'noResume'],
  },
  Register: {
    title: 'Criar conta',
    path: 'criar-conta',
    has: ['visitors', 'signIn', 'noExpiryToast', 'noSignOut', 'anyNickname', 'noResume', 'noChallenge'],
  },
  OTPVerification: {
    title: 'Verificação',
    path: 'verificar',
    has: ['visitors', 'signIn', 'noExpiryToast', 'anyNickname', 'noResume'],
  },
  GoogleLinkPhone: {
    title: 'Criar conta',
    path: 'vincular-telefone',
    ids: ['provider', 'skipPhone'],
    has: ['visitors', 'signIn', 'anyNickname', 'noResume'],
  },
  ForgotPassword: {
    title: 'Esqueceu a senha?',
    path: 'esqueci-senha',
    has: ['visitors', 'signIn', 'noExpiryToast', 'anyNickname', 'noResume'],
  },
  SetNewPassword: {
    title: 'Nova senha',
    path: 'nova-senha',
    secrets: ['token'],
    has: ['visitors', 'noExpiryToast', 'anyNickname', 'noResume'],
  },
  AccountReactivationCode: {
    title: 'Reativar conta',
    path: 'reativar-conta',
    has: ['visitors', 'signIn', 'anyNickname'],
  },
  EmailVerifyResult: {
    title: 'Confirmar e-mail',
    path: 'confirmar-email',
    ids: ['flow'],
    secrets: ['token'],
    has: ['visitors', 'credentialSetup', 'selfExclusion', 'anyNickname'],
  },
  Main: {
    title: 'Pedravox',
    path: '',
    ids: ['tab', 'mode'],
    next: ['Game', 'TournamentWaiting'],
    has: ['bottomBar', 'lobby', 'clubPrize'],
  },
  Profile: { title: 'Perfil', path: 'perfil', ids: ['openModal'], has: ['bottomBar', 'clubPrize'] },
  Wallet: {
    title: 'Carteira',
    path: 'carteira',
    has: ['bottomBar', 'selfExclusion', 'noResume', 'resumeBanner', 'noUpdate'],
  },
  Social: { title: 'Social', path: 'social', ids: ['tab'], has: ['bottomBar', 'clubPrize'] },
  KYC: {
    title: 'Verificação de conta',
    path: 'identidade',
    ids: ['reason', 'verificationSessionId', 'verificationSessionID'],
    has: ['selfExclusion', 'noResume', 'noUpdate'],
  },
  WithdrawPinSetup: {
    title: 'PIN de saque',
    path: 'pin-saque',
    has: ['selfExclusion', 'noResume', 'resumeBanner', 'noUpdate', 'noChallenge'],
  },
  MyTickets: { title: 'Minhas inscrições', path: 'ingressos', has: [] },
  ModeSelect: { title: 'Pedravox', has: ['bottomBar', 'lobby'] },
  Game: {
    title: 'Partida',
    has: [
      'anyNickname',
      'noResume',
      'noUpdate',
      'noTournamentBar',
      'yieldsToResult',
      'noChallenge',
      'noPrize',
    ],
  },
  History: { title: 'Histórico de partidas', path: 'historico', has: ['bottomBar', 'clubPrize'] },
  MatchHistoryDetail: {
    title: 'Detalhes da partida',
    path: 'historico/:gameId',
    ids: ['gameId'],
    has: ['bottomBar'],
  },
  Achievements: { title: 'Conquistas', path: 'conquistas', has: ['bottomBar', 'clubPrize'] },
  ShopCollection: {
    title: 'Loja e Coleção',
    path: 'colecao',
    ids: ['pane', 'category', 'vipFilter'],
    has: ['bottomBar', 'clubPrize'],
  },
  Terms: { title: 'Termos de Uso', path: 'termos', ids: ['showAccept'], has: ['visitors', 'selfExclusion'] },
  PrivacyPolicy: {
    title: 'Política de Privacidade',
    path: 'privacidade',
    has: ['visitors', 'selfExclusion'],
  },
  ResponsibleGambling: {
    title: 'Jogo Responsável',
    path: 'jogo-responsavel',
    has: ['visitors', 'selfExclusion'],
  },
  TournamentWaiting: {
    title: 'Sala de espera',
    path: 'torneio/:tournamentId',
    ids: ['tournamentId'],
    next: ['Game', 'TournamentResult'],
    has: ['anyNickname', 'noUpdate', 'noTournamentBar', 'yieldsToResult', 'noChallenge'],
  },
  TournamentAccessCode: {
    title: 'Código do torneio',
    path: 'torneio/:tournamentId/codigo',
    ids: ['tournamentId'],
    has: ['noUpdate'],
  },
  TournamentBracket: {
    title: 'Chave do torneio',
    path: 'torneio/:tournamentId/chave',
    ids: ['tournamentId', 'returnToMural', 'returnToResult'],
    has: ['anyNickname', 'noUpdate', 'noTournamentBar', 'yieldsToResult'],
  },
  TournamentSpectate: {
    title: 'Assistir',
    path: 'torneio/:tournamentId/assistir/:gameId',
    ids: ['tournamentId', 'gameId'],
    has: ['anyNickname', 'noUpdate', 'noTournamentBar', 'yieldsToResult', 'noChallenge'],
  },
  TournamentResult: {
    title: 'Resultado',
    path: 'torneio/:tournamentId/resultado',
    ids: ['tournamentId'],
    has: ['anyNickname', 'noUpdate', 'noTournamentBar', 'noCall', 'noPrize'],
  },
  Leaderboard: { title: 'Ranking', path: 'ranking', ids: ['period'], has: ['bottomBar', 'clubPrize'] },
  LeagueGuide: { title: 'Ligas', path: 'liga', has: ['bottomBar', 'clubPrize'] },
  ClubLoyalty: { title: 'Meu Clube', path: 'meu-clube', has: ['bottomBar', 'clubPrize'] },
  ClubChallenges: { title: 'Desafios do Clube', path: 'desafios', has: ['bottomBar', 'clubPrize'] },
  Vip: { title: 'VIP', path: 'vip', has: ['bottomBar'] },
  Performance: { title: 'Meu Desempenho', path: 'meu-desempenho', has: ['bottomBar'] },
  AccountSecurity: { title: 'Conta e segurança', path: 'seguranca', ids: ['panel'], has: ['selfExclusion'] },
  ChallengeInvite: { title: 'Desafio', has: ['noResume', 'noUpdate'] },
  ReferFriends: { title: 'Indique amigos', path: 'indicar', has: [] },
  NicknameChange: { title: 'Troque seu apelido', path: 'trocar-apelido', has: ['anyNickname'] },
} satisfies { [Name in RouteName]: RouteFacts<ParamOf<Name>> };

/** In which any name can be looked for. */
export const routesWith = (mark: Mark): readonly (string | null | undefined)[] =>
  Object.entries(ROUTES).flatMap(([name, { has }]) => (has.includes(mark) ? [name] : []));
