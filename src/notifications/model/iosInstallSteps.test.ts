import { iosInstallSteps } from './iosInstallSteps';

const IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_1 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko)';

test.each([
  [`${IPHONE} CriOS/131.0 Mobile/15E148 Safari/604.1`, 'Toque nos três pontinhos (⋯).'],
  [
    `${IPHONE} Version/18.1 Mobile/15E148 Safari/604.1`,
    'Toque no botão Compartilhar (quadrado com seta para cima).',
  ],
  [
    `${IPHONE} FxiOS/133.0 Mobile/15E148 Safari/605.1.15`,
    'Abra o menu do navegador e procure "Adicionar à Tela de Início".',
  ],
  ['', 'Abra o menu do navegador e procure "Adicionar à Tela de Início".'],
])('%s', (userAgent, firstStep) => {
  expect(iosInstallSteps(userAgent)[0]).toBe(firstStep);
});
