import { formatCpfMask, isValidCpf } from './cpf';

test.each([
  ['52998224725', true],
  ['52998224724', false],
  ['52998224715', false],
  ['11111111111', false],
  ['5299822472', false],
  ['529.982.247', false],
])('%s is a CPF: %s', (digits, valid) => {
  expect(isValidCpf(digits)).toBe(valid);
});

test.each([
  ['5299', '529.9'],
  ['529982247', '529.982.247'],
  ['529 982 247 2', '529.982.247-2'],
  ['529982247259', '529.982.247-25'],
])('%s is shown as %s', (text, shown) => {
  expect(formatCpfMask(text)).toBe(shown);
});
