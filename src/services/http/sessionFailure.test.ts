import { toast } from '../../store/toast.store';
import {
  handleSessionFailure,
  noteAuthenticatedSession,
  setAuthFailureCallback,
  setSessionRouteLookup,
} from './sessionFailure';

const signOut = jest.fn();
const tell = jest.spyOn(toast, 'showKeyed').mockImplementation();

const failOn = (route: string | null) => {
  setSessionRouteLookup(() => route);
  handleSessionFailure();
};

beforeEach(() => {
  noteAuthenticatedSession();
  setAuthFailureCallback(signOut);
});

test.each([
  ['Main', 1, 1],
  [null, 1, 1],
  ['ForgotPassword', 0, 1],
  ['Login', 0, 0],
])('on %s the player is told %i times and signed out %i times', (route, told, signedOut) => {
  failOn(route);
  failOn(route);
  expect(tell).toHaveBeenCalledTimes(told);
  expect(signOut).toHaveBeenCalledTimes(signedOut);
});

test.each([
  ['Register', 0],
  ['Splash', 1],
])('a failure on %s lets %i later ones be heard', (route, heard) => {
  failOn(route);
  expect(signOut).not.toHaveBeenCalled();
  failOn('Main');
  failOn('Main');
  expect(signOut).toHaveBeenCalledTimes(heard);
});
