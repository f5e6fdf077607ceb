import { parseDiditVerificationSessionId } from './parseDiditVerificationSessionId';

test.each([
  ['https://app.pedravox.example/identidade?verificationSessionId=abc', 'abc'],
  ['pedravox://identidade?verificationSessionID=abc', 'abc'],
  ['/kyc?verificationSessionId=&verificationSessionID=a%2Fb', 'a/b'],
  ['https://app.pedravox.example/identidade', null],
  ['https://[', null],
  [null, null],
])('%s', (link, id) => {
  expect(parseDiditVerificationSessionId(link)).toBe(id);
});
