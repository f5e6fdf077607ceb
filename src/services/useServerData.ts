import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useRef } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { createStore } from 'zustand/vanilla';
import { signedInUserId, useAuthStore } from '../store/auth.store';
import { keepIfSame } from '../utils/keepIfSame';
import { api } from './api';
import { isApiRateLimited } from './rateLimit';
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
  /** Takes newer knowledge: the reply to a change, an event of the socket, another page of a list. */
  hold: (news: Data | ((known: Data | null) => Data | null)) => void;
}

interface Options extends Partial<PollTimes> {
  /** Nobody sees it for now: nothing is asked, and what is known stays. */
  rests?: boolean;
  /** The screen says itself why there is no answer. */
  tellsOwnErrors?: boolean;
}

/** Also learns when the question was asked, in epoch ms: what has changed since is not in the reply. */
type Reader<Data> = (reply: unknown, askedAtMs: number) => Data | null;

interface Subject<Data> extends Pick<Options, 'tellsOwnErrors'> {
  path: string | null;
  /** Whose data it is. */
  playerId: string;
  read: Reader<Data>;
}

function openQuestions<Data>({ path, playerId, read, tellsOwnErrors }: Subject<Data>) {
  const store = createStore<Answer<Data>>(() => ({ data: null, failure: null, isRefreshing: false }));
  let question: AbortController | null = null;

  async function ask(silentTransport = false): Promise<void> {
    if (path === null) return;
    question?.abort();
    const asked = new AbortController();
    question = asked;
    const askedAtMs = Date.now();
    const isLate = () => question !== asked || signedInUserId() !== playerId;
    try {
      const reply = await api.get(path, { signal: asked.signal, silentTransport, tellsOwnErrors });
      if (isLate()) return;
      const data = read(reply.data, askedAtMs);
      if (data === null) throw new Error(`Nothing to read in the reply of ${path}`);
      store.setState((known) => ({
        data: keepIfSame(known.data, data),
        failure: null,
        isRefreshing: false,
      }));
    } catch (failure) {
      if (isLate()) return;
      store.setState({ failure, isRefreshing: false });
    }
    question = null;
  }

  function stop(): void {
    question?.abort();
    question = null;
    if (store.getState().isRefreshing) store.setState({ isRefreshing: false });
  }

  return {
    store,
    follow(times: PollTimes | null): () => void {
      void ask();
      const pollAgain = () => {
        if (!question && !isApiRateLimited()) void ask(true);
      };
      const stopPoll = times && startPoll(pollAgain, times);
      return () => {
        stopPoll?.();
        stop();
      };
    },
    refresh(): Promise<void> {
      store.setState({ isRefreshing: true });
      return ask();
    },
    reload: () => ask(true),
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
  { everyMs, jitterMs, rests = false, tellsOwnErrors }: Options = {},
): ServerData<Data> {
  const playerId = useAuthStore(({ user }) => user?.id ?? '');
  const reader = useRef(read);
  useEffect(() => {
    reader.current = read;
  });
  const questions = useMemo(
    () => openQuestions({ path, playerId, read: (...answer) => reader.current(...answer), tellsOwnErrors }),
    [path, playerId, tellsOwnErrors],
  );
  useFocusEffect(
    useCallback(
      () => (rests ? undefined : questions.follow(everyMs === undefined ? null : { everyMs, jitterMs })),
      [questions, everyMs, jitterMs, rests],
    ),
  );
  const { refresh, reload, hold } = questions;
  // An answer that brings nothing new draws nothing.
  const answer = useStore(
    questions.store,
    useShallow((state) => state),
  );
  return { ...answer, refresh, reload, hold };
}
