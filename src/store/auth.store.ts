import { create } from 'zustand';
import { api } from '../services/api';
import { httpStatus, mayHaveActed } from '../services/apiErrors';
import { waitAtMost } from '../services/diagnostics/waitAtMost';
import { bumpAuthSessionGeneration, enqueueTokenWrite } from '../services/http/authGeneration';
import type { ApiRequestOptions } from '../services/http/httpClient';
import { handleSessionFailure, noteAuthenticatedSession } from '../services/http/sessionFailure';
import { retryUntilOnline } from '../services/retryUntilOnline';
import { shouldLogoutForProfileError } from '../services/sessionExpiry';
import {
  readStoredAccessToken,
  readStoredRefreshToken,
  removeStoredTokens,
  writeStoredTokens,
} from '../services/tokenStorage';
import { keepIfSame } from '../utils/keepIfSame';
import { asRecord, asText } from '../utils/readFields';
import {
  cancelProfileRetry,
  clearProfileRetryTimer,
  profileGeneration,
  scheduleProfileRetry,
} from './profileRetry';
import { readUserRecord } from './readUserRecord';
import { clearSessionState, interruptLogout, runLogout } from './runLogout';
import { resumePush, runSessionHook } from './sessionHooks';
import { readUserCache, writeUserCache } from './userCache';
import { mergeUserWithLocalAvatar, type UserRecord } from './userRecord';

interface AuthState {
  user: UserRecord | null;
  accessToken: string | null;
  refreshToken: string | null;
  setTokens: (accessToken: string, refreshToken: string) => void;
  setUser: (user: UserRecord) => void;
  /** Restores the stored session, once at a time. */
  loadFromStorage: () => Promise<void>;
  /** Asks the server again who the player is, once at a time. True when it has answered; else the question goes on. */
  refreshUser: (options?: ApiRequestOptions) => Promise<boolean>;
  /** Signs out for good. Rejects only when the device could not forget the session; nobody is signed in then. */
  logout: () => Promise<void>;
}

/** Some lines take everything and answer nothing: the player then goes on as the device remembers them. */
const PROFILE_WAIT_MS = 8000;

/** No answer, a refused token that still may be renewed, or a server in trouble: the session stays. */
const keepsSession = (status: number | undefined) =>
  status === undefined || status === 401 || status === 408 || status === 429 || status >= 500;

/** The player has not asked, and hears nothing of a failure. */
const UNASKED = { silentTransport: true, tellsOwnErrors: true };

async function fetchUser(options?: ApiRequestOptions): Promise<UserRecord> {
  const { data } = await api.get('/auth/me', options);
  if (!asText(asRecord(data).id)) throw new Error('Profile without an id');
  return mergeUserWithLocalAvatar(readUserRecord(data as UserRecord));
}

/** One run at a time for each session; what an older session still runs serves nobody else. */
function oncePerSession<Given extends unknown[], Answer>(
  run: (...given: Given) => Promise<Answer>,
): (...given: Given) => Promise<Answer> {
  let running: { generation: number; done: Promise<Answer> } | null = null;
  return (...given) => {
    const generation = profileGeneration();
    if (running?.generation === generation) return running.done;
    const done = run(...given).finally(() => {
      if (running?.done === done) running = null;
    });
    running = { generation, done };
    return done;
  };
}

