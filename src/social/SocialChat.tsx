import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useAuthStore } from '../store/auth.store';
import { dark } from '../theme/tokens';
import { UnseenNews } from '../theme/UnseenNews';
import type { ChatFeed } from './chat/chatFeed';
import { useChatActions } from './chat/useChatActions';
import { useChatFeed } from './chat/useChatFeed';
import { ChallengeComposer } from './challenges/ChallengeComposer';
import { ChallengeOutgoingBanner } from './challenges/ChallengeOutgoingBanner';
import { ChatActionsSheet } from './chat/ChatActionsSheet';
import { ChatComposer } from './chat/ChatComposer';
import { ChatMessageList } from './chat/ChatMessageList';
import { ChatStatusLine } from './chat/ChatStatusLine';
import { SocialErrorLine } from './parts/SocialErrorLine';

/** What another player has just said. */
function ArrivedWords({ feed }: { feed: ChatFeed }) {
  const playerId = useAuthStore(({ user }) => user?.id);
  const arrived = useStore(feed.store, ({ arrivedId, messages }) =>
    messages.findLast(({ id, author }) => id === arrivedId && author.id !== playerId),
  );
  return (
    <UnseenNews
      news={arrived && { id: arrived.id, text: `${arrived.author.name}: ${arrived.text || 'Momento'}` }}
    />
  );
}

interface SocialChatProps {
  /** Stands in a page that scrolls itself. */
  embedded?: boolean;
  /** In capitals, where other things stand above it. */
  title?: string;
}

/** The talk of the day, which all players share. */
export function SocialChat({ embedded = false, title }: SocialChatProps) {
  const feed = useChatFeed();
  const actions = useChatActions(feed);
  const isFocused = useIsFocused();
  return (
    <View style={styles.chat}>
      <View style={styles.head}>
        <ChatStatusLine title={title} feed={feed} isBusy={actions.isBusy} onOpenBlocks={actions.openBlocks} />
        <SocialErrorLine feed={feed} />
        <ChallengeOutgoingBanner />
      </View>
      <ArrivedWords feed={feed} />
      <ChatMessageList feed={feed} isNested={embedded} onSelect={actions.select} />
      <ChatComposer feed={feed} />
      <ChatActionsSheet feed={feed} actions={actions} isFocused={isFocused} />
      <ChallengeComposer />
    </View>
  );
}

const styles = StyleSheet.create({
  chat: { flex: 1, minHeight: 0 },
  head: { paddingHorizontal: 12, borderBottomWidth: 1, borderBottomColor: dark.divider },
});
