import { decideLoggedInInviteHandoff } from './inviteRules';

test.each([
  ['abc', true, { screen: 'ChallengeInvite', params: { token: 'abc' } }],
  ['abc', false, { screen: 'Register', params: { completeProfile: true } }],
  ['abc', undefined, { screen: 'Register', params: { completeProfile: true } }],
  [null, true, null],
])('sends a player with the invite %s and a complete profile: %s', (token, profileComplete, handoff) => {
  expect(decideLoggedInInviteHandoff(token, profileComplete)).toEqual(handoff);
});
