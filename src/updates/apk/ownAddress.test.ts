import { isAllowedApkDownloadUrl } from './ownAddress';

test.each([
  ['https://pedravox.example/baixar', true],
  ['https://WWW.Pedravox.example./baixar', true],
  ['http://pedravox.example/baixar', false],
  ['https://ana@pedravox.example/baixar', false],
  ['https://meupedravox.example/baixar', false],
  ['/baixar', false],
])('%s: %s', (address, isOwn) => expect(isAllowedApkDownloadUrl(address)).toBe(isOwn));
