import { useEffect } from 'react';
import { useSocialUnreadStore } from '../frame/socialUnread.store';
import { api } from '../services/api';
import { asList, asRecord, asText } from '../utils/readFields';
import { followSocialRooms } from './parts/socialRooms';

/** Several posts and likes in a row are one change. */
const SETTLING_MS = 500;

const unread = () => useSocialUnreadStore.getState();

const readPlace = (item: unknown) => {
  const { id, createdAt } = asRecord(item);
  return { id: asText(id), createdAt: asText(createdAt) };
};

const CHAT = {
  path: '/social/chat',
  isViewed: () => unread().viewingChat,
  note: (page: ReturnType<typeof asRecord>) => unread().noteChat(asList(page.messages).map(readPlace), false),
};

const WALL = {
  path: '/social/wall',
  isViewed: () => unread().viewingWall,
  note: (page: ReturnType<typeof asRecord>) => unread().noteWall(asList(page.posts).map(readPlace), false),
};

/** Looks for what is new in one of them, unless the player does so. */
function watchList({ path, isViewed, note }: typeof CHAT, playerId: string) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const look = async () => {
    if (isViewed()) return;
    const reply = await api.get(path, { silentTransport: true }).catch(() => null);
    if (reply && unread().userId === playerId) note(asRecord(reply.data));
  };
  return {
    look,
    lookSoon: () => {
      clearTimeout(timer);
      timer = setTimeout(() => void look(), SETTLING_MS);
    },
    stop: () => clearTimeout(timer),
  };
}

function followNews(playerId: string): () => void {
  unread().bindUser(playerId);
  const chat = watchList(CHAT, playerId);
  const wall = watchList(WALL, playerId);
  const leaveRooms = followSocialRooms(['chat', 'wall'], {
    onConnect: () => {
      void chat.look();
      void wall.look();
    },
    handlers: {
      'social:chat:message': (message) => CHAT.note({ messages: [message] }),
      'social:chat:changed': (notice) => {
        if (asRecord(notice).legacy !== true) chat.lookSoon();
      },
      'social:wall:changed': wall.lookSoon,
      'social:visibility:changed': () => {
        unread().forgetUnseen();
        chat.lookSoon();
        wall.lookSoon();
      },
    },
  });
  return () => {
    leaveRooms();
    chat.stop();
    wall.stop();
    unread().bindUser(null);
  };
}

/** Knows of what is new in the chat and on the wall while the player is elsewhere. */
export function SocialUnreadBridge({ playerId }: { playerId: string }) {
  useEffect(() => followNews(playerId), [playerId]);
  return null;
}
