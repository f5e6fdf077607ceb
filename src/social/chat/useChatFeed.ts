import { useFocusEffect } from '@react-navigation/native';
import { useState } from 'react';
import { openChatFeed, type ChatFeed } from './chatFeed';

/** Follows the talk of the day while its screen is in front, wherever the chat stands. */
export function useChatFeed(): ChatFeed {
  const [feed] = useState(openChatFeed);
  useFocusEffect(feed.follow);
  return feed;
}
