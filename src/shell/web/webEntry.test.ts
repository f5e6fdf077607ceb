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

const EPOCH = '1970-01-01T00:00:00.000Z';

test.each([
  [
    '/torneio/t1?tournamentName=&startsAt=amanh%C3%A3&entryFee=dez&extra=x',
    { tournamentId: 't1', tournamentName: 'Torneio', startsAt: EPOCH, entryFee: 0 },
  ],
  [
    '/torneio/t1/codigo?tournamentName=Copa&startsAt=2027-01-01T12:00:00Z&entryFee=12.5',
    { tournamentId: 't1', tournamentName: 'Copa', startsAt: '2027-01-01T12:00:00Z', entryFee: 12.5 },
  ],
  [
    '/torneio/t1/resultado?won=1&prize=50&finalPosition=x',
    { tournamentId: 't1', won: false, prize: 50, finalPosition: 0 },
  ],
  ['/torneio/t1/resultado?won=true', { tournamentId: 't1', won: true, prize: 0, finalPosition: 0 }],
])('%s gives its screen all that it needs', (path, params) => {
  expect(decideWebEntry(ORIGIN + path, true)).toMatchObject({ type: 'screen', params });
});
