import { createStore } from 'zustand/vanilla';
import { useSocialUnreadStore } from '../../frame/socialUnread.store';
import { httpStatus } from '../../services/apiErrors';
import { knownAnswer } from '../../services/knownAnswers';
import { retryUntilOnline } from '../../services/retryUntilOnline';
import { startPoll } from '../../services/startPoll';
import { signedInUserId } from '../../store/auth.store';
import { asRecord, asText } from '../../utils/readFields';
import { fetchChatPage } from './chatApi';
import {
  compareChatMessages,
  readChatMessage,
  readChatPage,
  type ChatMessage,
  type ChatPage,
} from './chatMessages';
import {
  addToChat,
  chatPageNeedsCatchUp,
  joinOlderChatPage,
  mergeNewestChat,
  mergeOlderChat,
  steadyMessages,
  type HeldChat,
} from './chatPages';
import { tellFeedFailure } from '../parts/tellFeedFailure';
import { applySocialAuthors } from '../people/socialAuthor';
import {
  CYCLE_RETRY_MS,
  nextSocialCycleRetryMs,
  socialCycleTimeLeftMs,
  socialCycleTimerMs,
} from '../parts/socialCycle';
import { fetchSocialAuthors } from '../people/socialAuthors';
import { followSocialRooms } from '../parts/socialRooms';

const FAILURE_TEXT = 'Não foi possível carregar o chat.';
const AUTHORS_MS = 30_000;
/** So many messages are there at once when the player comes back: as many as the next answer brings. */
const MOST_KNOWN = 50;
/** Changes come in swarms. */
const CHANGE_PAUSE_MS = 500;
/** In a flood the list is drawn anew only so often; an app that slept even hears hundreds of messages at once. */
const DRAWING_PAUSE_MS = 500;

interface ChatFeedState {
  /** On screen. They stay while others are asked for in their place. */
  messages: readonly ChatMessage[];
  /** Whether the server has told them; without that an empty list says nothing. */
  isKnown: boolean;
  hasMore: boolean;
  /** Why the chat could not be read. */
  failure: string;
  /** What the player has tried in vain. */
  error: string;
  isConnected: boolean;
  /** Something was said below what the player reads. */
  hasNews: boolean;
  /** The list follows the newest message. */
  isPinned: boolean;
  /** The message that has just come alone. */
  arrivedId: string;
}

const NOTHING = { messages: [], isKnown: false, hasMore: false } as const;

const endsLater = (messages: readonly ChatMessage[], known: readonly ChatMessage[] = []): boolean => {
  const [newest, before] = [messages.at(-1), known.at(-1)];
  return newest !== undefined && before !== undefined && compareChatMessages(newest, before) > 0;
};

export type ChatFeed = ReturnType<typeof openChatFeed>;

