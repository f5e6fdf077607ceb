/** Changes with the words that the player agrees to. */
export const DIDIT_IDENTITY_CONSENT_NOTICE_VERSION = '2026-10-29';
export const DIDIT_IDENTITY_NOTICE_TITLE = 'Verifique sua identidade';
export const DIDIT_IDENTITY_NOTICE_BODY =
  'Para liberar seus saques e evitar fraudes, vamos confirmar sua identidade com a Didit, nossa parceira. Você vai fazer uma selfie com prova de vida e enviar seu RG ou CNH, ou fazer só a selfie com consulta do seu CPF na Receita Federal. As imagens são apagadas em 1 mês.';
/** Ends in the name of the policy, which is a link on screen. */
export const DIDIT_IDENTITY_CONSENT_TEXT =
  'Autorizo o uso da minha selfie, biometria facial e documento para verificar minha identidade, conforme a';
export const DIDIT_IDENTITY_CONSENT_LABEL = `${DIDIT_IDENTITY_CONSENT_TEXT} Política de Privacidade.`;
export const DIDIT_IDENTITY_PLAY_LIMIT_NOTE =
  'Sem a verificação, você pode jogar as partidas grátis, mas não consegue depositar, jogar valendo dinheiro nem sacar.';
