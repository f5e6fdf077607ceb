import { formatPhone, localPhoneDigits } from './phone';

test.each([
  ['+55 (11) 99999-9999', '11999999999'],
  ['551133334444', '1133334444'],
  ['55999998888', '55999998888'],
  ['(11) 9', '119'],
  ['(071) 98888-7777', '71988887777'],
])('%s has the local digits %s', (text, digits) => {
  expect(localPhoneDigits(text)).toBe(digits);
});

test.each([
  ['11', '11'],
  ['119', '(11) 9'],
  ['11999998', '(11) 99999-8'],
  ['119999988887', '(11) 99999-8888'],
  ['+5511999998888', '(11) 99999-8888'],
])('%s is shown as %s', (text, shown) => {
  expect(formatPhone(text)).toBe(shown);
});
