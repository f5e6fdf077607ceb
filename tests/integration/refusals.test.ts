import { launchApp, type LaunchedApp } from '../helpers/launchApp';
import { startTestBackend, type TestBackend } from '../helpers/startTestBackend';

const GENERIC = 'Não foi possível concluir. Tente novamente.';
const INTERNAL = 'Erro interno do servidor. Tente novamente em instantes.';

let backend: TestBackend;
let app: LaunchedApp;

beforeAll(async () => {
  backend = await startTestBackend();
  app = launchApp(backend);
  await app.signIn(backend.ana);
});

beforeEach(() => {
  app.clearToasts();
  app.screen.route = 'Main';
});

afterAll(() => backend.close());

async function refuse(path: string, status: number, body: { code?: string; error?: string } = {}) {
  backend.service.plannedReplies.add(path, { status, body });
  await expect(app.api.get(path)).rejects.toMatchObject({ response: { status } });
}

test.each([
  ['/wallet', 500, {}, [INTERNAL]],
  ['/wallet', 403, {}, [GENERIC]],
  ['/wallet', 403, { code: 'SELF_EXCLUSION_RESTRICTED', error: 'Conta restrita.' }, []],
  ['/wallet', 429, { code: 'PIN_LIMIT', error: 'Aguarde um minuto.' }, ['Aguarde um minuto.']],
  ['/wallet', 409, { error: 'Invalid state' }, [GENERIC]],
  ['/wallet', 409, { code: 'GAME_GONE' }, []],
  ['/wallet', 403, { code: 'EMAIL_VERIFICATION_REQUIRED', error: 'Confirme o e-mail.' }, []],
  ['/wallet/withdraw', 500, { error: 'Erro' }, []],
])('%s refused with %i %j is told as %j', async (path, status, body, toasts) => {
  await refuse(path, status, body);
  expect(app.toasts).toEqual(toasts);
});

test('no toast repeats what is shown at its place', async () => {
  backend.service.plannedReplies.add('/wallet', {
    status: 409,
    body: { error: 'Saldo insuficiente.' },
  });
  await expect(app.api.get('/wallet', { tellsOwnErrors: true })).rejects.toThrow();
  expect(app.toasts).toEqual([]);
});

test('all that a hiccup of the server fails is told once', async () => {
  const { useToastStore } =
    require('../../src/store/toast.store') as typeof import('../../src/store/toast.store');
  useToastStore.setState({ toasts: [] });
  await Promise.all(['/wallet', '/game/active', '/game/config'].map((path) => refuse(path, 500)));
  expect(useToastStore.getState().toasts.map(({ message }) => message)).toEqual([INTERNAL]);
});

test('a refusal for want of profile data asks for them, also on paths that show their own errors', async () => {
  const { isProfileIncompletePromptPending } =
    require('../../src/services/profilePrompt') as typeof import('../../src/services/profilePrompt');
  await refuse('/auth/profile', 403, { code: 'PROFILE_INCOMPLETE' });
  expect(isProfileIncompletePromptPending()).toBe(false);
  await refuse('/wallet/deposit', 403, { code: 'PROFILE_INCOMPLETE' });
  expect(isProfileIncompletePromptPending()).toBe(true);
  expect(app.toasts).toEqual([]);
});

test.each([
  ['Main', 'NicknameChange'],
  ['Game', 'Game'],
])('a refused nickname leads from %s to %s', async (from, to) => {
  app.screen.route = from;
  await refuse('/game/queue', 403, { code: 'NICKNAME_CHANGE_REQUIRED', error: 'Troque o apelido.' });
  expect(app.screen.route).toBe(to);
  expect(app.toasts).toEqual([]);
});