/** The talk of the day as one player reads it: every message once, in order and without a gap. */
export function openChatFeed() {
  const memory = knownAnswer(signedInUserId(), '/social/chat', readChatPage);
  const known = memory.recall();
  const store = createStore<ChatFeedState>(() => ({
    ...NOTHING,
    ...(known && { messages: known.messages, isKnown: true }),
    failure: '',
    error: '',
    isConnected: true,
    hasNews: false,
    isPinned: true,
    arrivedId: '',
  }));
  let held: HeldChat | null = null;
  /** Not shown yet, or said while the server was asked: its answer may be older. */
  let heard: ChatMessage[] = [];
  /** Taken down: an answer on its way may still have them. */
  const gone = new Set<string>();
  /** Where the next answer must go on: what is heard before it may come after a gap. */
  let gapAfterId: string | undefined;
  /** Only the newest question counts. */
  let question = 0;
  let isAsking = false;
  let retryMs = CYCLE_RETRY_MS;
  let renewal: ReturnType<typeof setTimeout>;
  let refetch: ReturnType<typeof setTimeout>;
  let arrival: ReturnType<typeof setTimeout> | undefined;
  let drawnAt = -DRAWING_PAUSE_MS;

  function hold(chat: HeldChat): void {
    const { messages: shown, isPinned, hasNews } = store.getState();
    const messages = steadyMessages(
      shown,
      chat.messages.filter(({ id }) => !gone.has(id)),
    );
    const isNews = chat.isBehind || endsLater(messages, held?.messages);
    held = { ...chat, messages };
    store.setState({
      messages,
      isKnown: true,
      hasMore: chat.hasMore,
      hasNews: hasNews || (!isPinned && isNews),
    });
    useSocialUnreadStore.getState().noteChat(messages, true);
  }

  /** What is on screen stays until the next answer, which then replaces it whole. */
  function forget(): void {
    held = null;
    gapAfterId = undefined;
    heard = [];
  }

  function startAnew(): void {
    forget();
    store.setState({ ...NOTHING, isPinned: true });
  }

  function renewIn(ms: number): void {
    clearTimeout(renewal);
    renewal = setTimeout(() => {
      startAnew();
      void load();
    }, ms);
  }

  function renewSoon(): void {
    renewIn(retryMs);
    retryMs = nextSocialCycleRetryMs(retryMs);
  }

  /** The newest page with as many before it as are needed; null when a new day begins meanwhile. */
  async function readBack(needsMore: (page: ChatPage) => boolean): Promise<ChatPage | null> {
    let page = await fetchChatPage();
    while (needsMore(page)) {
      const older = await fetchChatPage(page.nextBefore);
      if (older.cycle !== page.cycle) return null;
      page = joinOlderChatPage(page, older);
    }
    return page;
  }

  function readNewest(isLate: () => boolean): Promise<ChatPage | null> {
    gapAfterId ??= held?.messages.at(-1)?.id;
    const knownId = gapAfterId;
    return readBack((page) => !isLate() && chatPageNeedsCatchUp(page, knownId));
  }

  async function readOlder({ cycle, nextBefore, messages: [oldest] }: HeldChat, isLate: () => boolean) {
    if (nextBefore) {
      const page = await fetchChatPage(nextBefore);
      return page.cycle === cycle ? page : null;
    }
    return readBack(
      ({ hasMore, nextBefore: cursor, messages: [first] }) =>
        !isLate() && hasMore && cursor !== '' && first && oldest && compareChatMessages(first, oldest) >= 0,
    );
  }

  async function load(isOlder = false): Promise<void> {
    if (isOlder && !held?.hasMore) return;
    question += 1;
    const asked = question;
    const isLate = () => asked !== question;
    const askedAt = performance.now();
    isAsking = true;
    try {
      const page = await (isOlder && held ? readOlder(held, isLate) : readNewest(isLate));
      if (isLate()) return;
      if (!page) return renewSoon();
      const timeLeftMs = socialCycleTimeLeftMs(page, performance.now() - askedAt);
      if (timeLeftMs !== null && timeLeftMs <= 0) {
        startAnew();
        return renewSoon();
      }
      const { isPinned } = store.getState();
      hold(held && isOlder ? mergeOlderChat(held, page) : mergeNewestChat(held, page, isPinned));
      if (!isOlder) gapAfterId = undefined;
      isAsking = false;
      showHeard();
      store.setState({ failure: '' });
      retryMs = CYCLE_RETRY_MS;
      if (timeLeftMs === null) clearTimeout(renewal);
      else renewIn(socialCycleTimerMs(timeLeftMs));
    } catch (failure) {
      if (isLate()) return;
      if (httpStatus(failure) === 503) startAnew();
      const isOverContent = store.getState().messages.length > 0;
      tellFeedFailure(store, failure, { text: FAILURE_TEXT, isOverContent });
    } finally {
      if (!isLate()) isAsking = false;
    }
  }

  function showHeard(): void {
    const { isPinned } = store.getState();
    const chat = held && heard.reduce((before, message) => addToChat(before, message, isPinned), held);
    store.setState({ arrivedId: heard.length === 1 ? heard[0].id : '' });
    if (!isAsking) heard = [];
    if (chat && chat !== held) hold(chat);
  }

  function hear(payload: unknown): void {
    const message = readChatMessage(payload);
    // What is said before the server is asked comes with its answer.
    if (!message || !(held || isAsking)) return;
    heard.push(message);
    if (arrival) return;
    const pauseMs = Math.max(0, drawnAt + DRAWING_PAUSE_MS - performance.now());
    arrival = setTimeout(() => {
      arrival = undefined;
      drawnAt = performance.now();
      showHeard();
    }, pauseMs);
  }

  function hearChange(payload: unknown): void {
    const { legacy, removedId, reset } = asRecord(payload);
    if (legacy === true) return;
    const removed = asText(removedId);
    if (removed) {
      gone.add(removed);
      if (held) hold(held);
      // Any of the messages may quote it.
      gapAfterId = held?.messages[0]?.id;
    }
    if (reset === true) startAnew();
    clearTimeout(refetch);
    refetch = setTimeout(() => void load(), CHANGE_PAUSE_MS);
  }

  function setPinned(isPinned: boolean): void {
    store.setState({ isPinned });
    // Between the end of the list and what is said from now on there would be a gap.
    if (isPinned && held?.isBehind) void load();
  }

  function reloadWhole(): void {
    forget();
    void load();
  }

  /** What fails now is news to the player. */
  function askForPlayer(isOlder = false): Promise<void> {
    store.setState({ failure: '', error: '' });
    return load(isOlder);
  }

  return {
    store,
    setPinned,
    load: () => askForPlayer(),
    loadOlder: () => {
      setPinned(false);
      return askForPlayer(true);
    },
    showNewest: () => {
      store.setState({ hasNews: false, isPinned: true });
      reloadWhole();
    },
    /** After a change of who is seen: the answer replaces all that is held. */
    reloadWhole,
    tellError: (error: string) => store.setState({ error }),

    /** While the chat is before the player's eyes. */
    follow(): () => void {
      const { setViewingChat } = useSocialUnreadStore.getState();
      let isOver = false;
      const refreshAuthors = async () => {
        const asked = held?.messages ?? [];
        const authors = await fetchSocialAuthors(asked);
        if (!isOver && held) hold({ ...held, messages: applySocialAuthors(held.messages, authors, asked) });
      };
      setViewingChat(true);
      const leaveRoom = followSocialRooms(['chat'], {
        handlers: {
          'social:chat:message': hear,
          'social:chat:changed': hearChange,
          'social:visibility:changed': () => hearChange({ reset: true }),
        },
        onConnect: () => {
          store.setState({ isConnected: true });
          void load();
        },
        onDisconnect: () => store.setState({ isConnected: false }),
      });
      if (!isAsking) void load();
      const stopAuthors = startPoll(() => refreshAuthors().catch(() => undefined), { everyMs: AUTHORS_MS });
      const stopRetries = retryUntilOnline(() => {
        if (store.getState().failure && !isAsking) void load();
      });
      return () => {
        isOver = true;
        question += 1;
        isAsking = false;
        heard = [];
        leaveRoom();
        stopAuthors();
        stopRetries();
        memory.keep(held && { ...held, messages: held.messages.slice(-MOST_KNOWN) });
        clearTimeout(renewal);
        clearTimeout(refetch);
        setViewingChat(false);
      };
    },
  };
}
