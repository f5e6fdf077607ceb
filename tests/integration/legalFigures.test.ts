import { DAY_MS, HOUR_MS } from '../../backend/calendar';
import { settings } from '../../backend/settings';
import { CLOSURE_QUESTION } from '../../src/accounts/security/useAccountClosure';
import { TERMS_SECTIONS } from '../../src/legal/model/termsSections';
import { formatBrl } from '../../src/utils/formatBrl';

const reais = (cents: number) => formatBrl(cents / 100);

const { deposits, withdrawals, houseEdgePercent, bonusTimesToPlay, limitRaiseMs, pinResetBlockMs } = settings;

test.each([
  `de ${reais(deposits.leastCents)} a ${reais(deposits.mostCents)} por vez`,
  `até ${reais(deposits.dailyCents)} por dia`,
  `Saque: a partir de ${reais(withdrawals.leastCents)}`,
  `só vale depois de ${limitRaiseMs / HOUR_MS} horas`,
  `espere ${pinResetBlockMs / HOUR_MS} horas para sacar`,
  `A taxa de serviço é de ${houseEdgePercent}%`,
  `quem vence recebe ${reais(20 * (100 - houseEdgePercent))}`,
  `jogue ${bonusTimesToPlay} vezes o valor dele em entradas`,
])('the terms say what the service does: %s', (words) => {
  expect(TERMS_SECTIONS.map(({ body }) => body).join('\n')).toContain(words);
});

test('whoever leaves hears how long the way back is open', () => {
  expect(CLOSURE_QUESTION).toContain(`em até ${settings.reactivationMs / DAY_MS} dias`);
});