export const useAuthStore = create<AuthState>((set, get) => {
  /** Another player than before can come from a sign-in, and from another tab of the browser. */
  function holdUser(user: UserRecord): void {
    const formerId = get().user?.id;
    if (formerId && formerId !== user.id) clearSessionState();
    set({ user: keepIfSame(get().user, user) });
  }

  async function loadProfile(generation: number, options?: ApiRequestOptions): Promise<void> {
    const user = await fetchUser(options);
    if (profileGeneration() !== generation) return;
    holdUser(user);
    clearProfileRetryTimer();
    await writeUserCache(user).catch(() => undefined);
  }

  async function restoreProfile(generation: number): Promise<void> {
    await loadProfile(generation);
    const { user } = get();
    if (user && profileGeneration() === generation) resumePush(user.id);
  }

  async function restoreCachedUser(generation: number): Promise<void> {
    if (get().user) return;
    const cached = await readUserCache();
    if (cached && !get().user && profileGeneration() === generation)
      set({ user: mergeUserWithLocalAvatar(readUserRecord(cached)) });
  }

  /** The server knows the player no more: they are told and led to the sign-in, unless they are on the way there. */
  async function endLostSession(): Promise<void> {
    handleSessionFailure();
    await get()
      .logout()
      .catch(() => undefined);
  }

  async function handleProfileFailure(failure: unknown, attempt: number, generation: number): Promise<void> {
    const isOver = await shouldLogoutForProfileError(failure);
    if (profileGeneration() !== generation) return;
    if (isOver) return endLostSession();
    const status = httpStatus(failure);
    if (!keepsSession(status)) return;
    await restoreCachedUser(generation);
    if (profileGeneration() !== generation) return;
    scheduleProfileRetry(attempt, status, () => {
      if (!get().accessToken) return;
      restoreProfile(generation)
        .catch((error: unknown) => handleProfileFailure(error, attempt + 1, generation))
        .catch(() => undefined);
    });
  }

  async function restoreSession(): Promise<void> {
    const generation = profileGeneration();
    const [accessToken, refreshToken] = await Promise.all([
      readStoredAccessToken(),
      readStoredRefreshToken(),
    ]);
    if (!accessToken || !refreshToken || profileGeneration() !== generation) return;
    set({ accessToken, refreshToken });
    let hasAnswer = false;
    const profile = restoreProfile(generation)
      .catch((error: unknown) => handleProfileFailure(error, 0, generation))
      .finally(() => (hasAnswer = true));
    await waitAtMost(profile, PROFILE_WAIT_MS);
    if (!hasAnswer) await restoreCachedUser(generation);
  }

  let stopAskingAgain = () => {};

  const refreshProfile = oncePerSession(async (options?: ApiRequestOptions): Promise<boolean> => {
    const generation = profileGeneration();
    stopAskingAgain();
    try {
      await loadProfile(generation, options);
      return true;
    } catch (failure) {
      const isOver = await shouldLogoutForProfileError(failure);
      if (profileGeneration() !== generation) return false;
      if (isOver) await endLostSession();
      // Else the balance would stay as it was before the line went.
      else if (mayHaveActed(failure))
        stopAskingAgain = retryUntilOnline(() => {
          if (profileGeneration() === generation) void refreshProfile(UNASKED);
          else stopAskingAgain();
        });
      return false;
    }
  });

  return {
    user: null,
    accessToken: null,
    refreshToken: null,
    setTokens: (accessToken, refreshToken) => {
      interruptLogout();
      cancelProfileRetry();
      bumpAuthSessionGeneration();
      runSessionHook('clearTerminalSocketBlock');
      noteAuthenticatedSession();
      set({ accessToken, refreshToken });
      // Better no tokens than those of the player before.
      enqueueTokenWrite(() => writeStoredTokens(accessToken, refreshToken).catch(removeStoredTokens)).catch(
        () => undefined,
      );
    },
    setUser: (record) => {
      const user = readUserRecord(record);
      holdUser(user);
      writeUserCache(user).catch(() => undefined);
    },
    loadFromStorage: oncePerSession(restoreSession),
    refreshUser: refreshProfile,
    logout: () => runLogout(() => set({ user: null, accessToken: null, refreshToken: null })),
  };
});

/** For those who go on with what is known when no answer comes. */
export const tryRefreshUser = (options?: ApiRequestOptions): Promise<boolean> =>
  useAuthStore
    .getState()
    .refreshUser(options)
    .catch(() => false);

/** Also while the profile of a restored session has yet to come. */
export const isSignedIn = (): boolean => {
  const { user, accessToken } = useAuthStore.getState();
  return Boolean(user ?? accessToken);
};

/** Empty while nobody is. */
export const signedInUserId = (): string => useAuthStore.getState().user?.id ?? '';

/** Another player signs in, or the one who is there leaves. */
export const onPlayerChange = (react: () => void): (() => void) =>
  useAuthStore.subscribe(({ user }, former) => {
    if (user?.id !== former.user?.id) react();
  });
