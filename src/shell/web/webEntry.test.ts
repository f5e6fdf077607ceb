import { routeExists } from '../../navigation/navigationRef';
import { decideWebEntry } from './webEntry';

jest.mock('../../navigation/navigationRef', () => ({ routeExists: jest.fn(() => true) }));

const ORIGIN = 'https://app.pedravox.example';
const resume = { type: 'resume' };
const screen = (name: string, params: object = {}) => ({ type: 'screen', name, params });

test.each([
  ['/carteira', { type: 'screen', name: 'Login' }],
  ['/termos', screen('Terms', { showAccept: false })],
  ['/termos?showAccept=false', screen('Terms', { showAccept: false })],
  ['/termos?showAccept=true', screen('Terms', { showAccept: true })],
  ['/entrar?next=a#b', screen('Login')],
  ['/', resume],
  ['/nada', resume],
  ['/convite/abc', resume],
  ['/carteira?game=1', resume],
])('%s takes a visitor to %j', (path, decision) => {
  expect(decideWebEntry(ORIGIN + path, false)).toEqual(decision);
});

test.each([
  ['/carteira', screen('Wallet')],
  ['/nova-senha?token=abc', screen('SetNewPassword', { token: 'abc' })],
  ['/entrar', resume],
  ['/vip', resume],
  ['/Vip/', resume],
])('%s takes a player to %j', (path, decision) => {
  expect(decideWebEntry(ORIGIN + path, true)).toEqual(decision);
});

test.each([null, '', 'http://['])('the address %j leaves the choice to the usual start', (href) => {
  expect(decideWebEntry(href, true)).toEqual(resume);
});

test('a screen that this build lacks leaves the choice to the usual start', () => {
  jest.mocked(routeExists).mockReturnValueOnce(false);
  expect(decideWebEntry(`${ORIGIN}/carteira`, true)).toEqual(resume);
});

test.each([
  [`${ORIGIN}/confirmar-email?token=abc`, screen('EmailVerifyResult', { token: 'abc' })],
  [`${ORIGIN}/carteira`, { type: 'screen', name: 'LegacyCredentialSetup' }],
  [null, { type: 'screen', name: 'LegacyCredentialSetup' }],
])('a player who must set up credentials goes from %s to %j', (href, decision) => {
  expect(decideWebEntry(href, true, { credentialsRequired: true })).toEqual(decision);
});

test.each([
  ['/torneio/t1?tournamentName=Copa&startsAt=2027-01-01T12:00:00Z&entryFee=5', 'TournamentWaiting'],
  ['/torneio/t1/codigo?tournamentName=Copa&partnerName=Bar', 'TournamentAccessCode'],
  ['/torneio/t1/resultado?won=true&prize=5000&finalPosition=1&outcome=x', 'TournamentResult'],
])('%s says nothing of the tournament but which it is', (path, name) => {
  expect(decideWebEntry(ORIGIN + path, true)).toEqual(screen(name, { tournamentId: 't1' }));
});
