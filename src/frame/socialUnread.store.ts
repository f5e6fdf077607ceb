import { create } from 'zustand';
import {
  cursorIsAfter,
  newestSocialCursor,
  socialHasUnseen,
  type SocialCursor,
} from './model/socialUnreadRules';

interface SocialUnreadState {
  userId: string | null;
  viewingChat: boolean;
  viewingWall: boolean;
  /** Whether a first list was noted; what it held counts as seen. */
  chatReady: boolean;
  wallReady: boolean;
  seenChat: SocialCursor | null;
  seenWall: SocialCursor | null;
  latestChat: SocialCursor | null;
  latestWall: SocialCursor | null;
  unseenChat: boolean;
  unseenWall: boolean;
}

type NoteItems = (items: readonly Partial<SocialCursor>[], viewingNow: boolean) => void;

interface SocialUnreadActions {
  bindUser: (userId: string | null | undefined) => void;
  setViewingChat: (viewing: boolean) => void;
  setViewingWall: (viewing: boolean) => void;
  noteChat: NoteItems;
  noteWall: NoteItems;
  /** For when some of it may be gone: what is still there is noted again. */
  forgetUnseen: () => void;
}

const NOTHING_KNOWN: SocialUnreadState = {
  userId: null,
  viewingChat: false,
  viewingWall: false,
  chatReady: false,
  wallReady: false,
  seenChat: null,
  seenWall: null,
  latestChat: null,
  latestWall: null,
  unseenChat: false,
  unseenWall: false,
};

const CHAT = {
  viewing: 'viewingChat',
  ready: 'chatReady',
  seen: 'seenChat',
  latest: 'latestChat',
  unseen: 'unseenChat',
} as const;

const WALL = {
  viewing: 'viewingWall',
  ready: 'wallReady',
  seen: 'seenWall',
  latest: 'latestWall',
  unseen: 'unseenWall',
} as const;

type Channel = typeof CHAT | typeof WALL;

function afterViewing(state: SocialUnreadState, channel: Channel, viewing: boolean) {
  const latest = state[channel.latest];
  const seen = (viewing && latest) || state[channel.seen];
  return {
    [channel.viewing]: viewing,
    [channel.seen]: seen,
    [channel.unseen]: !viewing && socialHasUnseen(latest, seen, state[channel.ready]),
  };
}

function afterNote(
  state: SocialUnreadState,
  channel: Channel,
  newest: SocialCursor | null,
  viewingNow: boolean,
) {
  const known = state[channel.latest];
  const latest = newest && !(known && cursorIsAfter(known, newest)) ? newest : known;
  const countsAsSeen = viewingNow || state[channel.viewing] || !state[channel.ready];
  const seen = (countsAsSeen && latest) || state[channel.seen];
  return {
    [channel.ready]: true,
    [channel.latest]: latest,
    [channel.seen]: seen,
    [channel.unseen]: !countsAsSeen && socialHasUnseen(latest, seen, true),
  };
}

export const useSocialUnreadStore = create<SocialUnreadState & SocialUnreadActions>((set) => {
  const setViewing = (channel: Channel) => (viewing: boolean) =>
    set((state) => afterViewing(state, channel, viewing));
  const note =
    (channel: Channel): NoteItems =>
    (items, viewingNow) =>
      set((state) => afterNote(state, channel, newestSocialCursor(items), viewingNow));

  return {
    ...NOTHING_KNOWN,
    bindUser: (id) =>
      set((state) => {
        if (state.userId === (id || null)) return state;
        // A screen can be open before it is known who looks at it.
        const { viewingChat, viewingWall } = state;
        return { ...NOTHING_KNOWN, viewingChat, viewingWall, userId: id || null };
      }),
    setViewingChat: setViewing(CHAT),
    setViewingWall: setViewing(WALL),
    noteChat: note(CHAT),
    noteWall: note(WALL),
    forgetUnseen: () =>
      set(({ seenChat, seenWall }) => ({
        latestChat: seenChat,
        latestWall: seenWall,
        unseenChat: false,
        unseenWall: false,
      })),
  };
});
