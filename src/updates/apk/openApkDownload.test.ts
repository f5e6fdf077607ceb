import { openUrl } from '../../platform/openUrl';
import { openApkDownload } from './openApkDownload';

jest.mock('../../platform/openUrl', () => ({ openUrl: jest.fn() }));

const PAGE = 'https://pedravox.example/baixar?de=app';
const IN_CHROME = 'googlechrome://navigate?url=https%3A%2F%2Fpedravox.example%2Fbaixar%3Fde%3Dapp';

test.each([
  ['Chrome', [], true, [IN_CHROME]],
  ['another browser', [IN_CHROME], true, [IN_CHROME, PAGE]],
  ['no browser', [IN_CHROME, PAGE], false, [IN_CHROME, PAGE]],
])('on a phone with %s', async (_browser, refused: string[], isOpened, tried) => {
  jest.mocked(openUrl).mockImplementation(async (url) => {
    if (refused.includes(url)) throw new Error('No app for it');
  });
  expect(await openApkDownload(PAGE)).toBe(isOpened);
  expect(jest.mocked(openUrl).mock.calls.flat()).toEqual(tried);
});

test('a page of somebody else is never opened', async () => {
  expect(await openApkDownload('https://pedravox.example.org/')).toBe(false);
  expect(openUrl).not.toHaveBeenCalled();
});
