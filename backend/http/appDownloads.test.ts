import Fastify from 'fastify';
import { createHash } from 'node:crypto';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { AppUpdate } from '../appUpdate';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { appDownloads } from './appDownloads';
import { INBOX_PATH } from '../inboxPage/inboxPage';

const NOTICE_PATH = '/app/android-apk-update-notice';

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0 });
});
afterAll(() => backend.close());

test('anybody hears of an update once the inbox page has switched it on', async () => {
  const read = async () => (await callApi(backend, NOTICE_PATH)).body;
  const press = (name: string, value: string) =>
    fetch(`${backend.url}${INBOX_PATH}`, { method: 'POST', body: new URLSearchParams({ [name]: value }) });
  expect(await read()).toEqual({ enabled: false });
  await press('update', 'on');
  expect(await read()).toMatchObject({ enabled: true, mandatory: false });
  await press('updateGate', 'on');
  expect(await read()).toMatchObject({ enabled: true, mandatory: true });
  await press('updateGate', 'off');
  expect(await read()).toEqual({ enabled: false });
});

test('the package that was built last is the one that the notice describes', async () => {
  const builds = mkdtempSync(path.join(tmpdir(), 'builds-'));
  const content = Buffer.from('a package');
  writeFileSync(path.join(builds, 'app-release.apk'), content);
  const elements = [{ outputFile: 'app-release.apk', versionCode: 40 }];
  writeFileSync(path.join(builds, 'output-metadata.json'), JSON.stringify({ elements }));

  const appUpdate = new AppUpdate(builds);
  appUpdate.notice = 'optional';
  expect(appUpdate.reply()).toMatchObject({
    minAndroidVersionCode: 40,
    versionCode: 40,
    size: content.length,
    sha256: createHash('sha256').update(content).digest('hex'),
  });
  const site = Fastify();
  appDownloads(site, { appUpdate });
  const page = await site.inject('/baixar-apk/');
  const [, address] = /href="([^"]+)"/.exec(page.body) ?? [];
  expect((await site.inject(address)).rawPayload).toEqual(content);

  rmSync(builds, { recursive: true });
  expect((await site.inject(address)).statusCode).toBe(404);
  expect((await site.inject('/baixar-apk/')).body).not.toContain('href');
});
