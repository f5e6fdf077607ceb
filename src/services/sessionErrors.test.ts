import {
  SESSION_RELOGIN_MESSAGE,
  sessionReloginMessage,
  SessionRequiredError,
  UnstableConnectionError,
} from './sessionErrors';

test.each([
  [new SessionRequiredError(), SESSION_RELOGIN_MESSAGE],
  [{ code: 'SESSION_REQUIRED' }, SESSION_RELOGIN_MESSAGE],
  [new Error('Error: Authentication required'), SESSION_RELOGIN_MESSAGE],
  ['SESSAO AUSENTE', SESSION_RELOGIN_MESSAGE],
  [new UnstableConnectionError(), null],
  [{ name: 'UnstableConnectionError', message: 'Invalid token' }, null],
  [new Error('Mesa cheia'), null],
  [undefined, null],
])('%o asks for a new sign-in: %j', (error, message) => {
  expect(sessionReloginMessage(error)).toBe(message);
});
