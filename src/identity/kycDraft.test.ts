import * as localFiles from '../platform/localFiles';
import { getAllKeys, setItem } from '../platform/storage';
import { useAuthStore } from '../store/auth.store';
import type { UserRecord } from '../store/userRecord';
import { clearKycDraft, loadKycDraft, saveKycDraft } from './kycDraft';
import { NO_DOCUMENTS, type KycDocuments } from './documents/kycDraftRecord';
import type { KycPreparedPhoto } from './documents/kycPhoto';

jest.mock('../platform/localFiles');

const files = new Set<string>();
jest.mocked(localFiles.localFileExists).mockImplementation(async (uri) => files.has(uri));
jest.mocked(localFiles.deleteCachedFile).mockImplementation((uri) => void files.delete(uri));

const signIn = (id: string) => useAuthStore.setState({ user: { id } as UserRecord });

/** Writes its file, too. */
function photo(uri: string): KycPreparedPhoto {
  files.add(uri);
  const size = { bytes: 1, width: 1, height: 1, edge: 1 };
  return { uri, mime: 'image/jpeg', filename: `${uri}.jpg`, previewable: true, ...size };
}

const documents = (): KycDocuments => ({
  ...NO_DOCUMENTS,
  docType: 'RG',
  front: photo('front'),
  cpfDocument: photo('cpf'),
  selfie: photo('selfie'),
});

const DAY_MS = 24 * 60 * 60 * 1000;

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'], now: 0 });
  signIn('ana');
  await clearKycDraft();
  files.clear();
});
afterEach(() => jest.useRealTimers());

test('a draft lives for a day after its last save, then its photos leave the device', async () => {
  await saveKycDraft(documents(), 'back');
  jest.setSystemTime(DAY_MS);
  expect(await loadKycDraft()).toMatchObject({ docType: 'RG', front: { uri: 'front' }, pendingSlot: 'back' });
  jest.setSystemTime(DAY_MS + 1);
  expect(await loadKycDraft()).toBeNull();
  expect(files).toEqual(new Set());
});

test('the next player on the device finds nothing, and neither do their files', async () => {
  await saveKycDraft(documents());
  signIn('bia');
  expect(await loadKycDraft()).toBeNull();
  expect(files).toEqual(new Set());
  expect(await getAllKeys()).not.toContain('kyc_document_draft_v1');
});

test('what is saved after the player has left belongs to nobody', async () => {
  useAuthStore.setState({ user: null });
  await saveKycDraft(documents());
  signIn('bia');
  expect(await loadKycDraft()).toBeNull();
  expect(files).toEqual(new Set());
});

test('a photo that was replaced or removed leaves the device, and sent documents take all along', async () => {
  const first = documents();
  void saveKycDraft(first);
  void saveKycDraft({ ...first, front: photo('better'), selfie: null });
  expect(await loadKycDraft()).toMatchObject({ front: { uri: 'better' }, selfie: null });
  expect(files).toEqual(new Set(['better', 'cpf']));
  await clearKycDraft();
  expect(files).toEqual(new Set());
});

test('photos that the system has cleared away are asked for again', async () => {
  await saveKycDraft(documents());
  files.delete('front');
  expect(await loadKycDraft()).toMatchObject({ docType: 'RG', front: null, selfie: { uri: 'selfie' } });
});

test.each([
  ['is no record', 'no JSON'],
  ['is of another version', '{"v":2,"savedAt":0}'],
  ['has no time', '{"v":1,"savedAt":"0"}'],
  ['waits for a photo that nobody knows', '{"v":1,"savedAt":0,"pendingSlot":"passport"}'],
])('a stored draft that %s counts as none', async (_, text) => {
  await setItem('kyc_document_draft_v1', text);
  expect(await loadKycDraft()).toBeNull();
});

test('a draft from before there were photos of the CPF', async () => {
  await setItem('kyc_document_draft_v1', '{"v":1,"savedAt":0,"docType":"PASSPORT","pendingSlot":""}');
  expect(await loadKycDraft()).toMatchObject({ docType: null, cpfDocument: null });
});
