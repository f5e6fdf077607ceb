import { memo, useCallback } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useAuthStore } from '../../store/auth.store';
import { noteDeparture } from '../../theme/dialogs/TapShield';
import { EdgePressable } from '../../theme/EdgePressable';
import { screenScrollStyle } from '../../theme/layout';
import { LoadFailure } from '../../theme/LoadState';
import { Spinner } from '../../theme/Spinner';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import type { ChatFeed } from './chatFeed';
import { useChatTail } from './useChatTail';
import { useKeptPlace } from './useKeptPlace';
import type { ChatMessage } from './chatMessages';
import { ChatMessageRow } from './ChatMessageRow';
import { EmptyBench } from '../parts/EmptyBench';

interface NoMessagesProps {
  failure: string;
  isKnown: boolean;
  onRetry: () => void;
}

function NoMessages({ failure, isKnown, onRetry }: NoMessagesProps) {
  const isLow = useIsLowWindow();
  if (failure)
    return (
      <View style={styles.failure}>
        <LoadFailure text={failure} isLow={isLow} onRetry={onRetry} />
      </View>
    );
  return isKnown ? (
    <EmptyBench text="Ainda não há mensagens hoje." />
  ) : (
    <Spinner size={28} color={dark.greenBright} style={styles.spinner} />
  );
}

interface ChatMessageListProps {
  feed: ChatFeed;
  /** What lies around it scrolls too. */
  isNested: boolean;
  onSelect: (message: ChatMessage) => void;
}

/** All that is held is drawn, so that a message is there when the player scrolls to it, and keeps its height. */
export const ChatMessageList = memo(({ feed, isNested, onSelect }: ChatMessageListProps) => {
  const messages = useStore(feed.store, (state) => state.messages);
  const hasMore = useStore(feed.store, (state) => state.hasMore);
  const isPinned = useStore(feed.store, (state) => state.isPinned);
  const isKnown = useStore(feed.store, (state) => state.isKnown);
  const failure = useStore(feed.store, (state) => state.failure);
  const playerId = useAuthStore(({ user }) => user?.id);
  const hasArrived = useCallback(({ id }: ChatMessage) => feed.store.getState().arrivedId === id, [feed]);
  const tail = useChatTail(feed);
  const { style, ...place } = useKeptPlace(tail.ref, !isPinned, messages);
  const loadOlder = () => {
    // They come up under the finger.
    noteDeparture();
    void feed.loadOlder();
  };

  return (
    <ScrollView
      {...tail}
      {...place}
      nestedScrollEnabled={isNested}
      keyboardShouldPersistTaps="handled"
      style={[screenScrollStyle, style]}
      contentContainerStyle={styles.rows}
    >
      <View>
        {hasMore && (
          <EdgePressable clicks style={styles.older} onPress={loadOlder}>
            <Text style={styles.olderText}>Carregar mensagens anteriores</Text>
          </EdgePressable>
        )}
        {messages.length === 0 && (
          <NoMessages failure={failure} isKnown={isKnown} onRetry={() => void feed.load()} />
        )}
      </View>
      {messages.map((message) => (
        <ChatMessageRow
          key={message.id}
          message={message}
          isOwn={message.author.id !== '' && message.author.id === playerId}
          hasArrived={hasArrived}
          onSelect={onSelect}
        />
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  rows: { gap: 10, paddingHorizontal: 12, paddingBottom: 12 },
  older: { height: 44, alignItems: 'center', justifyContent: 'center' },
  olderText: { color: ivory.link, ...typeset.row, fontWeight: '600' },
  spinner: { marginTop: 24 },
  failure: { marginTop: 12 },
});
