import { fetchScripts, hasOtherScripts } from '../../platform/newerScripts';
import { reloadApp } from '../../platform/scriptUpdates';
import { getItem, removeItem, setItem } from '../../platform/storage';
import { downloadOtaUpdate, commitOtaReload } from './otaUpdate';

jest.mock('../../platform/newerScripts', () => ({ hasOtherScripts: jest.fn(), fetchScripts: jest.fn() }));
jest.mock('../../platform/scriptUpdates', () => ({ reloadApp: jest.fn() }));
jest.mock('../../services/diagnostics/tableTelemetry', () => ({
  persistReloadRequested: async () => undefined,
}));

const ATTEMPTED = '@pedravox/ota-reload-attempted-id';
const found = { isNew: true, isRollBackToEmbedded: false, id: 'new' };

beforeEach(async () => {
  await removeItem(ATTEMPTED);
  jest.mocked(hasOtherScripts).mockResolvedValue(true);
  jest.mocked(fetchScripts).mockResolvedValue(found);
  jest.mocked(reloadApp).mockResolvedValue(undefined);
});

test('new scripts are offered until they have been started once', async () => {
  expect(await downloadOtaUpdate()).toBe('new');
  jest.mocked(reloadApp).mockRejectedValue(new Error('No reload'));
  await expect(commitOtaReload('new', () => false)).rejects.toThrow();
  expect(await downloadOtaUpdate()).toBeNull();
  jest.mocked(fetchScripts).mockResolvedValue({ ...found, id: 'newer' });
  expect(await downloadOtaUpdate()).toBe('newer');
});

test('the way back to the installed scripts needs no name; anything else does', async () => {
  jest.mocked(fetchScripts).mockResolvedValue({ isNew: false, isRollBackToEmbedded: true });
  expect(await downloadOtaUpdate()).toBe('rollback-to-embedded');
  jest.mocked(fetchScripts).mockResolvedValue({ isNew: true, isRollBackToEmbedded: false });
  await expect(downloadOtaUpdate()).rejects.toThrow();
  jest.mocked(fetchScripts).mockResolvedValue({ ...found, isNew: false });
  expect(await downloadOtaUpdate()).toBeNull();
});

test.each([null, 'old'])('a match that begins after the tap keeps the app running (%s)', async (before) => {
  if (before) await setItem(ATTEMPTED, before);
  // It comes while the last trace is written.
  const isBlocked = jest.fn().mockReturnValue(true).mockReturnValueOnce(false).mockReturnValueOnce(false);
  expect(await commitOtaReload('new', isBlocked)).toBe(false);
  expect(reloadApp).not.toHaveBeenCalled();
  expect(await getItem(ATTEMPTED)).toBe(before);
});
