import type { ConfigContext } from 'expo/config';
import appConfig from '../../app.config';
import { APP_LINK_HOST } from '../utils/buildSettings';
import { classifyNativeAppLink, hrefForAppLinkParsers, parseInviteTokenFromHref } from './appLinks';

const WEB = 'https://app.pedravox.example';

test.each([
  ['pedravox://convite/abc?ref=K7#x', `${WEB}/convite/abc?ref=K7#x`],
  ['PEDRAVOX://app.pedravox.example/convite/abc', `${WEB}/convite/abc`],
  ['pedravox:convite/abc', `${WEB}/convite/abc`],
  ['pedravox://convite/', `${WEB}/convite`],
  ['pedravox://?ref=K7', `${WEB}/?ref=K7`],
  ['https://elsewhere.example/convite/abc', 'https://elsewhere.example/convite/abc'],
  ['http://[', 'http://['],
])('writes %s as %s', (url, href) => {
  expect(hrefForAppLinkParsers(url)).toBe(href);
});

test.each([
  ['/convite/caminho?convite=+busca+&convite=outra#/convite/ancora', 'busca'],
  ['/convite/caminho?convite=+', 'caminho'],
  [`${WEB}/pt/CONVITE/a%2Fb%20/resto`, 'a/b'],
  ['/#/convite/ancora?x=1', 'ancora'],
  ['/convite/', null],
  ['/convite/%20#/convite/ancora', null],
  ['/convite/%E0%A4%A#/convite/ancora', null],
  ['/carteira', null],
  ['http://[', null],
  ['', null],
  [null, null],
])('reads the invite of %s as %s', (href, token) => {
  expect(parseInviteTokenFromHref(href)).toBe(token);
});

test.each([
  [
    'pedravox://convite/abc?ref=k7',
    { type: 'invite', href: `${WEB}/convite/abc?ref=k7`, token: 'abc', referralCode: 'K7' },
  ],
  [
    `${WEB}/convite/abc?ref=10`,
    { type: 'invite', href: `${WEB}/convite/abc?ref=10`, token: 'abc', referralCode: null },
  ],
  ['pedravox://?ref=k7', { type: 'referral', href: `${WEB}/?ref=k7`, code: 'K7' }],
  [`${WEB}/?ref=10`, { type: 'ignore' }],
  ['', { type: 'ignore' }],
])('classifies %s', (url, expected) => {
  expect(classifyNativeAppLink(url)).toEqual(expected);
});

test.each([undefined, 'jogo.example'])(
  'the phone app opens for links to the host of the build: %s',
  (host) => {
    if (host) process.env.EXPO_PUBLIC_APP_LINK_HOST = host;
    const { android } = appConfig({ config: {} } as ConfigContext);
    delete process.env.EXPO_PUBLIC_APP_LINK_HOST;
    const places = [{ path: '/' }, { pathPrefix: '/convite/' }, { path: '/identidade' }];
    expect(android?.intentFilters?.map(({ data }) => data)).toEqual([
      places.map((place) => ({ scheme: 'https', host: host ?? APP_LINK_HOST, ...place })),
    ]);
  },
);
