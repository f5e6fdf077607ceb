import { routesWith } from '../../navigation/routeFacts';
import { notifySessionExpired } from '../sessionExpiry';

type RouteLookup = () => string | null | undefined;

let failureHandled = false;
let lookUpRoute: RouteLookup | null = null;
let onAuthFailure: (() => void) | null = null;

export function setSessionRouteLookup(lookup: RouteLookup): void {
  lookUpRoute = lookup;
}

export function setAuthFailureCallback(callback: (() => void) | null): void {
  onAuthFailure = callback;
}

/** A new session, or a fresh token of the old one: the next failure counts again. */
export function noteAuthenticatedSession(): void {
  failureHandled = false;
}

/** The player signs out: what the server refuses meanwhile is no news. */
export function noteSessionEnding(): void {
  failureHandled = true;
}

/** Whoever still asks for something that needs a session has to hear of it. */
export function noteSessionEnded(): void {
  failureHandled = false;
}

function currentRoute(): string | null {
  try {
    return lookUpRoute?.() ?? null;
  } catch {
    return null;
  }
}

/** However many requests fail with one expired session, the player is told and signed out once. */
export function handleSessionFailure(): void {
  if (failureHandled) return;
  const route = currentRoute();
  // The splash may still lead into the app with the remembered player: the session then has to end there.
  failureHandled = route !== 'Splash';
  notifySessionExpired(route);
  if (!routesWith('noSignOut').includes(route)) onAuthFailure?.();
}
