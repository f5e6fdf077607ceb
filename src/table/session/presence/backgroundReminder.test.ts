import { formatDisconnectGraceLabel } from './backgroundReminder';

test.each([
  [0, '1 segundo'],
  [1, '1 segundo'],
  [59, '59 segundos'],
  [59.2, '1 minuto'],
  [61, '2 minutos'],
  [180, '3 minutos'],
])('%d s are %s', (seconds, label) => expect(formatDisconnectGraceLabel(seconds)).toBe(label));
