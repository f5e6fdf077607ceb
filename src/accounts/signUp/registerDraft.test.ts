import { useAuthStore } from '../../store/auth.store';
import type { RegisterDraft } from './registerDraft';

const MINUTE_MS = 60_000;
const mockPage = new Map<string, string>();

jest.mock('../../platform/pageMemory', () => ({
  rememberInPage: (name: string, value: object | null) =>
    value ? mockPage.set(name, JSON.stringify(value)) : mockPage.delete(name),
  recallInPage: (name: string) => JSON.parse(mockPage.get(name) ?? 'null'),
}));

const DRAFT = { values: { name: 'Lia Prado' }, isCpfConfirmed: true } as RegisterDraft;

/** As in a page that is loaded anew. */
function openPage() {
  jest.resetModules();
  jest.doMock('../../store/auth.store', () => ({ isSignedIn: () => Boolean(useAuthStore.getState().user) }));
  return require('./registerDraft') as typeof import('./registerDraft');
}

beforeEach(() => {
  jest.useFakeTimers({ now: Date.parse('2027-01-03T12:00:00Z') });
  mockPage.clear();
  useAuthStore.setState({ user: null });
});
afterEach(() => jest.useRealTimers());

test.each([
  ['nine minutes', 9 * MINUTE_MS, true],
  ['ten minutes', 10 * MINUTE_MS, false],
  ['a clock that was put back', -MINUTE_MS, false],
])('a page that is loaded anew after %s', (_, passedMs, isThere) => {
  openPage().keepRegisterDraft(DRAFT);
  // No page was there to count.
  jest.clearAllTimers();
  jest.setSystemTime(Date.now() + passedMs);
  const { recallRegisterDraft } = openPage();
  if (isThere) expect(recallRegisterDraft()).toMatchObject(DRAFT);
  else expect([recallRegisterDraft(), mockPage.size]).toEqual([null, 0]);
});

test('an app that stays open forgets it in time, whatever its clock says', () => {
  const { keepRegisterDraft, recallRegisterDraft } = openPage();
  keepRegisterDraft(DRAFT);
  jest.advanceTimersByTime(9 * MINUTE_MS);
  jest.setSystemTime(Date.now() - 5 * MINUTE_MS);
  expect(recallRegisterDraft()).toMatchObject(DRAFT);
  jest.advanceTimersByTime(MINUTE_MS);
  expect([recallRegisterDraft(), mockPage.size]).toEqual([null, 0]);
});

test('nothing is kept of a player who is signed in', () => {
  const { keepRegisterDraft, recallRegisterDraft } = openPage();
  keepRegisterDraft(DRAFT);
  useAuthStore.setState({ user: { id: 'lia' } });
  keepRegisterDraft(DRAFT);
  expect([recallRegisterDraft(), mockPage.size]).toEqual([null, 0]);
});
