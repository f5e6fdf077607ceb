import { Pressable, StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import { IconAlert } from '../../theme/icons';
import { Notice } from '../../theme/Notice';
import { Text } from '../../theme/Text';
import { typeset } from '../../theme/typeset';
import type { ChatFeed } from '../chat/chatFeed';

/** What went wrong last. A tap asks for the chat again. */
export function ChatErrorLine({ feed }: { feed: ChatFeed }) {
  const error = useStore(feed.store, (state) => state.error);
  if (!error) return null;
  return (
    <Pressable accessibilityRole="button" accessibilityLiveRegion="polite" onPress={() => void feed.load()}>
      <Notice danger icon={IconAlert} style={styles.notice}>
        <Text style={styles.text}>{error}</Text>
      </Notice>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  notice: { marginBottom: 8 },
  text: { color: '#FBE3E0', ...typeset.note },
});
