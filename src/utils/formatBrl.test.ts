import { formatBrl, formatPrice, parseTypedMoney } from './formatBrl';

test.each([
  ['thousands', 12000.5, 'R$\u00a012.000,50'],
  ['a third decimal that rounds up', 999.999, 'R$\u00a01.000,00'],
  ['a debt', -3, '-R$\u00a03,00'],
  ['a decimal text of the server', '12.5', 'R$\u00a012,50'],
  ['null', null, 'R$\u00a00,00'],
  ['a decimal comma', '12,5', 'R$ 0,00'],
  ['nothing', undefined, 'R$ 0,00'],
  ['infinity', Infinity, 'R$ 0,00'],
])('formats %s', (_, value, text) => {
  expect(formatBrl(value)).toBe(text);
});

test.each([
  [0, 'Grátis'],
  [-2, 'Grátis'],
  [5, 'R$\u00a05,00'],
  [1250.5, 'R$\u00a01.250,50'],
])('a price of %d reads %s', (reais, text) => {
  expect(formatPrice(reais)).toBe(text);
});

test.each([
  ['1.234,56', 1234.56],
  ['1.500', 1500],
  ['1.234.567', 1234567],
  ['1.500 reais', 1500],
  ['12,5', 12.5],
  ['12.5', 12.5],
  ['0.500', 0.5],
  ['20,005', 20.01],
  [' 12, ', 12],
  ['50abc', 50],
])('reads %s', (typed, value) => {
  expect(parseTypedMoney(typed)).toEqual({ kind: 'amount', value });
});

test.each(['10.000.00', '12,3,4', '12.345.6789', '-5', 'abc', 'R$ 5', '1e999'])('refuses %s', (typed) => {
  expect(parseTypedMoney(typed)).toEqual({ kind: 'refused' });
});

test('tells an empty field from a wrong one, and a number from one with a rest', () => {
  expect(parseTypedMoney('  ')).toEqual({ kind: 'blank' });
  expect(parseTypedMoney('50abc', { whole: true })).toEqual({ kind: 'refused' });
  expect(parseTypedMoney(' 1.500,00 ', { whole: true })).toEqual({ kind: 'amount', value: 1500 });
});
