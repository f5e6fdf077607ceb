import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useRef } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { createStore } from 'zustand/vanilla';
import { signedInUserId, useAuthStore } from '../store/auth.store';
import { keepIfSame } from '../utils/keepIfSame';
import { api } from './api';
import { mayHaveActed } from './apiErrors';
import { knownAnswer, type KnownAnswer } from './knownAnswers';
import { subscribeLineBack } from './lineBack';
import { isApiRateLimited } from './rateLimit';
import { retryUntilOnline } from './retryUntilOnline';
import { startPoll, type PollTimes } from './startPoll';

interface Answer<Data> {
  /** Null before the first answer. */
  data: Data | null;
  /** Why the last question has none; what was known before stays. */
  failure: unknown;
  /** The player has asked for news. */
  isRefreshing: boolean;
}

export interface ServerData<Data> extends Answer<Data> {
  refresh: () => Promise<void>;
  /** Asks again by itself: the player sees nothing of it but what is new. */
  reload: () => Promise<void>;
  /** The same, and says what is true now; null where no answer came. */
  findOut: () => Promise<Data | null>;
  /** Takes newer knowledge: the reply to a change, an event of the socket, another page of a list. */
  hold: (news: Data | ((known: Data | null) => Data | null)) => void;
}

interface Options extends Partial<PollTimes> {
  /** Nobody sees it for now: nothing is asked, and what is known stays. */
  rests?: boolean;
  /** The screen says itself why there is no answer. A refresh that fails over what is known is still told by toast. */
  tellsOwnErrors?: boolean;
  /**
   * The next visit starts from what this one knew. Only for what is shown, never for what allows, forbids, pays or
   * leads on; and `read` must be the same function each time.
   */
  remembers?: boolean;
}

/** Also learns when the question was asked, in epoch ms: what has changed since is not in the reply. */
type Reader<Data> = (reply: unknown, askedAtMs: number) => Data | null;

interface Subject<Data> extends Pick<Options, 'tellsOwnErrors'> {
  path: string | null;
  /** Whose data it is. */
  playerId: string;
  read: Reader<Data>;
  /** Where the answer is kept for the next visit. */
  memory: KnownAnswer<Data> | null;
}

function openQuestions<Data>({ path, playerId, read, memory, tellsOwnErrors }: Subject<Data>) {
  const store = createStore<Answer<Data>>(() => ({
    data: memory?.recall() ?? null,
    failure: null,
    isRefreshing: false,
  }));
  if (memory) store.subscribe(({ data }) => memory.keep(data));
  let question: AbortController | null = null;
  let isFollowed = false;
  let stopRetrying: (() => void) | null = null;

  async function ask(isUnasked = false): Promise<Data | null> {
    if (path === null) return null;
    question?.abort();
    const asked = new AbortController();
    question = asked;
    const askedAtMs = Date.now();
    const isLate = () => question !== asked || signedInUserId() !== playerId;
    const { data: known, failure: formerFailure } = store.getState();
    try {
      const reply = await api.get(path, {
        signal: asked.signal,
        silentTransport: isUnasked,
        tellsOwnErrors: (tellsOwnErrors && known === null) || (isUnasked && formerFailure !== null),
      });
      if (isLate()) return null;
      const data = read(reply.data, askedAtMs);
      if (data === null) throw new Error(`Nothing to read in the reply of ${path}`);
      store.setState(({ data: before }) => ({
        data: keepIfSame(before, data),
        failure: null,
        isRefreshing: false,
      }));
      endRetries();
      question = null;
      return data;
    } catch (failure) {
      if (isLate()) return null;
      store.setState({ failure, isRefreshing: false });
      if (isFollowed && mayHaveActed(failure)) stopRetrying ??= retryUntilOnline(askAgain);
      question = null;
      return null;
    }
  }

  function askAgain(): void {
    if (!question && !isApiRateLimited()) void ask(true);
  }

  function endRetries(): void {
    stopRetrying?.();
    stopRetrying = null;
  }

  function stop(): void {
    question?.abort();
    question = null;
    endRetries();
    if (store.getState().isRefreshing) store.setState({ isRefreshing: false });
  }

  return {
    store,
    follow(times: PollTimes | null): () => void {
      isFollowed = true;
      void ask();
      const stopAsking = times
        ? startPoll(askAgain, times)
        : // Whoever asks by themselves when the line is back comes first: one question is enough.
          subscribeLineBack(() => queueMicrotask(askAgain));
      return () => {
        isFollowed = false;
        stopAsking();
        stop();
      };
    },
    async refresh(): Promise<void> {
      store.setState({ isRefreshing: true });
      await ask();
    },
    async reload(): Promise<void> {
      await ask(true);
    },
    findOut: () => ask(true),
    hold(news: Data | ((known: Data | null) => Data | null)): void {
      const { data: known } = store.getState();
      const isChange = news instanceof Function;
      store.setState({ data: keepIfSame(known, isChange ? news(known) : news), failure: null });
      if (!question) return;
      // What is on its way may be older than this; a change of what is not known yet needs it all the same.
      if (isChange) void ask(true);
      else stop();
    },
  };
}

/**
 * What the server says at a path, asked anew each time the screen comes up; null asks nothing. `read` turns the reply
 * into a record that nobody has to check again; null, for a reply that is of no use, counts as a failure.
 */
export function useServerData<Data>(
  path: string | null,
  read: Reader<Data>,
  { everyMs, jitterMs, rests = false, remembers = false, tellsOwnErrors }: Options = {},
): ServerData<Data> {
  const playerId = useAuthStore(({ user }) => user?.id ?? '');
  const reader = useRef(read);
  useEffect(() => {
    reader.current = read;
  });
  const remembered = remembers ? read : null;
  const questions = useMemo(
    () =>
      openQuestions({
        path,
        playerId,
        read: (...answer) => reader.current(...answer),
        memory: path !== null && remembered ? knownAnswer(playerId, path, remembered) : null,
        tellsOwnErrors,
      }),
    [path, playerId, remembered, tellsOwnErrors],
  );
  useFocusEffect(
    useCallback(
      () => (rests ? undefined : questions.follow(everyMs === undefined ? null : { everyMs, jitterMs })),
      [questions, everyMs, jitterMs, rests],
    ),
  );
  const { refresh, reload, findOut, hold } = questions;
  // An answer that brings nothing new draws nothing.
  const answer = useStore(
    questions.store,
    useShallow((state) => state),
  );
  return { ...answer, refresh, reload, findOut, hold };
}
