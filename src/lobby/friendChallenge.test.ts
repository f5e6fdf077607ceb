import { readFriendChallenge } from './friendChallenge';

test.each([
  ['https://app.pedravox.example/convite/abc', true],
  ['http://localhost:3001/convite/abc', true],
  ['http://127.0.0.1/convite/abc', true],
  ['http://app.pedravox.example/convite/abc', false],
  ['http://localhost@elsewhere.example/convite/abc', false],
  ['http://localhost.elsewhere.example/convite/abc', false],
  ['javascript:alert(1)//https://app.pedravox.example', false],
  ['https://app.pedravox.example/convite/abc e mais', false],
  [42, false],
])('the address %s of an invite: shared %s', (inviteUrl, isShared) => {
  expect(readFriendChallenge({ token: 'abc', inviteUrl })?.inviteUrl).toBe(isShared ? inviteUrl : null);
});

test.each([null, 'abc', {}, { token: '' }, { token: 7 }])('%j is no invite', (value) => {
  expect(readFriendChallenge(value)).toBeNull();
});
