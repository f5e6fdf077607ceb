const STEPS = {
  chrome: [
    'Toque nos três pontinhos (⋯).',
    'Toque em "Mais" se necessário.',
    'Escolha "Adicionar à Tela de Início".',
    'Confirme "Adicionar".',
    'Feche o navegador e abra o Pedravox pelo novo ícone.',
    'Dentro do Pedravox, toque novamente em "Ativar notificações".',
  ],
  safari: [
    'Toque no botão Compartilhar (quadrado com seta para cima).',
    'Role e escolha "Adicionar à Tela de Início".',
    'Confirme "Adicionar".',
    'Abra pelo ícone criado.',
    'Toque novamente em "Ativar notificações".',
  ],
  other: [
    'Abra o menu do navegador e procure "Adicionar à Tela de Início".',
    'Confirme "Adicionar".',
    'Abra o Pedravox pelo novo ícone.',
    'Toque novamente em "Ativar notificações".',
  ],
};

function detectIosInstallBrowser(userAgent: string): keyof typeof STEPS {
  if (/CriOS/i.test(userAgent)) return 'chrome';
  return /Safari/i.test(userAgent) && !/FxiOS|EdgiOS|OPiOS|DuckDuckGo/i.test(userAgent) ? 'safari' : 'other';
}

/** How the app gets onto the home screen of an iPhone with this browser. */
export const iosInstallSteps = (userAgent: string): readonly string[] =>
  STEPS[detectIosInstallBrowser(userAgent)];
